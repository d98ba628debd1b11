/*
 * Runs the whole day-close screen against a small cloud kept in memory, mostly to see what happens
 * when answers get lost or another till changes the day meanwhile. open() builds that cloud,
 * renders the screen and returns handles to both. A test then changes `today` directly, as another
 * till would, or sets `line` to lose answers, presses buttons by their Turkish names, and checks
 * both the stored day and the toasts collected in `told`. The counts that staff type live in the
 * shared store dayCounts, which is reset after each test.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import type { ServerResult } from '@shared/device/server-result';
import type { DayCloseDto, DayCloseInput } from '@shared/records/accounting/day-close';
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DayCloseTab } from './day-close-tab';
import { dayCounts } from './day-counts';

beforeEach(() => {
  // Only Date is faked, so that real timeouts keep running for waitFor and for the screen. 20:00
  // UTC is 23:00 in Turkey, still the evening of the 22nd.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-12-22T20:00:00.000Z') });
});
afterEach(() => {
  // The screen is taken down first, so that resetting the store doesn't render it once more.
  cleanup();
  // The store outlives the screen. Without this, a count typed in one test would stand in the
  // field of the next.
  dayCounts.setState(dayCounts.getInitialState());
  vi.useRealTimers();
});

const TODAY = '2026-12-22';
const TOMORROW = '2026-12-23';
const EMRE = '019b3f60-5a00-7a10-8c00-0000000000d1';
const owner = { id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' } as const;

/**
 * The till balances at the morning cash plus the shop's cash: for today 50,000 + 40,000 = 90,000
 * kuruş, which is why so many tests type 900. Emre's 30,000 is cash that he still has to hand
 * over.
 */
const aDay = (businessDate: string, previousCashKurus: number): DayCloseDto => ({
  businessDate,
  expected: {
    revenueKurus: 70_000,
    otherKurus: 0,
    cashExpenseKurus: 0,
    shop: { cashKurus: 40_000, cardKurus: 0 },
    couriers: [{ courierId: EMRE, name: 'Emre', cashKurus: 30_000, cardKurus: 0, orderCount: 2 }],
  },
  opening: null,
  saved: null,
  handovers: [],
  previousCashKurus,
  log: [],
});

