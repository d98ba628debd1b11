/*
 * Edits the weekly opening hours and today's exception as a draft, and turns them back into a
 * settings patch. Saved days become rows with one mode each, and `dayFromRow` splits the mode into
 * flags again. Today's choice carries its date, so the functions that use it take the current day
 * and ignore a choice made for another. `hoursSpec` binds one such day to both directions and says
 * how concurrent changes are joined.
 */
import { type DraftSpec, joinWhole, type PatchResult } from '@core/settings-draft';
import type { DayHours, TodayHours, WeekHours } from '@shared/domain/delivery/opening-hours';
import { WEEKDAYS, type Weekday } from '@shared/domain/delivery/weekdays';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { isoDateWeekday } from '@shared/domain/time/istanbul';

export const DAY_MODES = ['hours', 'allDay', 'closed'] as const;
export type DayMode = (typeof DAY_MODES)[number];

export const TODAY_MODES = ['weekly', 'closed', 'custom'] as const;
export type TodayMode = (typeof TODAY_MODES)[number];

// The times stay when another mode makes them idle.
export type DayRow = { open: string; close: string; mode: DayMode };
type WeekRows = Record<Weekday, DayRow>;

export type HoursDraft = {
  // Off: orders are taken at every hour.
  enabled: boolean;
  rows: WeekRows;
  // For copying to all days; never stored.
  allRow: DayRow;
  todayMode: TodayMode;
  todayRow: DayRow;
  // The day for which today's mode and row were chosen.
  todayDate: string;
};

/**
 * Fills every day when no weekly hours are saved.
 */
const DEFAULT_DAY: DayRow = { open: '10:30', close: '23:00', mode: 'hours' };

const weekOf = <Day>(dayOf: (weekday: Weekday) => Day) =>
  Object.fromEntries(WEEKDAYS.map((weekday) => [weekday, dayOf(weekday)])) as Record<Weekday, Day>;

function rowFromDay({ open, close, allDay, closed }: DayHours): DayRow {
  // Closed wins if a day is marked both closed and open all day.
  if (closed) return { open, close, mode: 'closed' };
  return { open, close, mode: allDay ? 'allDay' : 'hours' };
}

const dayFromRow = ({ open, close, mode }: DayRow): DayHours => ({
  open,
  close,
  allDay: mode === 'allDay',
  closed: mode === 'closed',
});

/**
 * Each weekday gets its own copy, so no two days share a row object.
 */
export const applyToAll = (row: DayRow): WeekRows => weekOf(() => ({ ...row }));

/**
 * Equal times don't tell how long the day is. A closing time earlier than the opening one is not
 * refused.
 */
export const isRowWrong = ({ open, close, mode }: DayRow) => mode === 'hours' && open === close;

// Other hours for today begin with the usual ones; a day that is closed has its times too.
const customRowOf = ({ open, close, mode }: DayRow): DayRow => ({
  open,
  close,
  mode: mode === 'allDay' ? 'allDay' : 'hours',
});

export function hoursDraftFrom(
  { onlineHours, onlineHoursToday }: RestaurantSettingsDto,
  today: string,
): HoursDraft {
  const rows = onlineHours ? weekOf((weekday) => rowFromDay(onlineHours[weekday])) : applyToAll(DEFAULT_DAY);
  // An exception saved for another date is treated as if there were none.
  const saved = onlineHoursToday?.date === today ? onlineHoursToday : null;
  const savedMode = saved?.closed ? 'closed' : 'custom';
  // A saved closure isn't used for `todayRow`; it takes the weekday's usual times, so a change to
  // custom has something to begin with.
  return {
    enabled: onlineHours !== null,
    rows,
    allRow: { ...rows.mon },
    todayMode: saved ? savedMode : 'weekly',
    todayRow: saved && !saved.closed ? rowFromDay(saved) : customRowOf(rows[isoDateWeekday(today)]),
    todayDate: today,
  };
}

// What was chosen for a day that is over means nothing any more.
export const todayModeOf = ({ todayMode, todayDate }: HoursDraft, today: string): TodayMode =>
  todayDate === today ? todayMode : 'weekly';

export function pickTodayMode(draft: HoursDraft, todayMode: TodayMode, today: string): HoursDraft {
  // On the same day the row is kept, so typed times survive a switch to closed and back.
  if (draft.todayDate === today) return { ...draft, todayMode };
  return { ...draft, todayMode, todayDate: today, todayRow: customRowOf(draft.rows[isoDateWeekday(today)]) };
}

function todayHours(mode: TodayMode, row: DayRow, date: string): TodayHours | null {
  if (mode === 'weekly') return null;
  // A closed day is stored with its times, as in the weekly hours.
  return { date, ...dayFromRow(mode === 'closed' ? { ...row, mode: 'closed' } : row) };
}

export function hoursPatch(draft: HoursDraft, today: string): PatchResult {
  // Comes before the checks, so wrong rows can't block switching the hours off.
  if (!draft.enabled) return { ok: true, patch: { onlineHours: null, onlineHoursToday: null } };
  const todayMode = todayModeOf(draft, today);
  // Today's row counts only when custom; equal times left in it under another mode are no error.
  const checked = [...Object.values(draft.rows), ...(todayMode === 'custom' ? [draft.todayRow] : [])];
  if (checked.some(isRowWrong)) return { ok: false, error: 'whatsapp.admin.hours.errSame' };
  const onlineHours: WeekHours = weekOf((weekday) => dayFromRow(draft.rows[weekday]));
  return { ok: true, patch: { onlineHours, onlineHoursToday: todayHours(todayMode, draft.todayRow, today) } };
}

// The rules of one day: keep the object until the next.
export const hoursSpec = (today: string): DraftSpec<HoursDraft> => ({
  fromSettings: (settings) => hoursDraftFrom(settings, today),
  toPatch: (draft) => hoursPatch(draft, today),
  joins: {
    // Joined day by day: changing Monday here doesn't undo what another till did to Tuesday.
    // Within one day the times and flags stay together.
    onlineHours: (typed, before, theirs) =>
      weekOf((weekday) => joinWhole(typed[weekday], before[weekday], theirs[weekday])),
    onlineHoursToday: joinWhole,
  },
});
