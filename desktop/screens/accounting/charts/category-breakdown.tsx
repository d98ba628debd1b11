/*
 * Ranks the period's expenses by category and draws them twice, as a bar of proportional segments
 * and as a list of buttons. Both read the same shown rows and the same rest, so a segment and its
 * row share position and shade. Folding is the only state kept here; the picked category comes
 * from the parent and presses go back to it. When the rest hides the picked category, its row is
 * marked instead, so an active filter stays visible.
 */
import { rankCategories, topCategories } from '@core/accounting/expense-categories';
import type { ALL_CATEGORIES } from '@core/accounting/expense-list';
import { sharePercent } from '@core/percents';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { ErrorBox } from '@screens/kit/error-box';
import type { ExpenseCategory, ExpenseSummaryDto } from '@shared/records/accounting/expenses';
import { ChevronDown } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PanelHead } from '../panel-head';
import type { Figures } from '../use-records';

/**
 * Passed to topCategories, which splits the ranking into the rows shown and a rest that shares one
 * row.
 */
const ROW_LIMIT = 4;

// The largest is the strongest; whatever has no shade of its own takes the last.
const SHADES = ['bg-ink', 'bg-ink/70', 'bg-ink/50', 'bg-ink/35', 'bg-ink/20'] as const;
/**
 * Used for the folded rest and for rows beyond the list of shades.
 */
const LAST_SHADE = SHADES[4];

/**
 * The four columns hold the swatch, the name, the amount and the share, so each row must render
 * exactly these in this order. Category rows are highlighted through aria-pressed; the rest row
 * opens the list instead of toggling a filter, so it uses data-picked for the same look.
 */
const ROW = classes(
  'grid h-11 w-full grid-cols-[10px_minmax(0,1fr)_auto_40px] items-center gap-2.5 rounded-control px-2',
  'text-left text-sm hover:bg-wash aria-pressed:bg-accent-wash data-picked:bg-accent-wash',
);

type CategoryBreakdownProps = {
  summary: Figures<ExpenseSummaryDto>;
  periodLabel: string;
  emptyText: string;
  selected: ExpenseCategory | typeof ALL_CATEGORIES;
  onToggle: (category: ExpenseCategory) => void;
};

// What the money went for. A press on a category filters the records by it.
export function CategoryBreakdown({
  summary,
  periodLabel,
  emptyText,
  selected,
  onToggle,
}: CategoryBreakdownProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Pressing a category leaves this alone, so the list stays unfolded while filters are tried.
  const [isUnfolded, setUnfolded] = useState(false);
  // Without data the list is empty and the total 0, so the code below needs no null checks.
  // Whether data has arrived is still asked of summary.data, which keeps the empty text from
  // showing during a load.
  const { byCategory = [], totalKurus = 0 } = summary.data ?? {};
  const { ranked } = rankCategories(byCategory);
  // Worked out even while unfolded, because folded.rest decides whether there is anything to fold
  // back and so whether that button appears.
  const folded = topCategories(ranked, ROW_LIMIT);
  const shown = isUnfolded ? ranked : folded.shown;
  // Null while unfolded, which drops the rest from both the bar and the list, as its categories
  // then have rows of their own.
  const rest = isUnfolded ? null : folded.rest;
  // The picked category if it is hidden in the rest. It is undefined when the pick has its own
  // row, when nothing in the rest matches or when the list is unfolded.
  const held = rest?.items.find(({ category }) => category === selected);

  // Fills the last two columns of a row, for single categories and for the rest alike. The share
  // is always of the whole total, not of the rows shown, so folding doesn't change it; a share
  // that can't be given shows as 0.
  const figures = (kurus: number) => (
    <>
      <b className="font-semibold">{formatMoney(kurus)}</b>
      <span className="text-right text-dim">
        {t('preacc.sharePct', { pct: sharePercent(kurus, totalKurus) ?? 0 })}
      </span>
    </>
  );

  return (
    <Card className="gap-2 p-3 max-xl:order-first xl:sticky xl:top-0 xl:p-4 xl:pt-3">
      <PanelHead title={t('preacc.expenseBreakdown')} note={periodLabel}>
        {ranked.length > 0 && <b className="text-lg font-semibold">{formatMoney(totalKurus)}</b>}
      </PanelHead>
      {!summary.data && summary.errorKey && <ErrorBox>{errorText(summary.errorKey)}</ErrorBox>}
      {summary.data && ranked.length === 0 && (
        <p className="py-4 text-center text-sm text-dim">{emptyText}</p>
      )}
      {ranked.length > 0 && (
        <>
          <div aria-hidden className="flex h-3 gap-0.5 overflow-clip rounded-full">
            {shown.map((row, index) => (
              <Segment key={row.category} kurus={row.totalKurus} shade={shadeOf(index)} />
            ))}
            {rest && <Segment kurus={rest.totalKurus} shade={LAST_SHADE} />}
          </div>
          <ul className="-mx-2 max-xl:grid max-xl:grid-cols-2">
            {shown.map(({ category, totalKurus: kurus }, index) => {
              // Used for the visible text and inside the spoken label, which also carries the
              // amount because aria-label replaces the content of the button.
              const name = t(`expenseCategory.${category}`);
              return (
                <li key={category}>
                  <button
                    type="button"
                    aria-pressed={category === selected}
                    aria-label={`${t('preacc.breakdownFilter', { category: name })} · ${formatMoney(kurus)}`}
                    onClick={() => onToggle(category)}
                    className={ROW}
                  >
                    <Swatch shade={shadeOf(index)} />
                    <span className="truncate">{name}</span>
                    {figures(kurus)}
                  </button>
                </li>
              );
            })}
            {rest && (
              <li>
                <button
                  type="button"
                  aria-expanded={false}
                  data-picked={held ? '' : undefined}
                  aria-label={[
                    t('preacc.breakdownMore', { count: rest.count }),
                    formatMoney(rest.totalKurus),
                    ...(held
                      ? [t('preacc.breakdownHolds', { category: t(`expenseCategory.${held.category}`) })]
                      : []),
                  ].join(' · ')}
                  onClick={() => setUnfolded(true)}
                  className={ROW}
                >
                  <Swatch shade={LAST_SHADE} />
                  <span className="flex min-w-0 items-center gap-1">
                    <span className="truncate">{t('preacc.breakdownMore', { count: rest.count })}</span>
                    <ChevronDown className="size-4 shrink-0 text-dim" />
                  </span>
                  {figures(rest.totalKurus)}
                </button>
              </li>
            )}
          </ul>
          {isUnfolded && folded.rest && (
            <Button variant="ghost" size="xs" className="self-start" onClick={() => setUnfolded(false)}>
              {t('preacc.breakdownLess')}
            </Button>
          )}
        </>
      )}
    </Card>
  );
}

/**
 * With five shades, index 4 already gets the last one, and index 7 finds nothing in the list and
 * falls back to it too. An unfolded list can thus be of any length.
 */
const shadeOf = (index: number) => SHADES[index] ?? LAST_SHADE;

const Swatch = ({ shade }: { shade: string }): ReactNode => <span className={classes('size-2.5', shade)} />;

/**
 * A zero basis with the amount as the growth factor makes the widths proportional without working
 * out percentages: 6000 and 2000 kurus share the bar 3 to 1. The minimum width keeps a tiny
 * category visible, at a slight cost to the exact proportions.
 */
const Segment = ({ kurus, shade }: { kurus: number; shade: string }) => (
  <span className={classes('min-w-1 basis-0', shade)} style={{ flexGrow: kurus }} />
);
