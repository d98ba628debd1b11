/*
 * Drives the whole reports screen through a fake bridge and checks that figures, period, export
 * and print belong together. Report requests stay open until a test settles them with answer,
 * which lets it look at the screen while loading and deliver answers late or out of order. The
 * clock stands at a moment when the calendar day and the business day differ. Tests share the
 * waiting and asked records, which are emptied before each one.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import type { ZReport } from '@shared/records/reports/z-report';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import Reports from './reports';

const owner = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;

/**
 * All amounts are zero, so the order count is what tells two answers for the same day apart. Each
 * call builds a new object, which is why printed reports are compared by content with toEqual.
 */
const zReportOf = (businessDate: string, orderCount: number): ZReport => ({
  businessDate,
  startHour: 6,
  range: { from: businessDate, to: '2026-12-23', fromTime: '06:00', toTime: '06:00', basis: 'clock' },
  totals: {
    orderCount,
    grossKurus: 0,
    discountKurus: 0,
    surchargeKurus: 0,
    deliveryFeeKurus: 0,
    netKurus: 0,
    cashKurus: 0,
  },
  byChannel: [],
  byPayment: [],
  cancellations: { count: 0, totalKurus: 0 },
  couriers: [],
});

/**
 * Stands for a request that got no reply; answer sends it when its body is null.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
/**
 * Start hour 6 puts the faked time, half past five in Istanbul, before the start of the new
 * business day.
 */
const SETTINGS = restaurantSettingsDtoSchema.parse({ businessDayStartHour: 6 });
/**
 * Reassignable, and called anew for each settings request, so a test can let the settings fail
 * first and succeed later.
 */
let settings = (): ServerResult => ({ ok: true, status: 200, body: SETTINGS });

// Every report waits until the test answers it.
const waiting = new Map<string, (answer: ServerResult) => void>();
/**
 * Each report path in the order of asking. Unlike waiting, it keeps a path after its answer, so
 * tests can count requests.
 */
const asked: string[] = [];

async function answer(path: string, body: unknown) {
  // The screen may ask only after some renders, so wait for the path before settling it.
  await waitFor(() => expect([...waiting.keys()]).toContain(path));
  // Settling inside act lets React work through the state changes before the test goes on. The
  // entry is then removed, so that a later call for the same path waits for a new request instead
  // of finding the old one.
  await act(async () => {
    waiting.get(path)?.(body === null ? LOST : { ok: true, status: 200, body });
    waiting.delete(path);
  });
}

/**
 * Settings are answered at once, report paths stay pending, and other paths get a 404. The given
 * answers are spread last, so a test can replace a default handler or add one.
 */
function openReports(answers: Parameters<typeof fakeBridge>[0] = {}) {
  const service = fakeBridge({
    'session:get': () => owner,
    'api:request': async (_, path) => {
      if (path === '/restaurant/settings') return settings();
      if (!path.startsWith('/reports/')) return { ok: false, status: 404, body: null };
      asked.push(path);
      return new Promise<ServerResult>((resolve) => waiting.set(path, resolve));
    },
    ...answers,
  });
  render(<Reports />);
  return service;
}

const openTab = (name: string) => fireEvent.mouseDown(screen.getByRole('tab', { name }));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * The cast is needed because getByRole returns a plain HTMLElement, which has no disabled property
 * in its type.
 */
const isResting = (name: string) => (screen.getByRole('button', { name }) as HTMLButtonElement).disabled;
/**
 * Money follows from the count: 5 orders make 500 kuruş, which counted looks for as ₺5,00.
 */
const hours = (orderCount: number) => [{ hour: '12', orderCount, grandTotalKurus: orderCount * 100 }];
/**
 * Uses query and not get, so a missing bar gives null and tests can also assert that it is gone.
 */
const counted = (orderCount: number) => screen.queryByLabelText(`12 · ${orderCount} · ₺${orderCount},00`);

