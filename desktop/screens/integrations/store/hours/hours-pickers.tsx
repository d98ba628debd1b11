/*
 * A pair of time selects for opening and closing, used for a single day as well as for every day.
 * It holds no state: each pick is reported as a change of one field, which the caller merges into
 * its hours. Equal times bring a message, but keeping them from being saved is up to the caller.
 */
import { classes } from '@screens/kit/classes';
import { Hint } from '@screens/kit/hint';
import { TimeSelect } from '@screens/kit/period/time-select';
import { useTranslation } from 'react-i18next';

type Hours = { open: string; close: string; closed?: boolean };

type HoursPickersProps = {
  hours: Hours;
  onChange: (change: Partial<Pick<Hours, 'open' | 'close'>>) => void;
  // Which day, for those who can't see the row.
  place?: string;
  /**
   * False is allowed so that a caller can write a condition in place.
   */
  className?: string | false;
};

// A time is never empty: the choice of none changes nothing.
export function HoursPickers({
  hours: { open, close, closed },
  onChange,
  place,
  className,
}: HoursPickersProps) {
  const { t } = useTranslation();
  // With a place the names differ from row to row, in the form "place · part"; otherwise the part
  // alone is enough.
  const name = (part: string) => (place ? `${place} · ${part}` : part);
  // Hours without a closed field count as open, so the message shows for them too. A closing time
  // before the opening one, such as 18:00 to 02:00, brings no message here.
  return (
    <span className={classes('flex flex-wrap items-center gap-1.5', className)}>
      <TimeSelect
        label={name(t('integrations.store.hoursOpen'))}
        value={open}
        onChange={(time) => time && onChange({ open: time })}
      />
      –
      <TimeSelect
        label={name(t('integrations.store.hoursClose'))}
        value={close}
        onChange={(time) => time && onChange({ close: time })}
      />
      {!closed && open === close && (
        <Hint role="alert" className="text-err">
          {t('integrations.store.hoursSame')}
        </Hint>
      )}
    </span>
  );
}
