/*
 * Shows the money of a performance summary on a card, with cash as the big figure and again as the
 * first row of the list below, next to the card payments. The amounts are formatted one by one and
 * not added up.
 */
import { formatMoney } from '@screens/base/format';
import { useTranslation } from 'react-i18next';
import { BigFigure, type PerfCardProps, SummaryCard } from './perf-card';

export function CashCard({ detail: { summary } }: PerfCardProps) {
  const { t } = useTranslation();
  // Cash and card at the door keep their rows even at zero; the meal card row appears only for an
  // amount above zero.
  const { cashKurus, cardAtDoorKurus, mealCardKurus } = summary.money;
  return (
    <SummaryCard
      span="col-span-6"
      tag={t('dispatch.performance.bento.cashTag')}
      name={t('dispatch.performance.bento.collect')}
      figure={<BigFigure>{formatMoney(cashKurus)}</BigFigure>}
    >
      <dl className="my-auto flex flex-col gap-2 text-dim *:flex *:justify-between *:first:font-semibold *:first:text-ink">
        <div>
          <dt>{t('dispatch.performance.bento.cash')}</dt>
          <dd>{formatMoney(cashKurus)}</dd>
        </div>
        <div>
          <dt>{t('dispatch.performance.bento.cardAtDoor')}</dt>
          <dd>{formatMoney(cardAtDoorKurus)}</dd>
        </div>
        {mealCardKurus > 0 && (
          <div>
            <dt>{t('dispatch.performance.bento.mealCard')}</dt>
            <dd>{formatMoney(mealCardKurus)}</dd>
          </div>
        )}
      </dl>
    </SummaryCard>
  );
}