/**
 * Status 0 with no body: no answer came, which leaves open whether the request was carried out.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };

// A cloud that keeps the day, and what this screen has told its staff.
async function open({ isOwner = true } = {}) {
  // Each day has a different cash amount from the day before, so the morning field alone tells
  // which day is on screen: 500,00 for today, 111,00 for the 21st and 222,00 for the 23rd.
  const days = {
    [TODAY]: aDay(TODAY, 50_000),
    '2026-12-21': aDay('2026-12-21', 11_100),
    [TOMORROW]: aDay(TOMORROW, 22_200),
  };
  // The routes and the tests change this same object, so a test can play another till by writing
  // to it.
  const today = days[TODAY]!;
  // `before` is what another till does while cash is on its way to the cloud.
  const line = { losesAnswers: false, isDown: false, before: () => {} };
  const told: string[] = [];
  // While the line is down, reads fail as well.
  const answer = (body: object): ServerResult => (line.isDown ? LOST : { ok: true, status: 200, body });
  // Called after a write has been stored, so with `losesAnswers` the change is in the cloud and
  // only the news of it is missing. The copy keeps later changes to `today` from reaching what the
  // screen has already read.
  const changed = () => (line.losesAnswers ? LOST : answer(structuredClone(today)));

  function close({ note = null, couriers, ...counted }: DayCloseInput, closedByName = 'Deniz') {
    // The faked clock stands still, so two closes would get the same time. Adding the number of
    // toasts so far sets a later close apart by a millisecond, by which a test can tell whether
    // the day was stored again.
    const closedAt = new Date(Date.now() + told.length).toISOString();
    const stored = couriers.map((each) => ({ ...each, cashKurus: 0 }));
    const { openingCashKurus, cashKurus, cardKurus } = counted;
    const figures = { openingCashKurus, cashKurus, cardKurus, couriers: stored, note };
    // The difference is stored as zero and isn't worked out, so tests should read it from the
    // screen and not from here.
    today.saved = { ...figures, differenceKurus: 0, closedAt, closedByName };
  }

  fakeBridge({
    'session:get': () => owner,
    'api:request': cloud({
      [`GET /day-close?date=${TODAY}`]: () => answer(structuredClone(today)),
      'GET /day-close?date=2026-12-21': () => answer(days['2026-12-21']!),
      [`GET /day-close?date=${TOMORROW}`]: () => answer(days[TOMORROW]!),
      'GET /day-close/history?month=2026-12': () => answer([{ businessDate: TODAY }]),
      'PUT /day-close/opening': (body) => {
        const { openingCashKurus } = body as { openingCashKurus: number };
        const countedAt = new Date().toISOString();
        today.opening = { cashKurus: openingCashKurus, countedAt, countedByName: 'Deniz' };
        return changed();
      },
      'PUT /day-close': (body) => {
        close(body as DayCloseInput);
        // The line goes down together with the lost answer. Otherwise the screen could read the
        // day straight away and find its close there.
        if (line.losesAnswers) line.isDown = true;
        return changed();
      },
      'POST /day-close/handovers': (body) => {
        // Runs when the request has already left the screen but its row isn't stored yet, which is
        // the gap in which two tills miss each other.
        line.before();
        const { courierId, amountKurus } = body as { courierId: string; amountKurus: number };
        // Numbered by how many there are: the first is h0, and the second h1, the only one that
        // the DELETE route below knows.
        const id = `h${today.handovers.length}`;
        const createdAt = new Date().toISOString();
        today.handovers.push({ id, courierId, amountKurus, note: null, receivedByName: null, createdAt });
        if (line.losesAnswers) line.isDown = true;
        return changed();
      },
      'DELETE /day-close/handovers/h1': () => {
        today.handovers = today.handovers.filter(({ id }) => id !== 'h1');
        return changed();
      },
    }),
  });
  function Screen({ todayDate }: { todayDate: string }) {
    const presses = usePress();
    const { toast } = presses;
    useEffect(() => {
      // Collects the toasts in their order, so a test can check a message even after it has been
      // replaced.
      if (toast) told.push(toast.message);
    }, [toast]);
    return (
      <>
        <div id={TOP_BAR_SLOT_ID.actions} />
        <DayCloseTab todayDate={todayDate} isOwner={isOwner} presses={presses} />
      </>
    );
  }
  // The asynchronous act lets the first reads finish before a test looks at the screen.
  const { rerender } = await act(async () => render(<Screen todayDate={TODAY} />));
  // Staff take a call, or look at the expenses.
  async function comeBack(todayDate = TODAY) {
    cleanup();
    // The closed screen forgets what it has read.
    await new Promise((resolve) => setTimeout(resolve));
    await act(async () => render(<Screen todayDate={todayDate} />));
  }
  // Until the new figures have been on screen for a moment.
  const isRefused = () => waitFor(() => expect(told.at(-1)).toMatch(/^Rakamlar bu arada değişti/));
  return {
    today,
    line,
    told,
    isRefused,
    close,
    comeBack,
    // Gives the mounted screen another day for today, as at midnight. In contrast to comeBack,
    // nothing is taken down, so the day it shows and its state are kept.
    goOn: (todayDate: string) => act(async () => rerender(<Screen todayDate={todayDate} />)),
  };
}

type Till = Awaited<ReturnType<typeof open>>;

/**
 * Finds the button by its full name and throws if there is none or more than one, so a press also
 * proves that the button is there. Waiting in act lets the requests it starts be answered.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));
const difference = () => screen.getByText('Günün Farkı').parentElement?.querySelector('output')?.textContent;
const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name });

/**
 * Goes through the events of real typing, from focus to blur. Afterwards the field shows the
 * amount written out, so 880 reads as 880,00.
 */
function type(name: string, text: string) {
  fireEvent.focus(field(name));
  fireEvent.keyDown(field(name), { key: text[0] });
  fireEvent.change(field(name), { target: { value: text } });
  fireEvent.blur(field(name));
}

/**
 * 09:00 in Turkey, a plausible hour for the morning count.
 */
