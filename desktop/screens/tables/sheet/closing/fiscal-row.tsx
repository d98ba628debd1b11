import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { InvalidFieldsContext } from '@screens/kit/form';
import type { FiscalSaleDto } from '@shared/records/fiscal/fiscal-register';
import { Receipt } from 'lucide-react';
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import type { RegisterSale } from './use-register-sale';

type FiscalRowProps = {
  register: RegisterSale;
  // All that is taken off the bill: the register knows no other way to charge less.
  discountKurus: number;
};

// The way to the fiscal cash register, where the restaurant has one.
export function FiscalRow({ register, discountKurus }: FiscalRowProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { isPaired, sale, errorKey, isBusy, send, withdraw } = register;
  const { count: invalid } = useContext(InvalidFieldsContext);
  if (!isPaired && !sale) return null;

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
