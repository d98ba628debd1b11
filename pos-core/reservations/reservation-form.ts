import { minuteToClock, toMinutes } from '@shared/domain/delivery/weekdays';
import {
  RESERVATION_DEFAULT_DURATION_MIN,
  type ReservationCreateInput,
  type ReservationDto,
  type ReservationPatchInput,
  reservationTimeLabel,
} from '@shared/domain/reservations/reservation';
import { digitsOf } from '@shared/domain/text/digits-of';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { istanbulClock, istanbulInstant } from '@shared/domain/time/istanbul';

// What staff fill in. Day and time are those on Istanbul's wall clock.
export type ReservationForm = {
  phone: string;
  name: string;
  date: string;
  // Empty while there is none.
  time: string;
  // Null while there is none.
  partySize: number | null;
  durationMinutes: number;
  areaId: string | null;
  tableId: string | null;
  note: string;
};

const DURATIONS = [60, 90, 120, 150, 180, 240];
const PHONE_DIGITS_MIN = 10;
const HALF_HOUR = 30;
const LAST_HALF_HOUR = 23 * 60 + 30;
const EVENING = '20:00';

// The next half hour; on any other day, the evening.
export function firstTime(day: string, today: string, now: Date): string {
  if (day !== today) return EVENING;
  const next = (Math.floor(istanbulClock(now).minutes / HALF_HOUR) + 1) * HALF_HOUR;
  return minuteToClock(Math.min(next, LAST_HALF_HOUR));
}

export const newReservationForm = (day: string, today: string, now: Date): ReservationForm => ({
  phone: '',
  name: '',
  date: day,
  time: firstTime(day, today, now),
  partySize: 2,
  durationMinutes: RESERVATION_DEFAULT_DURATION_MIN,
  areaId: null,
  tableId: null,
  note: '',
});

export const reservationForm = ({ startsAt, note, ...reservation }: ReservationDto): ReservationForm => ({
  phone: reservation.phone,
  name: reservation.name,
  date: istanbulClock(new Date(startsAt)).date,
  time: reservationTimeLabel(startsAt),
  partySize: reservation.partySize,
  durationMinutes: reservation.durationMinutes,
  areaId: reservation.areaId,
  tableId: reservation.tableId,
  note: note ?? '',
});

// A length that isn't among the usual ones stays where it is.
export const durationChoices = (minutes: number) =>
  [...new Set([...DURATIONS, minutes])].sort((a, b) => a - b);

// Null while something is missing.
export function reservationInput(form: ReservationForm): ReservationCreateInput | null {
  const { date, time, partySize, durationMinutes, areaId, tableId } = form;
  const [name, phone, note] = [form.name.trim(), form.phone.trim(), form.note.trim()];
  const phoneDigits = digitsOf(phone).length;
  if (!name || phoneDigits < PHONE_DIGITS_MIN || !date || !time || !partySize || partySize < 1) return null;
  const startsAt = istanbulInstant(date, toMinutes(time)).toISOString();
  return { name, phone, partySize, startsAt, durationMinutes, tableId, areaId, note: note || null };
}

type Sent = ReservationPatchInput;

const minuteOf = (instant: string) => Math.floor(Date.parse(instant) / 60_000);
const phoneOf = (typed: string) => normalizeTurkishPhone(typed).e164 ?? digitsOf(typed);

// The cloud writes phone numbers and instants in its own way.
const KEPT_AS: { [Field in keyof Sent]: (value: string) => unknown } = { startsAt: minuteOf, phone: phoneOf };

function keeps(reservation: ReservationDto, field: keyof Sent, sent: unknown): boolean {
  const keptAs = KEPT_AS[field] ?? String;
  return keptAs(String(reservation[field] ?? '')) === keptAs(String(sent ?? ''));
}

const entriesOf = (sent: Sent) => Object.entries(sent) as [keyof Sent, unknown][];

// Whether all that was sent stands there.
export const holds = (reservation: ReservationDto, sent: Sent) =>
  entriesOf(sent).every(([field, value]) => keeps(reservation, field, value));

// Only what staff have changed: another till may have changed the rest since. Null: nothing.
export function reservationChanges(
  before: ReservationDto,
  { tableId, areaId, ...fields }: ReservationCreateInput,
): ReservationPatchInput | null {
  const changed = entriesOf(fields).filter(([field, value]) => !keeps(before, field, value));
  // A place is one thing: a table stands in its area.
  const place = { tableId, areaId };
  const changes = { ...Object.fromEntries(changed), ...(!holds(before, place) && place) };
  return Object.keys(changes).length > 0 ? changes : null;
}