beforeEach(() => {
  waiting.clear();
  asked.length = 0;
  // 02:30 UTC is 05:30 in Istanbul: the calendar says the 23rd, but the business day of the 22nd
  // still runs. Only Date is faked; with faked timers as well, waitFor could not poll as usual.
  vi.useFakeTimers({ now: new Date('2026-12-23T02:30:00.000Z'), toFake: ['Date'] });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('no figure stands, or is saved, under a date that is not its own', async () => {
  openReports();
  openTab('Saatlik');
  await answer('/reports/hourly?from=2026-12-23&to=2026-12-23', hours(5));
  expect(counted(5)).not.toBeNull();
  expect(isResting('Dışa Aktar')).toBe(false);

  // While another day loads, the last one is dimmed and can't be saved.
  press('Önceki');
  expect(counted(5)?.closest('[aria-busy="true"]')).not.toBeNull();
  expect(isResting('Dışa Aktar')).toBe(true);
  // Goes on to the 21st while the request for the 22nd is still open; that one is answered last.
  press('Önceki');
  await answer('/reports/hourly?from=2026-12-21&to=2026-12-21', null);
  // After a failure the old figures must go, not merely stay dimmed, since they belong to the
  // 23rd.
  expect(counted(5)).toBeNull();
  expect(screen.getByRole('alert').textContent).toBe('Genel özet servisi şu an yanıt vermiyor');

  // An answer that comes when nobody waits for it any more changes nothing.
  await answer('/reports/hourly?from=2026-12-22&to=2026-12-22', hours(7));
  expect(counted(7)).toBeNull();
});

test('hours that were picked stand in the head and in the file, and closed ones ask for nothing', async () => {
  const service = openReports({ 'reports:export': () => ({ saved: true }) });
  openTab('Platform Raporları');
  press('Özel');
  press('Özel tarih ve saat aralığı');
  const pickHour = (field: string, hour: string) =>
    fireEvent.change(screen.getByLabelText(`${field} · Saat`), { target: { value: hour } });
  // Only the start is picked. The head fills in 23:59 as the end, while the address below carries
  // fromTime alone.
  pickHour('Başlangıç saati', '18');
  expect(screen.getByText(/18:00–23:59 · saat bazlı/)).toBeDefined();
  const path = '/reports/channel-summary?from=2026-12-23&to=2026-12-23&fromTime=18:00&scope=platform';
  // The answer names days but no hours, so the head must drop the hours that were asked for.
  await answer(path, { range: { from: '2026-12-23', to: '2026-12-23' } });
  // The cloud has counted whole days.
  expect(screen.queryByText(/saat bazlı/)).toBeNull();

  press('Dışa Aktar');
  fireEvent.click(screen.getByRole('menuitem', { name: 'CSV' }));
  // The export repeats what was asked for, fromTime included, although the answer counted whole
  // days.
  const params = { from: '2026-12-23', to: '2026-12-23', fromTime: '18:00', scope: 'platform' };
  await waitFor(() =>
    expect(service.asked.at(-1)).toEqual({
      channel: 'reports:export',
      args: ['channel-summary', params, 'csv'],
    }),
  );

  // Remembered before the end is set to 17, which lies before the start at 18. The blocked range
  // must leave this count as it is.
  const count = asked.length;
  pickHour('Bitiş saati', '17');
  expect(screen.getByText('Aralık düzeltilene kadar rapor yenilenmedi')).toBeDefined();
  expect(isResting('Dışa Aktar')).toBe(true);
  expect(asked).toHaveLength(count);
});

test('the Z report is that of the business day, and only the day on screen can be printed', async () => {
  const printed: unknown[] = [];
  openReports({
    'print:z-report': (report) => {
      printed.push(report);
      // The screen takes null for a print that failed, hence the failure message expected below
      // even though the report reached this handler.
      return null;
    },
  });
  openTab('Z Raporu');
  // At half past five the day before hasn't ended yet.
  await answer('/reports/z-report?date=2026-12-22', zReportOf('2026-12-22', 41));
  expect(screen.getByText('22.12.2026 06:00 → 23.12.2026 06:00')).toBeDefined();
  // Another order has been closed since.
  press('Yazdır');
  // Printing asks for the same path again. The paper and the screen must both show the fresh 42,
  // not the 41 loaded before.
  await answer('/reports/z-report?date=2026-12-22', zReportOf('2026-12-22', 42));
  await screen.findByText('Z Raporu yazdırılamadı');
  expect(printed).toEqual([zReportOf('2026-12-22', 42)]);
  expect(screen.getByText('42')).toBeDefined();

  // No paper bears the time of now and the figures of before.
  press('Yazdır');
  await answer('/reports/z-report?date=2026-12-22', null);
  await screen.findByText(/^Sunucuya ulaşılamadı/);
  // Still the one from before: when the fresh request fails, nothing is passed to the printer.
  expect(printed).toHaveLength(1);

  // On another day both buttons rest until its own report has arrived.
  press('Önceki');
  expect(isResting('Yazdır')).toBe(true);
  expect(isResting('Dışa Aktar')).toBe(true);
  expect(screen.getByText('21.12.2026')).toBeDefined();
  await answer('/reports/z-report?date=2026-12-21', zReportOf('2026-12-21', 12));
  expect(isResting('Yazdır')).toBe(false);
});

test("no day's report is asked for before it is known which day goes on", async () => {
  const known = settings;
  // Without settings the start hour is unknown, and with it the business day to ask for.
  settings = () => LOST;
  const service = openReports();
  openTab('Z Raporu');
  expect((await screen.findByRole('alert')).textContent).toMatch(/^Sunucuya ulaşılamadı/);
  expect(isResting('Dışa Aktar')).toBe(true);
  settings = known;
  // The pushed feed status makes the screen try the settings again. They have to be restored
  // before this, or the second try would fail too.
  await act(async () => service.push('dispatch:feed-status', true));
  await answer('/reports/z-report?date=2026-12-22', zReportOf('2026-12-22', 41));
  // Comparing the whole list proves that there was one request, for the 22nd, and none for the
  // calendar day while the settings were missing.
  expect(asked.filter((path) => path.startsWith('/reports/z-report'))).toEqual([
    '/reports/z-report?date=2026-12-22',
  ]);
});