const countedAt = '2026-12-22T06:00:00.000Z';

test("the evening's count outlives a refresh and another day, and closes with the newest morning count", async () => {
  const { today, told } = await open();
  type('Kasadaki nakit', '880');
  type('Kasa POS toplamı', '0');
  // Another till counts the morning cash. Yenile has to bring that 480,00 on screen without
  // touching the 880 that was typed here.
  today.opening = { cashKurus: 48_000, countedAt, countedByName: 'Ece' };
  await press('Yenile');
  expect(field('Kasadaki nakit').value).toBe('880,00');
  expect(field('Sabah kasada sayılan').value).toBe('480,00');

  await press('Önceki');
  expect(field('Sabah kasada sayılan').value).toBe('111,00');
  expect(field('Kasadaki nakit').value).toBe('');
  await press('Sonraki');

  // Nobody presses Yenile after this one, so 47,000 in the saved day shows that closing takes up
  // the newest morning count by itself.
  today.opening = { cashKurus: 47_000, countedAt, countedByName: 'Ece' };
  await press('Günü Kapat');
  expect(today.saved).toMatchObject({ openingCashKurus: 47_000, cashKurus: 88_000, cardKurus: 0 });
  expect(told).toEqual(['Gün sonu kaydedildi']);
});

test('whoever comes back to the screen closes today, and finds the count of each day there', async () => {
  const { comeBack } = await open();
  // Leaves yesterday on screen. Coming back has to show 500,00, the morning of today, and not
  // 111,00.
  await press('Önceki');
  await comeBack();
  expect(field('Sabah kasada sayılan').value).toBe('500,00');
  type('Kasadaki nakit', '880');
  await comeBack();
  expect(field('Kasadaki nakit').value).toBe('880,00');

  // The next morning, 10:00 in Turkey. The new day starts with an empty field, while the count of
  // the 22nd is still found by going back.
  vi.setSystemTime('2026-12-23T07:00:00.000Z');
  await comeBack(TOMORROW);
  expect(screen.getByText('23 Aralık 2026')).toBeTruthy();
  expect(field('Kasadaki nakit').value).toBe('');
  await press('Önceki');
  expect(field('Kasadaki nakit').value).toBe('880,00');
});

test("after midnight staff go on with the evening's count", async () => {
  const { goOn } = await open();
  type('Kasadaki nakit', '880');
  // The screen stays on the 22nd although today has become the 23rd, so that the count isn't cut
  // off at midnight.
  await goOn(TOMORROW);
  expect(field('Kasadaki nakit').value).toBe('880,00');
});

test("a day that hasn't begun yet by the newest settings is not closed", async () => {
  const { goOn } = await open();
  // The other direction: today moves back to the 21st while the 22nd is shown. The screen has to
  // follow, as 111,00 tells.
  await goOn('2026-12-21');
  expect(field('Sabah kasada sayılan').value).toBe('111,00');
});

test('after midnight staff can also write the day of the calendar', async () => {
  // 01:30 on the 23rd in Turkey, while the screen is still given the 22nd as today. Both days are
  // open to staff, the 23rd is the last that can be reached, and the 21st is refused.
  vi.setSystemTime('2026-12-22T22:30:00.000Z');
  await open({ isOwner: false });
  // Whether the count is locked and whether the notice that says who may change it is there. The
  // two have to go together.
  const isRefused = () => [field('Kasadaki nakit').disabled, screen.queryByText(/yalnızca/) !== null];
  expect([field('Sabah kasada sayılan').value, ...isRefused()]).toEqual(['500,00', false, false]);
  await press('Sonraki');
  expect([field('Sabah kasada sayılan').value, ...isRefused()]).toEqual(['222,00', false, false]);
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Sonraki' }).disabled).toBe(true);
  await press('Önceki');
  await press('Önceki');
  expect(isRefused()).toEqual([true, true]);
});

test('rows of the log and of the closed days that can not be read keep nobody from the day', async () => {
  const { today, told } = await open();
  // A row with nothing but an id, as the history route also returns one with nothing but a date.
  // Neither may cause a toast or an alert.
  today.log.push({ id: 'l1' } as never);
  await press('Yenile');
  expect([told, screen.queryByRole('alert')]).toEqual([[], null]);
});

