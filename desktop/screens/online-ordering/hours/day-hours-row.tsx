/*
 * One day's line in the opening hours: its name, a choice of mode, and the two times where the
 * mode calls for them. Nothing is kept here; each change hands the parent a whole new row, which
 * comes back as a prop. `DayTimes` is exported so that the pair of times can also be used without
 * the rest of the line.
 */
import { DAY_MODES, type DayRow, isRowWrong } from '@core/online-ordering/hours-draft';
import { Hint } from '@screens/kit/hint';
import { TimeSelect } from '@screens/kit/period/time-select';
import { Segmented } from '@screens/kit/segmented';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type DayHoursRowProps = {
  name: string;
  /**
   * Also holds the times while the mode doesn't show them.
   */
  row: DayRow;
  disabled: boolean;
  /**
   * Gets the full row, not just what changed, so the parent can put it in place of the old one.
   */
  onChange: (row: DayRow) => void;
  // What stands at the row's end.
  children: ReactNode;
};

export function DayHoursRow({ name, row, disabled, onChange, children }: DayHoursRowProps) {
  const { t } = useTranslation();
  // A change of mode copies the row, so its times survive a switch to another mode and back. When
  // there are no times, an empty span fills their column; without it the children would slip from
  // the fourth column into the third. The warning spans all columns and so falls on a line of its
  // own.
  return (
    <div className="grid min-h-13 grid-cols-[88px_auto_minmax(0,1fr)_auto] items-center gap-x-3 py-1.5 xl:grid-cols-[120px_auto_minmax(0,1fr)_auto]">
      <strong className="font-medium">{name}</strong>
      <Segmented
        label={t('whatsapp.admin.hours.stateAria', { day: name })}
        disabled={disabled}
        value={row.mode}
        options={DAY_MODES.map((value) => ({ value, label: t(`whatsapp.admin.hours.mode.${value}`) }))}
        onChange={(mode) => onChange({ ...row, mode })}
      />
      {row.mode === 'hours' ? (
        <DayTimes
          openLabel={t('whatsapp.admin.hours.openAria', { day: name })}
          closeLabel={t('whatsapp.admin.hours.closeAria', { day: name })}
          row={row}
          onChange={onChange}
        />
      ) : (
        <span />
      )}
      {children}
      {isRowWrong(row) && (
        <Hint role="alert" className="col-span-full pb-1 text-err">
          {t('whatsapp.admin.hours.errSame')}
        </Hint>
      )}
    </div>
  );
}

/**
 * The two labels are for screen readers and come from the caller, who knows which day the times
 * belong to.
 */
type DayTimesProps = { openLabel: string; closeLabel: string; row: DayRow; onChange: (row: DayRow) => void };

// A time is never empty: the choice of none changes nothing.
export const DayTimes = ({ openLabel, closeLabel, row, onChange }: DayTimesProps) => (
  <span className="flex flex-wrap items-center gap-1.5">
    <TimeSelect label={openLabel} value={row.open} onChange={(open) => open && onChange({ ...row, open })} />
    –
    <TimeSelect
      label={closeLabel}
      value={row.close}
      onChange={(close) => close && onChange({ ...row, close })}
    />
  </span>
);
