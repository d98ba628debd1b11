/*
 * Checks the station rules on drafts, then drives the whole card against a fake cloud. openCard
 * renders the card and returns three handles: told collects the messages, sent lists the bodies
 * written, and line makes readings fail. Tests change the stations array or line after rendering
 * to play another till or a broken connection. Texts are looked up in Turkish, as the user sees
 * them.
 */
import '@screens/i18n/start';
import {
  emptyStationDraft,
  type StationDraft,
  stationDraftOf,
  stationInputOf,
} from '@core/kitchen/station-draft';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { KitchenStationDto } from '@shared/device/kitchen-stations';
import type { ServerResult } from '@shared/device/server-result';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { KitchenStationsCard } from './kitchen-stations-card';

/**
 * The ids of the menu's first two categories; the second is the one shown as Tatlı.
 */
const [grill, sweets] = aMenu().categories.map(({ id }) => id) as [string, string];

const aStation = (changes: Partial<KitchenStationDto> = {}): KitchenStationDto => ({
  id: 's1',
  name: 'Izgara',
  sortOrder: 0,
  printer: { transport: 'network', host: '192.168.1.60', port: 9100, queueName: '', cols: 48 },
  categoryIds: [grill],
  productIds: [],
  ...changes,
});

/**
 * Passes the check as it stands, so each case below is refused for the one field it changes.
 */
const aDraft = (changes: Partial<StationDraft>): StationDraft => ({
  ...emptyStationDraft(),
  name: 'Bar',
  host: '192.168.1.61',
  ...changes,
});

// The port cases fall under two different errors: 65536 is one above the highest port there is,
// while 8080 is a real port that is still not accepted for a printer.
test.each([
  { name: 'without a name', draft: { name: ' ' }, errorKey: 'kitchen.stationNameRequired' },
  { name: 'without a host', draft: { host: '' }, errorKey: 'kitchen.printerTargetRequired' },
  {
    name: 'without a queue',
    draft: { transport: 'bridge' as const },
    errorKey: 'kitchen.printerTargetRequired',
  },
  { name: 'without a port', draft: { port: '' }, errorKey: 'kitchen.portInvalid' },
  { name: 'with a port beyond all', draft: { port: '65536' }, errorKey: 'kitchen.portInvalid' },
  { name: "on a port that isn't a printer's", draft: { port: '8080' }, errorKey: 'kitchen.stationInvalid' },
  { name: 'outside the restaurant', draft: { host: '8.8.8.8' }, errorKey: 'kitchen.stationInvalid' },
])('a station $name is refused', ({ draft, errorKey }) => {
  expect(stationInputOf(aDraft(draft))).toEqual({ ok: false, errorKey });
});

test('only the chosen kind of printer is sent', () => {
  // The host and the port "abc" belong to the kind not chosen. They don't block the station, and
  // come out as an empty host and port 9100.
  const draft = aDraft({ name: ' Bar ', transport: 'bridge', queueName: 'XP-80C', port: 'abc' });
  expect(stationInputOf(draft)).toMatchObject({
    input: { name: 'Bar', printer: { transport: 'bridge', host: '', port: 9100, queueName: 'XP-80C' } },
  });
  // There and back again: a stored station made into a draft gives the same printer and
  // categories.
  expect(stationInputOf(stationDraftOf(aStation()))).toMatchObject({
    input: { name: 'Izgara', printer: aStation().printer, categoryIds: [grill] },
  });
});

/**
 * The default answer to adding, so a test that expects a station to be created has to bring its
 * own.
 */
const tooMany = (): ServerResult => ({
  ok: false,
  status: 409,
  body: { message: 'kitchen.too_many_stations' },
});

/**
 * The array is not copied: readings return whatever it holds at that moment, so a test can change
 * it after the card is open.
 */
function openCard(
  stations: KitchenStationDto[],
  { ownerOnly = false, add = tooMany, menu = aMenu as () => MenuSnapshot | null } = {},
) {
  const told: string[] = [];
  // Affects readings only. Writes are answered as usual even while it is down.
  const line = { isDown: false, status: 0 };
  const service = fakeBridge({
    'menu:get': menu,
    'api:request': cloud({
      'GET /kitchen/stations': () =>
        line.isDown
          ? { ok: false, status: line.status, body: null }
          : { ok: true, status: 200, body: { stations } },
      'POST /kitchen/stations': add,
      'PUT /kitchen/stations/s1': {},
    }),
  });
  render(
    <KitchenStationsCard
      ownerOnly={ownerOnly}
      onError={(message) => told.push(message)}
      onSaved={(message) => told.push(message)}
    />,
  );
  // Readings and deletions are left out, so an empty list means no station was written.
  const sent = () =>
    service.asked.flatMap(({ args: [method, , body] }) =>
      method === 'POST' || method === 'PUT' ? [body] : [],
    );
  return { told, sent, line };
}

/**
 * Waits until the button is there and enabled, since a click on a disabled one would do nothing
 * and the test would fail later, far from the cause.
 */
async function press(name: string) {
  const button = await screen.findByRole('button', { name });
  await waitFor(() => expect(button).toHaveProperty('disabled', false));
  fireEvent.click(button);
}

// Otherwise buttons of the last card would still be found by the next test.
afterEach(cleanup);

