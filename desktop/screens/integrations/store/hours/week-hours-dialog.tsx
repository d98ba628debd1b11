/*
 * Shows the platform's working hours day by day and saves the whole week at once. The dialog reads
 * the week, and the form appears only when the data is there, because it copies the days into its
 * own state when it mounts. On saving, the week is read again and joined with the edits, so that
 * the changes of others aren't overwritten. Days that the platform keeps in several windows need a
 * confirmation first, since saving leaves one window for each.
 */
import { platformHoursValid, setPlatformDay, shopHoursForCopy } from '@core/platforms/store-hours';
import { joinRows } from '@core/settings-draft';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Switch } from '@screens/kit/switch';
import {
  type PlatformDayHours,
  type PlatformWorkingHours,
  platformWorkingHoursSchema,
} from '@shared/records/integrations/store-hours';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStoreReading } from '../store-reading';
import type { StoreDialogProps } from '../use-store';
import { HoursPickers } from './hours-pickers';

const PATH = '/working-hours';

// The week as the platform has it.
export function WeekHoursDialog({ store, label, onClose }: StoreDialogProps) {
  const { t } = useTranslation();
  const { data } = useStoreReading(store, PATH, platformWorkingHoursSchema, onClose, {
    errorKey: 'integrations.store.failed',
  });
  return (
    <Modal title={t('integrations.store.hoursTitle', { name: label })} onClose={onClose} wide>
      {data ? (
        <WeekForm store={store} read={data} onClose={onClose} />
      ) : (
        <p className="text-dim">{t('integrations.store.loading')}</p>
      )}
    </Modal>
  );
}

/**
 * The reading is both the starting point of the form and the base against which edits are told
 * apart on saving.
 */
type WeekFormProps = Pick<StoreDialogProps, 'store' | 'onClose'> & { read: PlatformWorkingHours };

function WeekForm({ store, read, onClose }: WeekFormProps) {
  const { t } = useTranslation();
  const shopHours = shopHoursForCopy(useRestaurantSettings());
  // The initial value is used only on mount, so a later reading can't wipe out edits.
  const [days, setDays] = useState(read.days);
  const [losesBreaks, setLosesBreaks] = useState(false);
  // The platform may leave the field out, which means the same as no split days.
  const splitDays = read.splitDays ?? [];
  const dayName = (day: PlatformDayHours['day']) => t(`whatsapp.admin.hours.day.${day}`);

  async function save() {
    // Another owner may have changed another day since the dialog was opened. A platform that was read just then may refuse to
    // tell: the week goes out all the same.
    const newest = (await readCloudOrNull(store.base + PATH, platformWorkingHoursSchema)) ?? read;
    // Three versions go in: the form, the week it started from and the newest one, with rows
    // matched by day. Say the owner edited Monday and somebody else has since changed Friday:
    // comparing with the starting week shows that Friday wasn't touched here. When the second
    // reading failed, the newest week is the starting one.
    const week = joinRows(days, read.days, newest.days, ({ day }, other) => day === other.day);
    // The flag is sent only when there are split days, and by then the switch in the form has been
    // turned on, as the save button is disabled without it.
    const saved = await store.send({
      method: 'PUT',
      path: PATH,
      lock: PATH,
      body: { days: week, ...(splitDays.length > 0 && { confirmSplit: true }) },
      done: t('integrations.store.hoursSaved'),
      // The week must come back exactly as it was sent, in the same order, and with no split days
      // left. A failed reading passes the first test, as it has no split days, but fails the
      // second: undefined never equals the text of the week.
      check: async () => {
        const now = await readCloudOrNull(store.base + PATH, platformWorkingHoursSchema);
        return !now?.splitDays?.length && JSON.stringify(now?.days) === JSON.stringify(week);
      },
    });
    if (saved) onClose();
  }

  // Each row updates the latest known days rather than those of its render, so quick changes in a
  // row don't undo each other. Copying the restaurant's hours replaces all days, but only in the
  // form: nothing is sent before the save.
  return (
    <Form onSubmit={save}>
      <div>
        {days.map((day) => (
          <DayRow
            key={day.day}
            name={dayName(day.day)}
            day={day}
            onChange={(change) => setDays((known) => setPlatformDay(known, day.day, change))}
          />
        ))}
      </div>
      <Hint>{t('integrations.store.hoursHint')}</Hint>
      {splitDays.length > 0 && (
        <div className="flex items-center gap-4 rounded-control bg-warn-wash px-3.5 py-2.5">
          <p className="flex-1 text-sm">
            {t('integrations.store.hoursSplit', { days: splitDays.map(dayName).join(', ') })}
          </p>
          <Field inline label={t('integrations.store.hoursSplitConfirm')}>
            <Switch checked={losesBreaks} onCheckedChange={setLosesBreaks} />
          </Field>
        </div>
      )}
      <ActionRow>
        {shopHours && (
          <Button variant="outline" onClick={() => setDays(shopHours)} className="mr-auto">
            {t('integrations.store.hoursCopy')}
          </Button>
        )}
        <CancelButton onClick={onClose} />
        <SubmitButton
          disabled={store.isBusy(PATH) || !platformHoursValid(days) || (splitDays.length > 0 && !losesBreaks)}
        >
          {t('integrations.store.hoursSave')}
        </SubmitButton>
      </ActionRow>
    </Form>
  );
}

type DayRowProps = {
  name: string;
  day: PlatformDayHours;
  /**
   * The day itself is left out, because the form adds it and a row must not turn into another day.
   */
  onChange: (change: Partial<Omit<PlatformDayHours, 'day'>>) => void;
};

/**
 * The switch means open while the data says closed, so the value is inverted both ways. Its spoken
 * name stays the same in both states, unlike the visible label, as the switch already tells on
 * from off. The pickers of a closed day are dimmed but can still be used.
 */
const DayRow = ({ name, day, onChange }: DayRowProps) => {
  const { t } = useTranslation();
  return (
    <div className="grid min-h-11 grid-cols-[104px_minmax(0,1fr)_auto] items-center gap-x-3 border-t py-0.5 xl:min-h-13 first:border-t-0">
      <strong className={classes('font-medium', day.closed && 'opacity-60')}>{name}</strong>
      <HoursPickers hours={day} onChange={onChange} place={name} className={day.closed && 'opacity-60'} />
      <Field inline label={t(`integrations.store.${day.closed ? 'hoursClosed' : 'stateOpen'}`)}>
        <Switch
          aria-label={`${name} · ${t('integrations.store.stateOpen')}`}
          checked={!day.closed}
          onCheckedChange={(isOpen) => onChange({ closed: !isOpen })}
        />
      </Field>
    </div>
  );
};
