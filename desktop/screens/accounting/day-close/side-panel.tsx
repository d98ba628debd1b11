/*
 * Sums up the shown day beside the tables: the cash expected in the drawer, the day's difference
 * split into its three parts, the note, the submit button, the day's totals and a list of closed
 * days. The figures arrive computed, and the panel keeps no state of its own. Note and picked date
 * go back to the caller through callbacks, while the button submits the form around the panel,
 * whose error is read from context. It therefore has to be rendered inside that form.
 */
import type { DayCount, DayFigures } from '@core/accounting/day-count';
import { minusMoney, signedMoney } from '@core/money/money-texts';
import { shortDayLabel } from '@core/reports/period-titles';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { InvalidFieldsContext, SubmitButton } from '@screens/kit/form';
import { ListStates } from '@screens/kit/list-states';
import { TextInput } from '@screens/kit/text-input';
import { DAY_CLOSE_NOTE_MAX, type DayCloseDto } from '@shared/records/accounting/day-close';
import { dayCloseVerdict } from '@shared/records/accounting/day-close-lines';
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { Difference, Fact } from './difference';
import type { OpenDay } from './use-day-close';
import { VERDICT_TONES } from './verdict-chip';

/**
 * Three of the props come straight from what useDayClose returns, so a change to that hook's
 * result shows up here as a type error.
 */
type SidePanelProps = Pick<OpenDay, 'history' | 'isWriting' | 'date'> & {
  day: DayCloseDto;
  /**
   * What staff have counted so far. Cash and card are null until they are counted, which is not
   * the same as a count of 0.
   */
  count: DayCount;
  /**
   * Has to be computed from the same day and count as the two props above, or the differences
   * shown would not belong to the figures beside them.
   */
  figures: DayFigures;
  formula: string;
  /**
   * False disables both the note and the submit button, and puts the reason below the button.
   */
  canWrite: boolean;
  onNote: (note: string) => void;
  onPickDate: (date: string) => void;
};

/**
 * Keyed by verdict, with a translation key and a text colour for each. A new verdict needs an
 * entry here and in VERDICT_TONES, which colours the list of closed days. The const assertion
 * keeps the keys as literal types.
 */
const VERDICT_LOOK = {
  even: { text: 'dayClose.even', ink: 'text-ok' },
  short: { text: 'dayClose.shortPlain', ink: 'text-err' },
  over: { text: 'dayClose.overPlain', ink: 'text-warn' },
} as const;

