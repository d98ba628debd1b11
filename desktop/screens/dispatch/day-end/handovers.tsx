/*
 * Shows one card for each courier with the money he hands in. `courierHandover` does the grouping
 * and the sums; the code here tells it how to name a payment and lays out the result. Amounts stay
 * in whole kuruş until `formatMoney` turns them into text, so no rounding happens on the way.
 */
import { type CourierHandover, type CourierOrder, courierHandover } from '@core/dispatch/day-end';
import { paymentDetailLabel } from '@core/orders/payment-labels';
import { formatMoney } from '@screens/base/format';
import { Card, CardTitle } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { Table, tableEdges } from '@screens/kit/table';
import { useTranslation } from 'react-i18next';

export function Handovers({ orders }: { orders: readonly CourierOrder[] }) {
  const { t } = useTranslation();
  // The callback names the payment of one order from its method, meal card brand and own label, in
  // the language on screen. The sums are worked out again at each render, so they can't lag behind
  // `orders`.
  const handovers = courierHandover(orders, ({ paymentMethod, mealCardBrand, paymentLabel }) =>
    paymentDetailLabel(t, paymentMethod, mealCardBrand, paymentLabel),
  );
  return (
    <div className="grid auto-rows-min grid-cols-2 gap-2 pb-2 xl:grid-cols-4 xl:gap-3 xl:pb-3">
      {handovers.map((handover) => (
        <HandoverCard key={handover.courierId} {...handover} />
      ))}
    </div>
  );
}

/**
 * The foot of the table shows `totalKurus` over all payments, while the last line shows
 * `cashKurus` alone: 70,000 reads ₺700,00. A zero is still printed there, only dimmed, so that a
 * courier without cash can be told from one who is missing.
 */
function HandoverCard({ courierName, count, totalKurus, cashKurus, payments }: CourierHandover) {
  const { t } = useTranslation();
  // The dash also becomes the accessible name of the card. Cards are keyed by courier id, so two
  // couriers with the same name don't clash.
  const name = courierName ?? '—';
  return (
    <Card aria-label={name} className="gap-0 py-0">
      <header className="flex items-baseline justify-between gap-2 px-3 pt-3 xl:px-4">
        <CardTitle className="truncate">{name}</CardTitle>
        <span className="text-sm whitespace-nowrap text-dim">{t('dayend.handoverOrders', { count })}</span>
      </header>
      <Table className={classes(tableEdges, '[&_td]:h-9')}>
        <thead>
          <tr>
            <th className="text-left">{t('dayend.paymentType')}</th>
            <th className="w-16 text-right">{t('reports.z.count')}</th>
            <th className="w-28 text-right">{t('reports.z.amount')}</th>
          </tr>
        </thead>
        <tbody>
          {payments.map((payment) => (
            <tr key={payment.key} className="text-right whitespace-nowrap">
              <td className="text-left wrap-anywhere whitespace-normal">{payment.label}</td>
              <td>{payment.count}</td>
              <td>{formatMoney(payment.totalKurus)}</td>
            </tr>
          ))}
        </tbody>
        <tfoot className="font-semibold">
          <tr className="text-right whitespace-nowrap">
            <td className="text-left">{t('home.table.total')}</td>
            <td>{count}</td>
            <td>{formatMoney(totalKurus)}</td>
          </tr>
        </tfoot>
      </Table>
      <p className="mt-auto flex items-center justify-between gap-2 border-t px-3 py-2.5 text-sm xl:px-4">
        {t('dayend.handoverCash')}
        <b className={classes('text-xl font-semibold', cashKurus === 0 && 'text-dim')}>
          {formatMoney(cashKurus)}
        </b>
      </p>
    </Card>
  );
}
