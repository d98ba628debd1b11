/*
 * Shows the morning's cash count of a day beside the cash figure of the evening before, and lets
 * staff enter and save it. The typed amount is held by the caller: a change goes up through
 * onCount and comes back down as countedKurus and differenceKurus. onSave hands over no amount, so
 * the caller has to save the figure it passed in. A locked day keeps its figures in view, with the
 * input disabled and the button gone.
 */
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { InvalidFieldsContext } from '@screens/kit/form';
import { MoneyInput } from '@screens/kit/money-input';
import type { DayCloseDto } from '@shared/records/accounting/day-close';
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { COLUMNS, StepHead } from './day-table';
import { countedBy } from './day-texts';
import { Difference } from './difference';

type OpeningCardProps = {
  day: DayCloseDto;
  countedKurus: number;
  onCount: (kurus: number) => void;
  differenceKurus: number;
  isLocked: boolean;
  isWriting: boolean;
  onSave: () => void;
};

// The cash of the morning, beside that of last night.
export function OpeningCard({ day, countedKurus, differenceKurus, isLocked, ...count }: OpeningCardProps) {
  const { t, i18n } = useTranslation();
  const { opening, previousCashKurus } = day;
  // Counted by the surrounding context, which this card has to be rendered inside. A single
  // invalid field is enough to keep the save button disabled.
  const unreadable = useContext(InvalidFieldsContext).count;
  // With 50000 saved and 52000 typed, the formatted 50000 follows this hint after a dot. When both
  // are equal, or nothing is saved, the second part is falsy and filter(Boolean) drops it together
  // with the dot.
  const hint = opening
    ? t('dayClose.openingCounted', countedBy(opening, i18n.language))
    : t('dayClose.openingNotCounted');
  // Hidden by what is being typed.
  const saved = opening && opening.cashKurus !== countedKurus && formatMoney(opening.cashKurus);
  // Without an opening, opening?.cashKurus is undefined and equals no number, so a first count of
  // 0 can be saved. Once 50000 is saved, the button waits until countedKurus differs from it.
  return (
    <Card className="flex-row items-center gap-0 py-3 pl-3 text-right text-2xs whitespace-nowrap text-dim *:shrink-0 xl:pl-4 xl:text-xs">
      <div className="min-w-0 flex-1 text-left whitespace-normal">
        <StepHead
          step={1}
          isDone={opening !== null}
          title={t('dayClose.openingTitle')}
          hint={[hint, saved].filter(Boolean).join(' · ')}
        />
      </div>
      <p className={classes(COLUMNS[1], 'px-2 xl:px-3')}>
        {t('dayClose.lastNight')}
        <b className="mt-1 block text-lg leading-9.5 font-semibold text-ink">
          {previousCashKurus === null ? '—' : formatMoney(previousCashKurus)}
        </b>
      </p>
      <label htmlFor="morning-count" className={classes(COLUMNS[2], 'px-2 xl:px-3')}>
        {t('dayClose.openingCountLabel')}
        <MoneyInput
          id="morning-count"
          size="sm"
          valueKurus={countedKurus}
          onChangeKurus={count.onCount}
          disabled={isLocked}
          className="mt-1 block text-base text-ink"
        />
      </label>
      {/* Beside the button there is no room for a large difference, as it shows with the first digit of a count. */}
      <div className={classes(COLUMNS[3], 'flex flex-col items-end gap-1 pr-3 xl:pr-4')}>
        <p>
          {t('dayClose.difference')}
          <b className={isLocked ? 'mt-1 block text-sm leading-9.5' : 'ml-1.5'}>
            <Difference kurus={differenceKurus} />
          </b>
        </p>
        {!isLocked && (
          <Button
            size="sm"
            variant={opening ? 'outline' : 'default'}
            disabled={count.isWriting || unreadable > 0 || opening?.cashKurus === countedKurus}
            onClick={count.onSave}
          >
            {t(opening ? 'dayClose.updateOpening' : 'dayClose.saveOpening')}
          </Button>
        )}
      </div>
    </Card>
  );
}
