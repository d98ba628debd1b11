/*
 * Shows where the bill stands at the fiscal register and lets staff send its basket there or take
 * it back. The pairing read from the cloud tells service.register whether to follow; the sale
 * comes in as a prop, and its status picks the buttons and the chip. A press runs one of the
 * register's actions and keeps the error key it resolves to, until the next press or a changed
 * sale clears it.
 */
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { InvalidFieldsContext } from '@screens/kit/form';
import { type FiscalSaleDto, fiscalStateDtoSchema } from '@shared/records/fiscal/fiscal-register';
import { Receipt } from 'lucide-react';
import { useContext, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../../service/table-service';

type FiscalRowProps = {
  service: TableService;
  sale: FiscalSaleDto | null;
  // All that is taken off the bill: the register knows no other way to charge less.
  discountKurus: number;
};

// The way to the fiscal cash register, where the restaurant has one.
export function FiscalRow({ service, sale, discountKurus }: FiscalRowProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const isPending = useStore(service.store, (state) => state.isPending);
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const { count: invalid } = useContext(InvalidFieldsContext);
  const { data: pairing } = useCloudRead('/fiscal/settings', fiscalStateDtoSchema, untilKnown);
  // Falsy until the pairing has been read, then true only if it is available and names a device.
  const hasRegister = pairing && Boolean(pairing.available && pairing.device);
  // What follow returns becomes the effect's cleanup, which React runs before following anew and
  // when the row goes away.
  useEffect(() => service.register.follow(hasRegister), [service, hasRegister]);
  // The basket may have got there after all.
  useEffect(() => setErrorKey(null), [sale]);
  // Stays below the hooks, whose order must not vary. A known sale keeps the row up even while the
  // pairing is unread.
  if (!hasRegister && !sale) return null;

  async function press(work: () => Promise<string | null>) {
    // The old message goes before the wait, so it doesn't stand beside a running request.
    setErrorKey(null);
    setErrorKey(await work());
  }

  const isWaiting = sale?.status === 'SENT';
  // A waiting basket may be sent again; a LOCKED or PAID sale gets no send button.
  const canSend = !sale || ['SENT', 'CANCELLED', 'VOIDED'].includes(sale.status);
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-1.5 text-sm">
      <span className="flex items-center gap-2 font-medium">
        <Receipt className="text-dim" />
        {t('fiscal.register')}
      </span>
      {sale && <SaleChip sale={sale} />}
      <span className="ml-auto flex gap-2">
        {isWaiting && (
          <Button
            variant="outline"
            size="xs"
            disabled={isPending}
            onClick={() => press(service.register.withdraw)}
          >
            {t('fiscal.withdraw')}
          </Button>
        )}
        {canSend && (
          <Button
            variant="outline"
            size="xs"
            disabled={isPending || invalid > 0}
            onClick={() => press(() => service.register.send(discountKurus))}
          >
            {isWaiting ? t('fiscal.resend') : t('fiscal.send')}
          </Button>
        )}
      </span>
      {errorKey && (
        <p role="alert" className="basis-full text-err">
          {errorText(errorKey, 'fiscal.errors.generic')}
        </p>
      )}
    </div>
  );
}

function SaleChip({ sale: { status, amountKurus, receiptNo } }: { sale: FiscalSaleDto }) {
  const { t } = useTranslation();
  if (status === 'SENT') {
    return <Chip tone="warn">{t('fiscal.status.sent', { amount: formatMoney(amountKurus) })}</Chip>;
  }
  if (status === 'LOCKED') return <Chip tone="warn">{t('fiscal.status.locked')}</Chip>;
  // CANCELLED and VOIDED end here without a chip.
  if (status !== 'PAID') return null;
  return <Chip tone="ok">{t('fiscal.status.paid', { receipt: receiptNo ?? '—' })}</Chip>;
}
