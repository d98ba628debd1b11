/*
 * Lets staff edit the weekly opening hours of the order page and an exception for today, with a
 * preview of what the unsaved draft would mean right now. The draft lives with the caller: each
 * edit goes back through `update` as a function from the known draft to the next one, and the new
 * draft comes down again as a prop. `Preview` turns that draft into a patch with `hoursPatch` and
 * feeds it to `openStatus`, so it follows edits before they are saved. `HoursTab` reads the clock
 * once per render and hands the same date to both cards.
 */
import {
  applyToAll,
  type DayRow,
  type HoursDraft,
  hoursPatch,
  pickTodayMode,
  TODAY_MODES,
  todayModeOf,
} from '@core/online-ordering/hours-draft';
import { openStatus } from '@core/online-ordering/order-page';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { Segmented } from '@screens/kit/segmented';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { StatusDot } from '@screens/kit/status-dot';
import { Switch } from '@screens/kit/switch';
import { SwitchRow } from '@screens/kit/switch-row';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { istanbulClock } from '@shared/domain/time/istanbul';
import { useTranslation } from 'react-i18next';
import { DayHoursRow, DayTimes } from './day-hours-row';

// When the order page takes orders.
export function HoursTab({
  settings,
  draft: { draft, update },
  readOnly,
  now,
  notice,
  saveBar,
}: DraftTabProps<HoursDraft>) {
  const { t } = useTranslation();
  // Until the draft is there nothing else is rendered, not even the notice or the save bar. The
  // hook above has to stay before this return, as React needs the same hooks on each render.
  if (!draft) return <p className="text-dim">{t('common.loading')}</p>;
  // The day is that of Istanbul, not of the computer's own time zone. At 22:30 UTC on a Monday it
  // is 01:30 there, so `weekday` is already Tuesday and the "today" chip sits on that row.
  const { date: today, weekday } = istanbulClock(now);
  // Hours are locked for a reader and also while the hours aren't applied. The switch that applies
  // them heeds `readOnly` alone; tied to `isLocked`, it could not be turned on again once it was
  // off.
  const isLocked = readOnly || !draft.enabled;
  // The changes are laid over the draft that `update` passes in, not over the one this render
  // closed over, so an edit doesn't bring back older values of the other fields.
  const change = (changes: Partial<HoursDraft>) => update((known) => ({ ...known, ...changes }));

  // The "all days" row is a template: typing in it changes `allRow` and no weekday. Its button
  // then replaces `rows` as a whole with `applyToAll(known.allRow)`, so times set for single days
  // before that are overwritten. A weekday's own row replaces just its entry.
  return (
    <>
      {notice}
      <div className="flex max-w-260 flex-col gap-2 xl:gap-3">
        <div className="grid items-start gap-2 grid-cols-[minmax(0,5fr)_minmax(0,7fr)] xl:gap-3">
          <Preview draft={draft} settings={settings} now={now} today={today} />
          <Today
            draft={draft}
            today={today}
            isLocked={isLocked}
            onMode={(mode) => update((known) => pickTodayMode(known, mode, today))}
            onRow={(todayRow) => change({ todayRow })}
          />
        </div>
        <Card className="gap-0 px-4 py-2 xl:px-5">
          <CardTitle className="pt-2">{t('whatsapp.admin.hours.title')}</CardTitle>
          <SwitchRow
            label={t('whatsapp.admin.hours.apply')}
            hint={!draft.enabled && t('whatsapp.admin.hours.off')}
            checked={draft.enabled}
            disabled={readOnly}
            onCheckedChange={(enabled) => change({ enabled })}
          />
          <fieldset
            aria-label={t('whatsapp.admin.hours.title')}
            disabled={isLocked}
            className={classes('flex min-w-0 flex-col *:border-t', !draft.enabled && 'opacity-60')}
          >
            <DayHoursRow
              name={t('whatsapp.admin.hours.allDays')}
              row={draft.allRow}
              disabled={isLocked}
              onChange={(allRow) => change({ allRow })}
            >
              <Button
                variant="outline"
                size="xs"
                className="max-xl:col-start-3 max-xl:mt-1 max-xl:justify-self-start"
                onClick={() => update((known) => ({ ...known, rows: applyToAll(known.allRow) }))}
              >
                {t('whatsapp.admin.hours.applyAll')}
              </Button>
            </DayHoursRow>
            {WEEKDAYS.map((day) => (
              <DayHoursRow
                key={day}
                name={t(`whatsapp.admin.hours.day.${day}`)}
                row={draft.rows[day]}
                disabled={isLocked}
                onChange={(row) => update((known) => ({ ...known, rows: { ...known.rows, [day]: row } }))}
              >
                {day === weekday && <Chip>{t('whatsapp.admin.hours.today')}</Chip>}
              </DayHoursRow>
            ))}
          </fieldset>
        </Card>
      </div>
      {saveBar}
    </>
  );
}

