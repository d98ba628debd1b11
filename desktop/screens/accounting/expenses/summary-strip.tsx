/*
 * Puts a period's result into a headline with profit or loss, followed by margin, cash revenue and
 * unpaid bills. Nearly everything is derived from one overview object, with comparisons against
 * its `previous` part; a missing overview turns the figures into dashes and leaves the layout as
 * it is. The overdue count arrives separately and only changes the line under the unpaid figure.
 * That figure becomes a button when there are unpaid bills to show.
 */
import { wholeLira } from '@core/money/money-texts';
import { percentDelta, percentText, sharePercent, signedPercent } from '@core/percents';
import type { PeriodMode } from '@core/reports/periods';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { Figure } from '@screens/kit/figures/figure';
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { ExpenseOverviewDto } from '@shared/records/accounting/expenses';
import { ChevronRight } from 'lucide-react';
import { useTranslation } from 'react-i18next';

const DASH = '—';

const VS_PREV_KEY = {
  day: 'preacc.kpi.vsPrevDay',
  week: 'preacc.kpi.vsPrevWeek',
  month: 'preacc.kpi.vsPrevMonth',
  custom: 'preacc.kpi.vsPrevCustom',
} as const;

/**
 * Worded apart from the keys above, because the foot names the earlier margin itself and not a
 * change against it.
 */
const PREV_MARGIN_KEY = {
  day: 'preacc.kpi.prevMarginDay',
  week: 'preacc.kpi.prevMarginWeek',
  month: 'preacc.kpi.prevMarginMonth',
  custom: 'preacc.kpi.prevMarginCustom',
} as const;

type SummaryStripProps = {
  mode: PeriodMode;
  // Null: it could not be read.
  overview: ExpenseOverviewDto | null;
  overdueCount: number;
  periodLabel: string;
  /**
   * Reached only through the unpaid figure, which is plain text while the count is zero or the
   * overview is missing.
   */
  onShowUnpaid: () => void;
};

// What the period brought and cost, in one sentence and three figures.
export function SummaryStrip({ mode, overview, overdueCount, periodLabel, onShowUnpaid }: SummaryStripProps) {
  const { t, i18n } = useTranslation();
  const locale = i18n.language;
  // Passes null on, so that a share that cannot be told ends as a dash or an empty foot and not as
  // a made-up zero.
  const percent = (share: number | null) => (share === null ? null : percentText(share, locale));
  // Tested against null further down and not for truth: a change of exactly 0 percent is still
  // shown.
  const delta = overview && percentDelta(overview.revenueKurus, overview.previous.revenueKurus);
  // Net as a share of revenue: 50000 of 200000 kuruş is a margin of 25 percent. The previous
  // margin is worked out the same way from the earlier period.
  const margin = overview && percent(sharePercent(overview.netKurus, overview.revenueKurus));
  const previousMargin =
    overview && percent(sharePercent(overview.previous.netKurus, overview.previous.revenueKurus));
  const cashShare = overview && percent(sharePercent(overview.cashRevenueKurus, overview.revenueKurus));
  const unpaidCount = overview?.unpaidCount ?? 0;

  // The order matters: a missing overview also gives an unpaid count of 0, so it has to be caught
  // first or the foot would claim that nothing is unpaid. After that, overdue bills select the
  // warning text, which names both counts.
  function unpaidFoot() {
    if (!overview) return NO_FOOT;
    if (unpaidCount === 0) return t('preacc.table.noUnpaid');
    if (overdueCount === 0) return t('preacc.kpi.unpaidFoot', { count: unpaidCount });
    return (
      <span className="text-warn">
        {t('preacc.kpi.unpaidFootOverdue', { count: unpaidCount, overdue: overdueCount })}
      </span>
    );
  }

  return (
    <section
      aria-label={t('preacc.kpi.title')}
      className="flex shrink-0 items-center rounded-card border bg-panel py-3 shadow-card xl:py-4"
    >
      <div className="min-w-0 flex-1 px-3 xl:px-4">
        {/* The period stands above as well: on a small window it gives way to the comparison. */}
        <p className="flex text-sm whitespace-pre text-dim">
          <span className="truncate">{t('preacc.hero.kicker', { period: periodLabel })}</span>
          {delta !== null && (
            <span className="shrink-0">
              {` · ${lowerTr(t('preacc.kpi.revenue'))} ${t(VS_PREV_KEY[mode], { delta: signedPercent(delta, locale) })}`}
            </span>
          )}
        </p>
        <Headline overview={overview} />
      </div>
      <Figure
        label={t('preacc.kpi.margin')}
        foot={previousMargin ? t(PREV_MARGIN_KEY[mode], { pct: previousMargin }) : NO_FOOT}
        className={FIGURE}
      >
        {margin ?? DASH}
      </Figure>
      <Figure
        label={t('preacc.kpi.cashRevenue')}
        foot={cashShare ? t('preacc.kpi.cashShare', { pct: cashShare }) : NO_FOOT}
        className={FIGURE}
      >
        {overview ? formatMoney(overview.cashRevenueKurus) : DASH}
      </Figure>
      <Figure label={t('preacc.kpi.unpaid')} foot={unpaidFoot()} className={FIGURE}>
        {overview && unpaidCount > 0 ? (
          <button
            type="button"
            aria-label={t('preacc.kpi.showUnpaid')}
            onClick={onShowUnpaid}
            className="relative flex items-center gap-1 rounded-control after:absolute after:-inset-x-2 after:-inset-y-3 hover:underline"
          >
            {formatMoney(overview.unpaidKurus)}
            <ChevronRight className="text-dim" />
          </button>
        ) : (
          ((overview && formatMoney(overview.unpaidKurus)) ?? DASH)
        )}
      </Figure>
    </section>
  );
}

/**
 * Stands below the component that uses it, which works because the value is read only when
 * rendering, after the module has loaded.
 */
const FIGURE = 'gap-1 px-3 xl:min-w-48 xl:px-5';
// Keeps its line, so that the figures beside it stay level.
const NO_FOOT = <>&nbsp;</>;

/**
 * Tells the sign by word and colour, not by a minus: a net of -120000 kuruş takes the loss text
 * with 120000 as its amount. A net of exactly 0 counts as profit.
 */
function Headline({ overview }: { overview: ExpenseOverviewDto | null }) {
  const { t } = useTranslation();
  // Shared by the dash and the sentence, whose minimum height keeps the strip from jumping when
  // figures arrive.
  const look = 'mt-1 min-h-14.5 text-xl font-semibold xl:min-h-16 xl:text-2xl';
  if (!overview) return <p className={look}>{DASH}</p>;
  const { revenueKurus, expenseKurus, netKurus } = overview;
  const isLoss = netKurus < 0;
  return (
    <p className={look}>
      {t('preacc.hero.line', { revenue: wholeLira(revenueKurus), expense: wholeLira(expenseKurus) })}
      <br />
      <span className="text-dim">{t('preacc.hero.net')}</span>{' '}
      <span className={classes(isLoss ? 'text-err' : 'text-ok')}>
        {t(isLoss ? 'preacc.hero.loss' : 'preacc.hero.profit', { amount: wholeLira(Math.abs(netKurus)) })}
      </span>
      <span className="text-dim">.</span>
    </p>
  );
}
