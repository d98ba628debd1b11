/*
 * Shows the month's cash sum, from the opening through income and expenses to the closing, and
 * compares a typed count with the expected cash. The ledger feeds the sum, while the overview
 * supplies the cash of the selected period; both go into cashCountExpected with the mode. Its
 * result drives the lower half: null disables the input and leaves a hint, a number lets the
 * outcome be worked out. The panel keeps no state of its own, so the count, the opening and the
 * carry-over all go up through callbacks. Amounts are whole kurus until they are formatted.
 */
import { type CashCountOutcome, cashCountExpected, cashCountOutcome } from '@core/accounting/cash-count';
import { MINUS, minusMoney, signedMoney } from '@core/money/money-texts';
import type { PeriodMode } from '@core/reports/periods';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { OptionalMoneyInput } from '@screens/kit/money-input';
import type { CashLedgerDto, ExpenseOverviewDto } from '@shared/records/accounting/expenses';
import { Pencil } from 'lucide-react';
import { type ReactNode, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { PanelHead } from '../panel-head';
import type { Figures } from '../use-records';

/**
 * Stands for an amount that isn't known, so that it can't be mistaken for a real zero.
 */
const DASH = '—';
// No line ends between the sign and its amount.
const UNBROKEN_MINUS = `${MINUS}\u2060`;

/**
 * The keys are the kinds of a count's outcome, so a new kind needs a tone here and a text of its
 * own.
 */
const OUTCOME_TONE = { match: 'ok', over: 'warn', short: 'err' } as const;

type CashPanelProps = {
  mode: PeriodMode;
  monthLabel: string;
  isCurrentMonth: boolean;
  ledger: Figures<CashLedgerDto>;
  overview: ExpenseOverviewDto | null;
  isOwner: boolean;
  isBusy: boolean;
  // 0: nothing counted.
  countedKurus: number;
  /**
   * Emptying the field reports 0, the same value that stands for nothing counted, and the field
   * then shows as empty again.
   */
  onCount: (countedKurus: number) => void;
  onEditOpening: () => void;
  onCarryOver: (openingKurus: number) => void;
};

// What should lie in the till, and how far a count is from it.
export function CashPanel({ mode, monthLabel, overview, countedKurus, ...panel }: CashPanelProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const countId = useId();
  const { isOwner, isBusy } = panel;
  const { data: ledger, errorKey } = panel.ledger;
  // Stays null while there is no overview, so that missing figures aren't counted as zero cash.
  const periodCash = overview && { inKurus: overview.cashRevenueKurus, outKurus: overview.cashExpenseKurus };
  const expectedKurus = cashCountExpected(mode, ledger?.closingKurus ?? null, periodCash);
  // The strict comparison matters: without a ledger the left side is undefined, not null, so a
  // ledger still loading isn't reported as an unset opening. A loose == would show the warning
  // during every load.
  const isUnset = ledger?.openingKurus === null;
  // With no opening set, a closing below zero may only mean that the starting cash is missing, so
  // the negative note waits until there is one.
  const isNegative = ledger !== null && !isUnset && ledger.closingKurus < 0;
  // Offered to the owner alone, and only while the opening is unset. It is also null when the
  // previous month has no closing, which hides the button; a closing of 0 is still offered,
  // because the button tests for null and not for falsiness.
  const carryOverKurus = isUnset && isOwner ? ledger.previousClosingKurus : null;

  // Gives the small line under the sum, or null when there is nothing to say. The caller then ties
  // each minus to its amount, so both kinds of line get that treatment in one place.
  function modeLine() {
    if (mode !== 'month') {
      if (!periodCash) return null;
      const { inKurus, outKurus } = periodCash;
      // The net can fall below zero: 50000 kurus in and 62000 out give -12000, which is why it
      // goes through minusMoney while the other two use formatMoney.
      const line = t(`preacc.cash.selected.${mode}`, {
        income: formatMoney(inKurus),
        expense: formatMoney(outKurus),
        net: minusMoney(inKurus - outKurus),
      });
      // The net amount stays with its word.
      return line.replace(/ (?=\S+$)/, '\u00a0');
    }
    // Today's figures would mean nothing beside a past month, so the line appears for the current
    // month only.
    if (!ledger || !panel.isCurrentMonth) return null;
    return t('preacc.cash.today', {
      income: formatMoney(ledger.todayCashIncomeKurus),
      expense: formatMoney(ledger.todayCashExpenseKurus),
    });
  }

  return (
    <Card className="gap-0 p-3 xl:p-4 xl:pt-3">
      <PanelHead title={t('preacc.cash.title')} note={monthLabel} />
      <Line label={t('preacc.cash.opening')}>
        <button
          type="button"
          title={isOwner ? t('preacc.cash.editOpening') : undefined}
          disabled={!isOwner || !ledger || isBusy}
          onClick={panel.onEditOpening}
          className="relative flex items-center gap-2 rounded-control after:absolute after:-inset-2 enabled:hover:underline"
        >
          {isOwner && <Pencil className="size-4 text-dim" />}
          {isUnset ? (
            <span className="text-sm font-normal text-dim">{t('preacc.cash.openingUnset')}</span>
          ) : (
            amount(ledger?.openingKurus)
          )}
        </button>
      </Line>
      {carryOverKurus !== null && (
        <Button
          variant="outline"
          size="xs"
          disabled={isBusy}
          onClick={() => panel.onCarryOver(carryOverKurus)}
          className="my-1"
        >
          {t('preacc.cash.carryOver', { amount: minusMoney(carryOverKurus) })}
        </Button>
      )}
      <Line sign="+" label={t('preacc.cash.income')} className="text-ok">
        {amount(ledger?.cashIncomeKurus)}
      </Line>
      <Line sign="−" label={t('preacc.cash.expenses')}>
        {amount(ledger?.cashExpenseKurus)}
      </Line>
      <div className="mt-1 border-t pt-1">
        <Line
          sign="="
          label={t('preacc.cash.closing')}
          className={classes('xl:text-xl', isNegative && 'text-err')}
        >
          {ledger ? minusMoney(ledger.closingKurus) : DASH}
        </Line>
      </div>
      {!ledger && errorKey && <p className="text-xs text-err">{errorText(errorKey)}</p>}
      {isUnset && <p className="text-xs text-warn">{t('preacc.cash.openingNote.unset')}</p>}
      {isNegative && <p className="text-xs text-err">{t('preacc.cash.openingNote.negative')}</p>}
      {/* Room for two lines, so that the panels stay where they are from week to week. */}
      <p className="mb-2 min-h-9 text-xs text-dim">{modeLine()?.replaceAll(MINUS, UNBROKEN_MINUS)}</p>
      <div className="mt-auto grid grid-cols-[1fr_auto] items-center gap-x-3 gap-y-2 border-t pt-3">
        <label htmlFor={countId} className="text-sm font-medium">
          {t('preacc.cash.counted')}
          <span className="block text-xs font-normal text-dim">{t(`preacc.cash.basis.${mode}`)}</span>
        </label>
        <OptionalMoneyInput
          id={countId}
          size="sm"
          valueKurus={countedKurus || null}
          onChangeKurus={(kurus) => panel.onCount(kurus ?? 0)}
          disabled={expectedKurus === null}
          className="w-36"
        />
        <Outcome outcome={expectedKurus === null ? null : cashCountOutcome(countedKurus, expectedKurus)} />
      </div>
    </Card>
  );
}

/**
 * The loose comparison catches both null and the undefined that a missing ledger yields, while 0
 * is still formatted as money.
 */
const amount = (kurus: number | null | undefined) => (kurus == null ? DASH : formatMoney(kurus));

/**
 * A line without a sign keeps the empty column, so its label stays aligned with the others.
 */
type LineProps = { sign?: string; label: string; className?: string | false; children: ReactNode };

// The signs of the sum have a column of their own.
const Line = ({ sign, label, className, children }: LineProps) => (
  <div className="flex min-h-8 items-center text-sm">
    <span className="w-4 shrink-0 text-dim">{sign}</span>
    {label}
    <span className={classes('ml-auto pl-2 text-lg font-semibold whitespace-nowrap', className)}>
      {children}
    </span>
  </div>
);

/**
 * Fills the last row of a two-column grid: the hint spans both columns, while a result gives one
 * cell to the label and one to the chip. The fragment is needed for those two to be grid cells of
 * their own.
 */
function Outcome({ outcome }: { outcome: CashCountOutcome | null }) {
  const { t } = useTranslation();
  if (!outcome) {
    return (
      <p className="col-span-2 flex h-6.5 items-center text-xs text-dim">{t('preacc.cash.countHint')}</p>
    );
  }
  // The difference is shown only when the count is over or short; a match has a text without an
  // amount.
  const { kind, diffKurus } = outcome;
  return (
    <>
      <span className="text-xs text-dim">{t('preacc.cash.diffLabel')}</span>
      <Chip tone={OUTCOME_TONE[kind]} className="justify-self-end">
        {kind === 'match'
          ? t('preacc.cash.match')
          : t(`preacc.cash.${kind}`, { amount: signedMoney(diffKurus) })}
      </Chip>
    </>
  );
}
