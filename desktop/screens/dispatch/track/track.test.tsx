/*
 * Renders the whole page over a faked cloud, with the map replaced by a stub that keeps the
 * picture it was given. One test plays a day through and then changes to another; the others check
 * what is said when there is nothing to show. Fake timers drive both the answers and the playback,
 * so a test moves time by hand.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { UNCONFIGURED } from '@screens/maps/maps-config';
import type { CourierTrack } from '@shared/records/couriers/courier-tracks';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import Track from './track';
import type { TrackPicture } from './use-track-drawing';

/**
 * Overwritten at each render of the stub, so an expectation reads the newest picture.
 */
let picture: TrackPicture;
vi.mock('./track-map', () => ({
  TrackMap: (props: { picture: TrackPicture }) => {
    picture = props.picture;
    return null;
  },
}));

beforeEach(() => {
  // Half past midnight on the 23rd in Istanbul, while it is still the 22nd in UTC. The page
  // therefore has to ask for the 23rd first.
  vi.useFakeTimers({ now: new Date('2026-12-22T21:30:00.000Z') });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const id = (end: string) => `019b3f60-5a00-7a10-8c00-0000000000${end}`;
const courier = { id: id('b1'), name: 'ilker Sezer', phone: '', active: true };
const at = (time: string) => `2026-12-22T${time}:00.000Z`;
const ms = (time: string) => Date.parse(at(time));

/**
 * The fixes lie 0.01° of latitude apart, about 1.1 km, which makes the 2,2 km expected below. The
 * second delivery has no pick-up time.
 */
const track = (changes: Partial<CourierTrack> = {}): CourierTrack => ({
  courierId: courier.id,
  date: '2026-12-23',
  points: ['12:00', '12:10', '12:20'].map((time, index) => ({ lat: 41 + index / 100, lng: 29, t: at(time) })),
  deliveries: [
    {
      orderId: id('01'),
      dailyNumber: 7,
      lat: 41.01,
      lng: 29,
      deliveredAt: at('12:10'),
      pickedUpAt: at('12:00'),
    },
    { orderId: id('02'), dailyNumber: 8, lat: 41.02, lng: 29, deliveredAt: at('12:18') },
  ],
  truncated: false,
  ...changes,
});

const pathOf = (date: string) => `GET /dispatch/couriers/${courier.id}/track?date=${date}`;

/**
 * The given answers are spread last, so a test can replace the list of couriers too. A map
 * configuration with a shop is there by default.
 */
async function open(answers: Parameters<typeof cloud>[0]) {
  const config = { ...UNCONFIGURED, shop: { lat: 41, lng: 29 } };
  fakeBridge({
    'api:request': cloud({ 'GET /dispatch/couriers': [courier], 'GET /maps/config': config, ...answers }),
  });
  render(<Track onSelectTab={() => {}} />);
  // Lets the faked answers arrive and render before anything is expected.
  await act(() => vi.advanceTimersByTimeAsync(1));
}

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
const play = (realMs: number) => act(() => vi.advanceTimersByTimeAsync(realMs));

test('a day is shown from its end and plays again from its start, until another is chosen', async () => {
  await open({ [pathOf('2026-12-23')]: track(), [pathOf('2026-12-22')]: track({ date: '2026-12-22' }) });
  expect(screen.getByText('2,2 km')).toBeDefined();
  expect(screen.getByText('15:00–15:20 · 20 dk')).toBeDefined();
  expect(picture).toMatchObject({ timeMs: ms('12:20'), doneCount: 2, courier: { initial: 'İ' } });

  press(/#7/);
  expect(picture).toMatchObject({ timeMs: ms('12:10'), doneCount: 1, selectedId: id('01') });
  // At 300× a real second is five minutes of the day, so from 12:10 it comes to 12:15 at most. The
  // last frame may fall a little short of the full second, hence a range and not one value.
  press('300×');
  press('Oynat');
  await play(1000);
  expect(picture.timeMs).toBeGreaterThan(ms('12:14'));
  expect(picture.timeMs).toBeLessThanOrEqual(ms('12:15'));
  // Two more seconds would lead to about 12:25, past the last fix, so the time has to stop at
  // 12:20.
  await play(2000);
  expect(picture.timeMs).toBe(ms('12:20'));
  // Pressed at the end, play begins again from 12:00 and is at 12:05 at most after a second.
  press('Oynat');
  await play(1000);
  expect(picture.timeMs).toBeLessThanOrEqual(ms('12:05'));

  // The day is changed while it plays. The new one has to stand at its end, with no delivery
  // chosen, even after another second.
  press(/^Önceki/);
  await play(1000);
  expect(picture).toMatchObject({ timeMs: ms('12:20'), selectedId: null });
  expect(screen.getByRole('button', { name: 'Oynat' })).toBeDefined();
});

test.each([
  {
    what: 'a failed list',
    answers: { 'GET /dispatch/couriers': () => ({ ok: false, status: 0, body: null }) },
    says: /internet|bağlan/i,
  },
  { what: 'no couriers', answers: { 'GET /dispatch/couriers': [] }, says: 'Kurye yok' },
  { what: 'a failed day', answers: {}, says: 'Rota yüklenemedi' },
  {
    what: 'a day without positions',
    answers: { [pathOf('2026-12-23')]: track({ points: [] }) },
    says: 'Bu gün için konum kaydı yok',
  },
])('$what is told as such', async ({ answers, says }) => {
  await open(answers as Parameters<typeof open>[0]);
  expect(screen.getByText(says)).toBeDefined();
});