test.each([
  { who: 'comes back to the screen', look: ({ comeBack }: Till) => comeBack() },
  { who: 'reads the day again', look: () => press('Yenile') },
  {
    who: 'comes back to the day',
    // Stepping away and back has to read the day again, not just show what was read before.
    async look() {
      await press('Önceki');
      await press('Sonraki');
    },
  },
])('whoever $who sees how another till has closed it, and corrects that', async ({ look }) => {
  const till = await open();
  type('Kasadaki nakit', '880');
  const others = { businessDate: TODAY, openingCashKurus: 50_000, cashKurus: 90_000, cardKurus: 0 };
  // The other till closes with 900 while 880 is typed here. The stored close wins over the unsent
  // count, and 500 + 400 makes the difference zero.
  till.close({ ...others, couriers: [] }, 'Ece');
  await look(till);
  expect(field('Kasadaki nakit').value).toBe('900,00');
  expect(difference()).toBe('₺0,00');
  // Typed after the other close was seen, so it is a correction and has to outlast the same look
  // that replaced the 880.
  type('Kasadaki nakit', '905');
  await look(till);
  expect(field('Kasadaki nakit').value).toBe('905,00');
});

test('the count is compared with what was sold until then', async () => {
  const { today } = await open();
  // Changed behind the screen's back. 1,100 fits only 500 + 600; compared with the former 400 it
  // would be 200 too much, so typing a count must fetch the new sales.
  today.expected.shop.cashKurus = 60_000;
  await act(async () => type('Kasadaki nakit', '1100'));
  expect(screen.getByText('Kasa tuttu', { selector: 'span' })).toBeTruthy();
});

test("another till's morning count is seen before it is replaced", async () => {
  const { today, isRefused } = await open();
  today.opening = { cashKurus: 48_000, countedAt, countedByName: 'Ece' };
  // This till hasn't seen the other count yet, so the first press stores nothing and only brings
  // the 480,00 on screen.
  await press('Kaydet');
  await isRefused();
  expect(today.opening.cashKurus).toBe(48_000);
  expect(field('Sabah kasada sayılan').value).toBe('480,00');

  // Now that the other count has been seen, the button is called Güncelle, and the line with Ece's
  // name keeps showing what is being replaced.
  type('Sabah kasada sayılan', '490');
  expect(screen.getByText(/Ece · ₺480,00$/)).toBeTruthy();
  await press('Güncelle');
  expect(today.opening.cashKurus).toBe(49_000);
});

test('a day that another till has closed meanwhile is not overwritten without asking', async () => {
  const { today, told, close } = await open();
  type('Kasadaki nakit', '900');
  type('Kasa POS toplamı', '0');
  const others = { businessDate: TODAY, openingCashKurus: 50_000, cashKurus: 89_000, cardKurus: 0 };
  close({ ...others, couriers: [] }, 'Ece');
  await press('Günü Kapat');
  // Ece's close is still stored and no toast has appeared: the screen asks first, in a dialog that
  // names her. Only the button in it overwrites the day.
  expect(today.saved?.cashKurus).toBe(89_000);
  expect(told).toEqual([]);
  const question = screen.getByRole('dialog', { name: /Ece/ });
  await act(async () => fireEvent.click(within(question).getByRole('button', { name: 'Gün Sonunu Düzelt' })));
  expect(today.saved).toMatchObject({ cashKurus: 90_000, closedByName: 'Deniz' });
});

test("a close whose answer was lost isn't taken for another till's", async () => {
  const { today, line, told } = await open();
  type('Kasadaki nakit', '900');
  type('Kasa POS toplamı', '0');
  // The day does get closed in the cloud, but the screen hears nothing of it and can't read it
  // either. The typed count has to stay.
  line.losesAnswers = true;
  await press('Günü Kapat');
  expect(told).toEqual([expect.stringContaining('Sunucuya ulaşılamadı')]);
  expect(field('Kasadaki nakit').value).toBe('900,00');
  Object.assign(line, { losesAnswers: false, isDown: false });
  const { closedAt } = today.saved!;
  await press('Günü Kapat');
  expect(told.at(-1)).toBe('Gün sonu kaydedildi');
  expect(screen.queryByRole('dialog')).toBeNull();
  // An unchanged time means that the second press found its own close and didn't store another. A
  // second one would be a millisecond later.
  expect(today.saved?.closedAt).toBe(closedAt);
});

