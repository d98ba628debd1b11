import type { TenderDraft } from '@core/orders/tenders';
import { registerTenders } from '@core/tables/closing-parts';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { InvalidFieldsContext, useInvalidField } from '@screens/kit/form';
import type { FiscalSaleDto } from '@shared/records/fiscal/fiscal-register';
import { Receipt } from 'lucide-react';
import { useContext, useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useRegisterSale } from './use-register-sale';

type FiscalRowProps = {
  orderId: string;
  discountKurus: number;
  // How the guests have paid at the register.
  onPaid: (parts: readonly TenderDraft[]) => void;
};

// The way to the fiscal cash register, where the restaurant has one.
export function FiscalRow({ orderId, discountKurus, onPaid }: FiscalRowProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { isPaired, isReading, sale, errorKey, isBusy, send, withdraw } = useRegisterSale(orderId);
  // The guests may have paid there already: until that is known, nothing is sent there or booked.
  useInvalidField(isReading);
  const { count: invalid } = useContext(InvalidFieldsContext);
  useTakeOver(sale, onPaid);
  if (!isPaired) return null;

  const isWaiting = sale?.status === 'SENT';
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
          <Button variant="outline" size="xs" disabled={isBusy} onClick={withdraw}>
            {t('fiscal.withdraw')}
          </Button>
        )}
        {canSend && (
          <Button
            variant="outline"
            size="xs"
            disabled={isBusy || invalid > 0}
            onClick={() => send(discountKurus)}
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
  if (status !== 'PAID') return null;
  return <Chip tone="ok">{t('fiscal.status.paid', { receipt: receiptNo ?? '—' })}</Chip>;
}

// Once for each sale, however often it is read: staff may have changed the payments since.
function useTakeOver(sale: FiscalSaleDto | null, onPaid: FiscalRowProps['onPaid']) {
  const settings = useRestaurantSettings();
  const takenSaleId = useRef<string | null>(null);
  const take = useEffectEvent(({ payments }: FiscalSaleDto) => onPaid(registerTenders(payments, settings)));
  useEffect(() => {
    if (sale?.status !== 'PAID' || sale.payments.length === 0 || sale.id === takenSaleId.current) return;
    takenSaleId.current = sale.id;
    take(sale);
  }, [sale]);
}