test('a station takes over a category that another one holds', async () => {
  const bar = aStation({ id: 's2', name: 'Bar', categoryIds: [sweets] });
  const { told, sent } = openCard([aStation(), bar]);
  await press('Izgara düzenle');
  await press('Tatlı · Bar');
  expect(screen.getByRole('button', { name: 'Tatlı' }).title).toContain('Şu an Bar istasyonunda');
  await press('Kaydet');
  await waitFor(() => expect(told).toEqual(['İstasyon kaydedildi']));
  // One write only: taking the category over sends the edited station and nothing for Bar.
  expect(sent()).toMatchObject([{ name: 'Izgara', categoryIds: [grill, sweets] }]);
});

test('a change leaves what another till has changed meanwhile, or waits until that can be read', async () => {
  const stations = [aStation()];
  const { told, sent, line } = openCard(stations);
  await press('Izgara düzenle');
  // Another till adds a category after the form was opened. The entry is replaced, not altered, so
  // the form keeps the older station to compare with.
  stations[0] = aStation({ categoryIds: [grill, sweets] });
  fireEvent.change(screen.getByLabelText('İstasyon adı'), { target: { value: 'Ocak' } });
  line.isDown = true;
  await press('Kaydet');
  await screen.findByRole('alert');
  // The reading before the write failed, so the write was never tried.
  expect(sent()).toEqual([]);
  line.isDown = false;
  await press('Kaydet');
  await waitFor(() => expect(told).toEqual(['İstasyon kaydedildi']));
  // The name comes from this form, the second category from the other till.
  expect(sent()).toMatchObject([{ name: 'Ocak', categoryIds: [grill, sweets] }]);
});

test.each([
  { name: 'a lost line', status: 0 },
  { name: 'a sign-in that has ended', status: 401 },
])('which stations there are is unknown after $name, and none is added', async ({ status }) => {
  const { line } = openCard([aStation()]);
  // Here the card must never get a list: after a successful reading the button would be enabled.
  Object.assign(line, { isDown: true, status });
  const add = await screen.findByRole('button', { name: 'İstasyon Ekle' });
  await screen.findByRole('alert');
  expect(add).toHaveProperty('disabled', true);
});

test('what a new station could take is unknown until the menu is read', async () => {
  openCard([aStation()], { menu: () => null });
  // The form opens without a menu, as only the stations have to be known.
  await press('İstasyon Ekle');
  expect(screen.getByText('Yükleniyor…')).toBeDefined();
});

test.each([403, 404])('the first station is added where the cloud answers %i for none', async (status) => {
  // Taken from the end: the first attempt gets no answer, the second is created.
  const answers = [
    () => ({ ok: true, status: 201, body: {} }),
    () => ({ ok: false, status: 0, body: null }),
  ] as (() => ServerResult)[];
  const { told, line } = openCard([], { add: () => answers.pop()!() });
  // Every reading fails with this status for the whole test, yet the card treats it as an empty
  // list and allows adding.
  Object.assign(line, { isDown: true, status });
  await screen.findByText(/^İstasyon yok/);
  await press('İstasyon Ekle');
  fireEvent.change(screen.getByLabelText('İstasyon adı'), { target: { value: 'Bar' } });
  fireEvent.change(screen.getByLabelText('Yazıcı IP Adresi'), { target: { value: '192.168.1.61' } });
  await press('Kaydet');
  // It was lost on its way: the cloud still has none.
  await screen.findByRole('alert');
  // The reading after the lost attempt found no such station, so this press may send it again.
  await press('Kaydet');
  await waitFor(() => expect(told).toEqual(['İstasyon eklendi']));
});

test('a refused station stays open with its reason', async () => {
  const { told, sent } = openCard([]);
  await press('İstasyon Ekle');
  await press('Kaydet');
  expect(screen.getByRole('alert').textContent).toBe('İstasyon adı gerekli');
  // The missing name was caught in the form, before any request.
  expect(sent()).toEqual([]);

  fireEvent.change(screen.getByLabelText('İstasyon adı'), { target: { value: 'Bar' } });
  fireEvent.change(screen.getByLabelText('Yazıcı IP Adresi'), { target: { value: '192.168.1.61' } });
  await press('Kaydet');
  // This time the request went out, and the reason in the cloud's 409 is what the form shows.
  await waitFor(() => expect(screen.getByRole('alert').textContent).toBe('En çok 20 istasyon açılabilir'));
  expect(told).toEqual([]);
});

test('a station whose answer got lost is not added a second time', async () => {
  const stations: KitchenStationDto[] = [];
  const { told, sent } = openCard(stations, {
    add: () => {
      // The cloud stores the station although its answer is lost. The next reading finds a Bar
      // whose id the form didn't know, which counts as the one just added.
      stations.push(aStation({ name: 'Bar' }));
      return { ok: false, status: 0, body: null };
    },
  });
  await press('İstasyon Ekle');
  fireEvent.change(screen.getByLabelText('İstasyon adı'), { target: { value: 'Bar' } });
  fireEvent.change(screen.getByLabelText('Yazıcı IP Adresi'), { target: { value: '192.168.1.61' } });
  await press('Kaydet');
  await waitFor(() => expect(told).toEqual(['İstasyon eklendi']));
  // Neither a second POST nor a PUT followed.
  expect(sent()).toHaveLength(1);
});

test('staff read the stations, only the owner changes them', async () => {
  openCard([aStation()], { ownerOnly: true });
  expect(await screen.findByText('192.168.1.60:9100 · 1 kategori · 0 ürün')).toBeDefined();
  // No button at all: adding, editing and deleting are absent, not merely disabled.
  expect(screen.queryAllByRole('button')).toEqual([]);
});