test('a count that can not be read is told where the day waits for it', async () => {
  await open();
  type('Kasadaki nakit', '34.823');
  type('Kasa POS toplamı', '0');
  expect((await screen.findByRole('alert')).textContent).toMatch(/^Okunamadı/);
  // The alert already says why the day can't be closed, so the usual hint about what is needed for
  // saving has to stay away.
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Günü Kapat' }).disabled).toBe(true);
  expect(screen.queryByText(/^Kaydetmek için/)).toBeNull();
});

test("a difference that nobody has seen isn't booked", async () => {
  const { today, isRefused } = await open();
  type('Kasadaki nakit', '900');
  type('Kasa POS toplamı', '0');
  expect(difference()).toBe('₺0,00');
  // The shop now expects 67,200, so the till should hold 117,200 and the 90,000 counted are 27,200
  // short. The screen still says zero when the button is pressed.
  today.expected.shop.cashKurus += 27_200;
  // Timeouts are faked too now, so no time passes between the two presses and the second counts as
  // part of a double click.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout'], now: Date.now() });
  await press('Günü Kapat');
  // The second click of the same hand.
  await press('Günü Kapat');
  await act(() => vi.advanceTimersByTimeAsync(500));
  // Timeouts are real again, since waitFor in isRefused needs them to go on asking.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() });
  await isRefused();
  // Neither click has booked anything. Once −₺272,00 has been on screen, the same button saves.
  expect(today.saved).toBeNull();
  expect(difference()).toBe('−₺272,00');
  await press('Günü Kapat');
  expect(today.saved).toMatchObject({ cashKurus: 90_000 });
});

test.each([
  { what: 'all of it', typed: null, amount: '₺300,00', left: '₺0,00' },
  { what: 'a part', typed: '200', amount: '₺200,00', left: '₺100,00' },
])('cash whose answer was lost is not taken in twice: $what', async ({ typed, amount, left }) => {
  const { today, line, told, isRefused } = await open();
  await press('Emre — nakit teslim al');
  if (typed) type('Teslim alınacak tutar', typed);
  // The handover is stored, its answer is lost and the line goes down. The cloud holds one row
  // from here on, and no later press may add another.
  line.losesAnswers = true;
  await press(`${amount} teslim al`);
  expect(told).toEqual([expect.stringContaining('Sunucuya ulaşılamadı')]);
  // Still offline: nothing may be sent before the day was read.
  await press(`${amount} teslim al`);
  Object.assign(line, { losesAnswers: false, isDown: false });
  await press(`${amount} teslim al`);
  await isRefused();
  expect(within(screen.getByRole('dialog')).getByText(left)).toBeTruthy();
  // With a part, 10,000 of the 30,000 is still open, so the same amount could be meant once more.
  // The next press reports success and closes the dialog, yet the single row below shows that the
  // first handover was recognised and none was added.
  if (typed) {
    await press(`${amount} teslim al`);
    expect(told.at(-1)).toBe(`${amount} teslim alındı`);
    expect(screen.queryByRole('dialog')).toBeNull();
  }
  expect(today.handovers).toHaveLength(1);
});

test('a second handover just like one whose answer was lost is taken in, too', async () => {
  const { today, line } = await open();
  await press('Emre — nakit teslim al');
  type('Teslim alınacak tutar', '100');
  line.losesAnswers = true;
  await press('₺100,00 teslim al');
  Object.assign(line, { losesAnswers: false, isDown: false });
  // Closing the dialog ends the attempt whose answer was lost. The same amount typed in a new
  // dialog is a new handover, and 100 + 100 still fits into Emre's 300.
  await press('Kapat');
  await press('Emre — nakit teslim al');
  type('Teslim alınacak tutar', '100');
  await press('₺100,00 teslim al');
  expect(today.handovers).toHaveLength(2);
});