// Stays in sight while the tables scroll.
export function SidePanel({ day, count, figures, formula, canWrite, isWriting, ...side }: SidePanelProps) {
  const { t } = useTranslation();
  // Takes the place of the hint below the button: the reason why the button is disabled is shown
  // while there is no error.
  const { error } = useContext(InvalidFieldsContext);
  const { verdict, differences, differenceKurus } = figures;
  // Falsy while the day has no verdict. The total then shows a dash and a waiting text, although
  // differenceKurus is a number even then and would read like a result.
  const look = verdict && VERDICT_LOOK[verdict];
  // Compared with null so that a counted 0 passes: cash 0 and card 0 can be closed, while cash 0
  // and card null keeps the button disabled and shows the hint to count first. Without canWrite
  // the other hint is shown, whatever has been counted.
  const isClosable = count.cashKurus !== null && count.cardKurus !== null;
  // The expense is shown as an outflow, so its sign is turned below. Subtracting from 0 leaves a
  // plain 0 when there were no expenses, where a unary minus would make it -0; 12500 becomes
  // -12500.
  const { revenueKurus, cashExpenseKurus, otherKurus } = day.expected;
  return (
    <aside className="sticky top-0 flex max-h-[calc(100dvh-72px)] flex-col gap-2 overflow-y-auto [scrollbar-width:none] *:shrink-0 xl:gap-3">
      <Card className="gap-3 p-3 xl:p-4">
        <div>
          <h3 className="text-sm font-medium text-dim">{t('dayClose.drawerShould')}</h3>
          <output className="text-xl font-semibold">{minusMoney(figures.cash.expectedKurus)}</output>
          <p className="text-xs text-dim">{formula}</p>
        </div>
        <div className="border-t pt-3">
          <h3 className="text-sm font-medium text-dim">{t('dayClose.dayDifference')}</h3>
          <output className={classes('text-2xl font-semibold', look ? look.ink : 'text-dim')}>
            {look ? signedMoney(differenceKurus) : '—'}
          </output>
          <p className="text-xs text-dim">{t(look ? look.text : 'dayClose.awaitingCountHint')}</p>
        </div>
        <div className="flex flex-col gap-1.5">
          <Fact label={t('dayClose.openingDifference')}>
            <Difference kurus={differences.openingKurus} />
          </Fact>
          <Fact label={t('dayClose.shopDifference')}>
            <Difference kurus={differences.shopKurus} />
          </Fact>
          <Fact label={t('dayClose.courierDifference')}>
            <Difference kurus={differences.couriersKurus} />
          </Fact>
        </div>
        <Field label={t('preacc.note')}>
          <TextInput
            size="sm"
            value={count.note}
            onChange={side.onNote}
            maxLength={DAY_CLOSE_NOTE_MAX}
            placeholder={t('dayClose.notePlaceholder')}
            disabled={!canWrite}
          />
        </Field>
        <SubmitButton disabled={isWriting || !canWrite || !isClosable} className="xl:h-13">
          {t(day.saved ? 'dayClose.update' : 'dayClose.save')}
        </SubmitButton>
        {error && (
          <p role="alert" className="text-xs text-err">
            {error}
          </p>
        )}
        {!error && !(canWrite && isClosable) && (
          <p className="text-xs text-dim">{t(canWrite ? 'dayClose.countFirst' : 'dayClose.pastOwnerOnly')}</p>
        )}
      </Card>
      <Card className="gap-2 p-3 xl:p-4">
        <h3 className="text-base font-semibold">{t('dayClose.summary')}</h3>
        <Fact label={t('dayClose.revenue')}>{formatMoney(revenueKurus)}</Fact>
        <Fact label={t('dayClose.cashExpense')}>{minusMoney(0 - cashExpenseKurus)}</Fact>
        <Fact label={t('dayClose.other')}>{formatMoney(otherKurus)}</Fact>
      </Card>
      <ClosedDays {...side} />
    </aside>
  );
}

/**
 * Lists the closed days of the history that the caller has read, and marks the one on show through
 * aria-current, which the styling hangs on too. The rows are plain buttons: inside the form, a
 * button without that type would submit the day instead of opening another.
 */
function ClosedDays({ history, date, onPickDate }: Pick<SidePanelProps, 'history' | 'date' | 'onPickDate'>) {
  const { t, i18n } = useTranslation();
  // Turns the error key of the history into text. Without a key the falsy value is passed on as it
  // is, and the verdict of a row is worked out from its difference, so -1500 and 0 get their tones
  // without a stored verdict.
  const errorText = useErrorText();
  return (
    <Card className="gap-1 p-3 xl:p-4">
      <h3 className="text-base font-semibold">{t('dayClose.history')}</h3>
      <ListStates
        list={history.data}
        error={history.errorKey && errorText(history.errorKey)}
        empty={t('dayClose.historyEmpty')}
      >
        {(days) =>
          days.map(({ businessDate, differenceKurus }) => (
            <button
              key={businessDate}
              type="button"
              aria-current={businessDate === date ? 'date' : undefined}
              onClick={() => onPickDate(businessDate)}
              className="-mx-2 flex h-9.5 items-center justify-between rounded-control px-2 text-sm hover:bg-wash aria-[current=date]:bg-accent-wash"
            >
              {shortDayLabel(businessDate, i18n.language)}
              <Chip tone={VERDICT_TONES[dayCloseVerdict(differenceKurus)]}>
                {differenceKurus === 0 ? t('dayClose.evenShort') : signedMoney(differenceKurus)}
              </Chip>
            </button>
          ))
        }
      </ListStates>
    </Card>
  );
}
