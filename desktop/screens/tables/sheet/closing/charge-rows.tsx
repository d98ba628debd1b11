/*
 * Shows cover and service as they will be charged when the bill is closed, or one row of zero once
 * they are waived. The bill decides whether there is anything to show, the closing what the
 * amounts are.
 */
import { closingPrice } from '@core/tables/closing-price';
import { surchargeRows } from '@core/tables/sheet-totals';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import type { OrderDto } from '@shared/domain/orders/order';
import { useTranslation } from 'react-i18next';
import type { Closing } from '../../service/table-service';
import { surchargeLabel } from '../surcharge-text';

type ChargeRowsProps = {
  bill: OrderDto;
  closing: Closing;
  // Null: only the owner leaves out cover and service.
  onWaive: (() => void) | null;
};

export function ChargeRows({ bill, closing, onWaive }: ChargeRowsProps) {
  const { t } = useTranslation();
  // Rows of kind 'extra' are no charge that can be waived here.
  const isCharge = ({ kind }: { kind: string }) => kind !== 'extra';
  // Asks the bill and not the closing, so the block and its restore button stay after a waiver.
  if (!surchargeRows(bill).some(isCharge)) return null;
  // Priced anew: a bill that still holds 1000 for 10% service on 72_000 shows 7200.
  const { surchargeKurus, charges } = closingPrice(bill, closing);
  const rows = surchargeRows({ surchargeKurus, tableCharges: charges }).filter(isCharge);
  return (
    <div className="flex flex-col gap-1.5 text-sm">
      {closing.waivesCharges ? (
        <p className="flex justify-between text-dim">
          {t('tables.chargesWaived')}
          <span>+{formatMoney(0)}</span>
        </p>
      ) : (
        rows.map((row) => (
          <p key={row.kind} className="flex justify-between">
            {surchargeLabel(row, t)}
            <span className="font-semibold">+{formatMoney(row.kurus)}</span>
          </p>
        ))
      )}
      {onWaive && (
        <Button variant="outline" size="xs" className="mt-1 self-start" onClick={onWaive}>
          {closing.waivesCharges ? t('tables.chargesRestore') : t('tables.chargesWaive')}
        </Button>
      )}
    </div>
  );
}