/**
 * `now` and `today` must come from the same clock reading, as the patch is built for `today` and
 * then judged at `now`.
 */
type PreviewProps = { draft: HoursDraft; settings: RestaurantSettingsDto; now: number; today: string };

// What a customer would see at this moment if the draft were saved.
function Preview({ draft, settings, now, today }: PreviewProps) {
  const { t } = useTranslation();
  // The result is either a patch or a refusal, so `ok` must be checked before `patch` is read.
  const result = hoursPatch(draft, today);

  // Checks run from the strongest claim down: a draft that can't become a patch is reported first,
  // even if ordering is switched off; then the switch; then the hours.
  function status() {
    if (!result.ok) return { tone: 'err' as const, text: t('whatsapp.admin.hours.preview.invalid') };
    // A field the patch leaves out counts as null, as the default steps in for undefined and a
    // null passes through unchanged.
    const { onlineHours = null, onlineHoursToday = null } = result.patch;
    // The hours come from the draft, but `isOpen` comes from the saved settings. With the switch
    // off, the tone is still the one from `openStatus`; just the text is replaced.
    const { tone, key, values } = openStatus({ isOpen: settings.isOpen, onlineHours, onlineHoursToday }, now);
    // The short form has no room to say where the switch is.
    return { tone, text: settings.isOpen ? t(key, values) : t('whatsapp.admin.open.switchOffLong') };
  }

  const { tone, text } = status();
  return (
    <Card className="gap-2 px-4 py-3 xl:px-5">
      <CardTitle>{t('whatsapp.admin.hours.preview.title')}</CardTitle>
      <p
        role="status"
        className={classes('flex items-center gap-2 text-base font-medium', tone === 'err' && 'text-err')}
      >
        <StatusDot tone={tone} />
        {text}
      </p>
    </Card>
  );
}

type TodayProps = {
  draft: HoursDraft;
  today: string;
  isLocked: boolean;
  /**
   * Carries the mode alone; `HoursTab` adds today's date when it calls `pickTodayMode`.
   */
  onMode: (mode: HoursDraft['todayMode']) => void;
  /**
   * Expects the complete row, not just the changed fields, since it replaces `todayRow`.
   */
  onRow: (row: DayRow) => void;
};

function Today({ draft, today, isLocked, onMode, onRow }: TodayProps) {
  const { t } = useTranslation();
  const { todayRow, enabled } = draft;
  // Worked out from the draft together with the date, so read this value and not `draft.todayMode`
  // when deciding what to show.
  const mode = todayModeOf(draft, today);
  // Two modes meet here: `mode` is the choice for today, `todayRow.mode` says whether a custom day
  // has hours or runs all day. Turning the all-day switch on writes 'allDay' and hides the times;
  // the spread keeps the row's other fields, so they are there again when it is turned off.
  const isAllDay = todayRow.mode === 'allDay';
  const title = t('whatsapp.admin.hours.todayCard.title');
  // `DayTimes` gets no `disabled` of its own; the lock reaches it through the surrounding
  // fieldset, which disables the native form controls inside it.
  return (
    <Card className="gap-3 px-4 py-3 xl:px-5">
      <CardTitle>{title}</CardTitle>
      <fieldset aria-label={title} disabled={isLocked} className="flex min-w-0 flex-col gap-3">
        <Segmented
          label={title}
          disabled={isLocked}
          value={mode}
          options={TODAY_MODES.map((value) => ({
            value,
            label: t(`whatsapp.admin.hours.todayCard.${value}`),
          }))}
          onChange={onMode}
        />
        {mode === 'custom' && (
          <>
            <Field inline label={t('whatsapp.admin.hours.todayCard.allDay')}>
              <Switch
                checked={isAllDay}
                disabled={isLocked}
                onCheckedChange={(isOn) => onRow({ ...todayRow, mode: isOn ? 'allDay' : 'hours' })}
              />
            </Field>
            {!isAllDay && (
              <DayTimes
                openLabel={t('whatsapp.admin.hours.colOpen')}
                closeLabel={t('whatsapp.admin.hours.colClose')}
                row={todayRow}
                onChange={onRow}
              />
            )}
          </>
        )}
      </fieldset>
      {!enabled && <Hint>{t('whatsapp.admin.hours.todayCard.offHint')}</Hint>}
    </Card>
  );
}
