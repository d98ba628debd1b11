/*
 * Runs the staff clock: who works here, their wages and PINs, and clocking in and out. The routes
 * that clock somebody and the practice history at the end all go through punch, which refuses a
 * second open entry for the same person. Wages, PINs, wrong tries and entries sit in the shift
 * book of the restaurant. The routes for single entries are registered from here too and work on
 * the same book.
 */
import { newId } from '@shared/domain/ids/new-id';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import {
  type StaffClockAction,
  type StaffClockSource,
  type StaffShiftEntryDto,
  type StaffShiftMemberDto,
  staffClockActionInputSchema,
  staffClockPinInputSchema,
  staffClockPunchInputSchema,
  staffWageInputSchema,
} from '@shared/records/shifts/staff-shifts';
import { PRACTICE_TEAM } from '../core/accounts';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { shiftBook } from './shift-book';
import { openShiftEntries } from './shift-entries';

const WRONG_PINS_MAX = 5;

/**
 * Without at, the punch happens now; the practice history sets it to date punches back.
 */
type Punch = { staffUserId: string; action: StaffClockAction; source: StaffClockSource; at?: Date };

export function openStaffShifts(core: Core) {
  const { app, accounts, enter, enterAsOwner, evening } = core;
  type ById = { Params: { id: string } };

  const membersOf = (restaurant: Restaurant) =>
    accounts.accounts.filter(({ restaurantIds }) => restaurantIds.includes(restaurant.id));

  // An entry without an end is an open shift. The stored object is returned, so punch can close it
  // in place.
  const openEntry = (restaurant: Restaurant, staffUserId: string) =>
    shiftBook(restaurant).entries.find(
      (entry) => entry.staffUserId === staffUserId && entry.clockOutAt === null,
    );

  // Clocks somebody in or out. The person has to belong to this restaurant, or it is a 404;
  // clocking in twice, or out without being in, is a 409. Clocking in adds an entry, clocking out
  // completes the open one.
  function punch(
    restaurant: Restaurant,
    { staffUserId, action, source, at: now = new Date() }: Punch,
  ): StaffShiftEntryDto {
    const member = membersOf(restaurant).find(({ id }) => id === staffUserId);
    if (!member) throw new CloudError(404, 'staff_shifts.member_not_found');
    const open = openEntry(restaurant, staffUserId);
    if (action === 'out') {
      if (!open) throw new CloudError(409, 'staff_shifts.not_in');
      const minutes = Math.round((now.getTime() - Date.parse(open.clockInAt)) / 60_000);
      return Object.assign(open, { clockOutAt: now.toISOString(), minutes });
    }
    if (open) throw new CloudError(409, 'staff_shifts.already_in');
    // The day is set when the shift begins and clocking out leaves it alone, so a night shift
    // stays with its first day.
    const entry: StaffShiftEntryDto = {
      id: newId(),
      staffUserId,
      staffName: member.name,
      clockInAt: now.toISOString(),
      clockOutAt: null,
      source,
      note: null,
      autoClosed: false,
      editedByName: null,
      day: istanbulBusinessDate(now),
      minutes: 0,
    };
    shiftBook(restaurant).entries.push(entry);
    return entry;
  }

  // Returns nothing when the PIN is right and throws otherwise, so it has to run before punch.
  function checkPin(restaurant: Restaurant, staffUserId: string, typed: string) {
    const { pins, wrongPins } = shiftBook(restaurant);
    const pin = pins.get(staffUserId);
    const tries = wrongPins.get(staffUserId) ?? 0;
    if (pin === undefined) throw new CloudError(409, 'staff_shifts.pin_not_set');
    // This comes before the comparison, so once the limit is reached even the right PIN is
    // refused. The fifth wrong try in a row still answers 403, the sixth 429.
    if (tries >= WRONG_PINS_MAX) throw new CloudError(429, 'staff_shifts.too_many_attempts');
    // The count is written before the throw below, or a wrong try would not be counted. The right
    // PIN sets it back to 0.
    wrongPins.set(staffUserId, pin === typed ? 0 : tries + 1);
    if (pin !== typed) throw new CloudError(403, 'staff_shifts.pin_invalid');
  }

  // Wages are the owner's.
  function membersFor(restaurant: Restaurant, isOwner: boolean): StaffShiftMemberDto[] {
    const { pins, hourlyWagesKurus } = shiftBook(restaurant);
    return membersOf(restaurant).map(({ id, name, role }) => {
      const open = openEntry(restaurant, id);
      // A null wage can mean that none is set or that the asker may not see it. Of the PIN, only
      // its presence is told.
      return {
        id,
        name,
        role,
        hasClockPin: pins.has(id),
        hourlyWageKurus: isOwner ? (hourlyWagesKurus.get(id) ?? null) : null,
        open: open ? { entryId: open.id, clockInAt: open.clockInAt } : null,
      };
    });
  }

  // Reads the wage as the owner does, so only routes behind enterAsOwner may use it. It serves as
  // the check for an unknown id, and again after a write, because the member is built anew from
  // the book each time.
  function memberOf(restaurant: Restaurant, memberId: string): StaffShiftMemberDto {
    const member = membersFor(restaurant, true).find(({ id }) => id === memberId);
    if (!member) throw new CloudError(404, 'staff_shifts.member_not_found');
    return member;
  }

  app.get('/staff-shifts/members', async (request) => {
    const { restaurant, user } = enter(request);
    return membersFor(restaurant, user.role === 'OWNER');
  });

  app.patch<ById>('/staff-shifts/members/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { id } = memberOf(restaurant, request.params.id);
    const { hourlyWageKurus } = staffWageInputSchema.parse(request.body);
    const { hourlyWagesKurus } = shiftBook(restaurant);
    // null removes the wage; a field that was left out changes nothing.
    if (hourlyWageKurus === null) hourlyWagesKurus.delete(id);
    else if (hourlyWageKurus !== undefined) hourlyWagesKurus.set(id, hourlyWageKurus);
    return memberOf(restaurant, id);
  });

  app.post('/staff-shifts/punch', async (request) => {
    const { restaurant } = enter(request);
    const { staffUserId, action, pin } = staffClockPunchInputSchema.parse(request.body);
    checkPin(restaurant, staffUserId, pin);
    return punch(restaurant, { staffUserId, action, source: 'DESKTOP' });
  });

  // The owner does it for somebody who forgot.
  app.post<ById>('/staff-shifts/members/:id/clock', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { action } = staffClockActionInputSchema.parse(request.body);
    // No PIN is asked here, and MANUAL tells this punch from one at the desk. punch itself refuses
    // an id that is not a member.
    return punch(restaurant, { staffUserId: request.params.id, action, source: 'MANUAL' });
  });

  app.put<ById>('/staff-shifts/members/:id/pin', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { id } = memberOf(restaurant, request.params.id);
    shiftBook(restaurant).pins.set(id, staffClockPinInputSchema.parse(request.body).pin);
    return memberOf(restaurant, id);
  });

  app.delete<ById>('/staff-shifts/members/:id/pin', async (request) => {
    const { restaurant } = enterAsOwner(request);
    // Deleting a PIN that does not exist does nothing, so the member is looked up only once, for
    // the answer.
    shiftBook(restaurant).pins.delete(request.params.id);
    return memberOf(restaurant, request.params.id);
  });

  openShiftEntries(core);

  // Fills the book with six past days and two shifts still running. The order matters: punch
  // throws unless each in is followed by its out before the same person's next in, so the loop
  // goes from the oldest day to the newest.
  evening.begins((restaurant) => {
    const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000);
    const [cashier, waiter] = PRACTICE_TEAM;
    for (const hours of [144, 120, 96, 72, 48, 24]) {
      for (const { id: staffUserId } of PRACTICE_TEAM) {
        // For 24 this is in 29.2 hours ago and out 21 hours ago, a shift of 8.2 hours or 492
        // minutes.
        punch(restaurant, { staffUserId, action: 'in', source: 'DESKTOP', at: hoursAgo(hours + 5.2) });
        punch(restaurant, { staffUserId, action: 'out', source: 'DESKTOP', at: hoursAgo(hours - 3) });
      }
    }
    punch(restaurant, { staffUserId: cashier.id, action: 'in', source: 'DESKTOP', at: hoursAgo(5.2) });
    punch(restaurant, { staffUserId: waiter.id, action: 'in', source: 'DESKTOP', at: hoursAgo(2.1) });
  });
}
