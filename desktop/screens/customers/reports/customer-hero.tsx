/*
 * Sums up the period of a customer report: a sentence with customers and orders on the left, money
 * and share figures on the right. Null totals give dashes and no small print below them, so a
 * missing report can't be read as a period with zeros.
 */
import { sharePercent } from '@core/percents';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { Figure } from '@screens/kit/figures/figure';
import type { CustomerReportTotals } from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';

type CustomerHeroProps = {
  // Null: there is no report.
  totals: CustomerReportTotals | null;
  /**
   * Ready for display: the caller has already put it into words.
   */
  period: string;
};

// The period in one sentence and three figures.
export function CustomerHero({ totals, period }: CustomerHeroProps) {
  const { t } = useTranslation();
  return (
    <Card className="shrink-0 flex-row flex-wrap items-center justify-between gap-4 px-3 py-3 xl:px-4">
      <div>
        <p className="text-xs text-dim">{t('customers.reports.hero.kicker', { period })}</p>
        <h2 className="text-2xl font-semibold">
          {totals
            ? t('customers.reports.hero.line', {
                customers: totals.activeCustomers,
                orders: totals.orderCount,
              })
            : '—'}
        </h2>
        {totals && (
          <p className="text-dim">
            {t('customers.reports.hero.sub', {
              fresh: totals.newCustomers,
              returning: totals.returningCustomers,
            })}
          </p>
        )}
      </div>
      <HeroFigures totals={totals} />
    </Card>
  );
}

/**
 * Null runs through the derived values, so they are null with the totals and the figures fall back
 * to a dash or no foot.
 */
function HeroFigures({ totals }: Pick<CustomerHeroProps, 'totals'>) {
  const { t } = useTranslation();
  const active = totals?.activeCustomers ?? 0;
  // Compared with null further down, not tested for truth, so that a share of 0 percent is still
  // shown.
  const fresh = totals && sharePercent(totals.newCustomers, active);
  const returning = totals && sharePercent(totals.returningCustomers, active);
  // The check on active keeps a period without customers from dividing by zero. 500 kuruş over 3
  // customers is 166.67, rounded to 167 and shown as ₺1,67.
  const perCustomer = totals && active > 0 ? formatMoney(Math.round(totals.totalKurus / active)) : null;
  return (
    <div className="flex">
      <Figure
        label={t('customers.reports.hero.revenue')}
        foot={perCustomer && t('customers.reports.hero.perCustomer', { value: perCustomer })}
      >
        {totals ? formatMoney(totals.totalKurus) : '—'}
      </Figure>
      <Figure
        label={t('customers.reports.hero.avgBasket')}
        foot={totals && t('customers.reports.hero.orders', { count: totals.orderCount })}
      >
        {totals ? formatMoney(totals.avgOrderKurus) : '—'}
      </Figure>
      <Figure
        label={t('customers.reports.hero.newShare')}
        foot={returning !== null && t('customers.reports.hero.returningShare', { pct: returning })}
      >
        {fresh === null ? '—' : `%${fresh}`}
      </Figure>
    </div>
  );
}
