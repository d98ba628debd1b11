/*
 * Draws the evening count as a table with a row for cash and one for card, setting the expected
 * amount beside the counted one and their difference. Nothing is computed or stored here: figures
 * brings both lines ready made, and what is typed goes up through onCount and returns as count and
 * new figures.
 */
import type { DayCount, DayFigures } from '@core/accounting/day-count';
import { minusMoney } from '@core/money/money-texts';
import { Card } from '@screens/kit/card';
import { OptionalMoneyInput } from '@screens/kit/money-input';
import type { DayCloseLine } from '@shared/records/accounting/day-close-lines';
import { useTranslation } from 'react-i18next';
import { DayTable, StepHead } from './day-table';
import { Difference } from './difference';

/**
 * Narrowed to the two amounts of this card, so that it can't touch the note, which is part of the
 * same count.
 */
type Counted = Pick<DayCount, 'cashKurus' | 'cardKurus'>;

type TillCardProps = {
  count: Counted;
  /**
   * Gets just the field that was changed, as in { cashKurus: 50000 }, and the caller has to merge
   * it into the count. Replacing the count with it would lose the other amount.
   */
  onCount: (counted: Partial<Counted>) => void;
  figures: DayFigures;
  // What the cash that should be there is made of.
  formula: string;
  /**
   * Marks the step as done. It doesn't lock the inputs; that is up to canWrite, so a closed day
   * can still be counted again.
   */
  isClosed: boolean;
  canWrite: boolean;
};

export function TillCard({ count, onCount, figures, formula, isClosed, canWrite }: TillCardProps) {
  const { t } = useTranslation();
  return (
    <Card className="gap-0 py-0">
      <div className="p-3 pb-1 xl:px-4">
        <StepHead
          step={2}
          isDone={isClosed}
          title={t('dayClose.closingTitle')}
          hint={t('dayClose.closingHint')}
        >
          <span className="text-sm">
            <Difference kurus={figures.differences.shopKurus} />
          </span>
        </StepHead>
      </div>
      <DayTable>
        <tbody>
          <TillRow
            label={t('dayClose.cash')}
            hint={formula}
            line={figures.cash}
            countedKurus={count.cashKurus}
            onCount={(cashKurus) => onCount({ cashKurus })}
            disabled={!canWrite}
          />
          <TillRow
            label={t('dayClose.card')}
            hint={t('dayClose.cardHint')}
            line={figures.card}
            countedKurus={count.cardKurus}
            onCount={(cardKurus) => onCount({ cardKurus })}
            disabled={!canWrite}
          />
        </tbody>
      </DayTable>
    </Card>
  );
}

type TillRowProps = {
  label: string;
  hint: string;
  line: DayCloseLine;
  /**
   * Null stands for not counted yet and is kept apart from 0, which is a real count of an empty
   * till.
   */
  countedKurus: number | null;
  onCount: (kurus: number | null) => void;
  disabled: boolean;
};

/**
 * Shared by both rows. The label also names the input for screen readers, as the table cell
 * holding it is not tied to the input.
 */
const TillRow = ({ label, hint, line, countedKurus, onCount, disabled }: TillRowProps) => (
  <tr>
    <td className="py-1.5">
      <b className="block text-base font-semibold">{label}</b>
      <span className="text-xs text-dim max-xl:hidden">{hint}</span>
    </td>
    <td className="text-lg font-semibold">{minusMoney(line.expectedKurus)}</td>
    <td>
      <OptionalMoneyInput
        size="sm"
        aria-label={label}
        valueKurus={countedKurus}
        onChangeKurus={onCount}
        disabled={disabled}
      />
    </td>
    <td>
      <Difference kurus={line.differenceKurus} />
    </td>
  </tr>
);
