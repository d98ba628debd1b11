/*
 * Turns the payments of a channel into ranked bars on a card. RankedBars keeps the order it is
 * given, so the order and the leaving out of empty payments rest on nonEmptyTenders. The same
 * kuruş amount sets the bar length and, formatted, the text beside it.
 */
import { nonEmptyTenders } from '@core/reports/payment-rows';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import type { ChannelPayment } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { type BarTone, RankedBars } from '../ranked-bars';

type PaymentBarsProps = { payments: readonly ChannelPayment[]; tone?: BarTone; className?: string };

// The ways to pay that took money, most first.
export function PaymentBars({ payments, tone, className }: PaymentBarsProps) {
  const { t } = useTranslation();
  return (
    <Card className="p-3 xl:p-4">
      <RankedBars
        rows={nonEmptyTenders(payments).map(({ payment, totalKurus }) => ({
          key: payment,
          label: t(`reports.paymentGroup.${payment}`),
          value: totalKurus,
          valueText: formatMoney(totalKurus),
        }))}
        emptyText={t('reports.emptyRange')}
        tone={tone}
        className={className}
      />
    </Card>
  );
}