test('cash that another till has taken in meanwhile is not offered again', async () => {
  const { today, isRefused } = await open();
  const earlier = { id: 'h0', courierId: EMRE, amountKurus: 20_000, note: null, receivedByName: 'Ece' };
  today.handovers.push({ ...earlier, createdAt: countedAt });
  await press('Emre — nakit teslim al');
  expect(document.activeElement).toBe(field('Teslim alınacak tutar'));
  // With 20,000 taken in, the dialog offers 10,000. These 4,000 arrive after it was opened, so the
  // press is refused and the offer sinks to 6,000; the three then add up to exactly 30,000.
  today.handovers.push({ ...earlier, id: 'h1', amountKurus: 4_000, createdAt: countedAt });
  await press('₺100,00 teslim al');
  await isRefused();
  await press('₺60,00 teslim al');
  expect(today.handovers.map(({ amountKurus }) => amountKurus)).toEqual([20_000, 4_000, 6_000]);
});

test('cash that two tills take in in the same moment is told, and can be given back', async () => {
  const { today, line, told } = await open();
  await press('Emre — nakit teslim al');
  const handover = { id: 'h0', courierId: EMRE, amountKurus: 30_000, note: null, receivedByName: 'Ece' };
  const elsewhere = { ...handover, createdAt: countedAt };
  // Puts Ece's row in just ahead of this till's own, too late for the check before sending. The
  // cloud then holds 60,000 for the 30,000 that Emre had.
  line.before = () => void today.handovers.push(elsewhere);
  await press('₺300,00 teslim al');
  expect(today.handovers).toHaveLength(2);
  expect(screen.getByRole('dialog', { name: '₺300,00 teslim alındı' }).textContent).toContain('(Ece)');
  // Real time passes here, since this test fakes only Date.
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  await press('Teslimi geri al');
  // Only this till's own handover, h1, is taken back. Ece's stays as it was.
  expect(today.handovers).toEqual([elsewhere]);
  expect(told).toEqual(['Teslim geri alındı']);
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('a part of the cash is taken in although the courier has brought another order since', async () => {
  const { today, told } = await open();
  await press('Emre — nakit teslim al');
  type('Teslim alınacak tutar', '100');
  // Emre now owes 50,000 instead of 30,000. The 10,000 was typed by hand and still fits, so it
  // goes through; an offer of the whole amount would have changed.
  today.expected.couriers[0]!.cashKurus += 20_000;
  await press('₺100,00 teslim al');
  expect(told).toEqual(['₺100,00 teslim alındı']);
});

test('Enter in the amount books nothing', async () => {
  await open();
  await press('Emre — nakit teslim al');
  // fireEvent returns false when a handler has prevented the default, which is what keeps Enter
  // from setting off anything here.
  expect(fireEvent.keyDown(field('Teslim alınacak tutar'), { key: 'Enter' })).toBe(false);
});

test('a day that can not be read shows neither the former figures nor a button to save', async () => {
  const { line } = await open();
  line.isDown = true;
  await press('Önceki');
  expect(screen.getByRole('alert').textContent).toContain('Sunucuya ulaşılamadı');
  // The lira sign stands for any amount, so this also catches figures of the day shown before.
  expect(screen.queryByText(/₺|Günü Kapat/)).toBeNull();
});

test('staff look at a past day, and change nothing of it', async () => {
  await open({ isOwner: false });
  await press('Önceki');
  for (const name of ['Sabah kasada sayılan', 'Kasadaki nakit', 'Kasa POS toplamı', 'Not']) {
    // The name is passed along so that a failure says which field was open.
    expect(field(name).disabled, name).toBe(true);
  }
  expect(screen.queryByRole('button', { name: 'Kaydet' })).toBeNull();
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Günü Kapat' }).disabled).toBe(true);
  await press('Emre — nakit teslim al');
  // The dialog still opens, so that staff can look at the handovers, but it has no field for an
  // amount.
  expect(within(screen.getByRole('dialog')).queryByRole('textbox')).toBeNull();
});
