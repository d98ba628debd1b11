/*
 * Checks the courier board, the home screen and the route history on maps from several providers.
 * The requests for tiles and for Google's script are answered by routes on the page, so no map
 * service is needed. In Playwright a route added later goes before earlier ones, and tests use
 * this to lay their own failures over those from beforeAll. The program is shared, so a test first
 * chooses its map in the cloud and then calls open, whose reload makes the page take up that
 * choice.
 */
import { readFileSync } from 'node:fs';
import { type DispatchBoard, dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { setTheScene } from '../practice-cloud/practice-run';
import { signInAt } from '../practice-cloud/till';

const googleMaps = readFileSync(new URL('fixtures/google-maps.js', import.meta.url), 'utf8');
const tile = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==',
  'base64',
);
/**
 * With no sources the style leaves a map nothing further to fetch.
 */
const tileStyle = { version: 8, sources: {}, layers: [{ id: 'ground', type: 'background' }] };

let program: Program;
beforeAll(async () => {
  program = await startProgram(inject('built'), setTheScene);
  await signIn(program);
  const { page } = program;
  await page.route('https://tiles.openfreemap.org/**', (route) => route.fulfill({ json: tileStyle }));
  await page.route('https://maps.googleapis.com/**', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: googleMaps }),
  );
});
afterAll(() => program?.stop());

/**
 * Without steps it just reloads and stays on the home screen.
 */
async function open(...steps: string[]) {
  await program.page.reload();
  for (const step of steps) await program.page.getByText(step, { exact: true }).click();
}

/**
 * Asks the cloud over its own sign-in, so that the page is compared with the data and not with
 * itself. The schema throws if the answer has another shape.
 */
async function readBoard(): Promise<DispatchBoard> {
  const till = await signInAt(program.cloud);
  return dispatchBoardSchema.parse((await till.ask('GET', '/dispatch/board')).body);
}

const map = () => program.page.getByRole('region', { name: 'Kurye Sevk' }).first();
/**
 * Titles of orders begin with "#", while couriers are titled with their names and so aren't
 * counted.
 */
const pins = () => map().locator('img[title^="#"]');
const labels = () => map().locator('span[aria-hidden="true"]').allTextContents();
const turn = (name: string) => map().getByRole('switch', { name }).click();

test.each(['openfreemap', 'google'] as const)('the board stands on the %s map', async (provider) => {
  const { cloud, page } = program;
  cloud.maps.drawWith(cloud.restaurant, { provider, clientKey: provider === 'google' ? 'key' : null });
  await open('KuryeTakip');
  const { orders } = await readBoard();
  // An order without a position can't have a pin. Both lists are sorted as text, which puts #10
  // before #9 on either side alike.
  const numbers = orders.filter(({ lat }) => lat !== null).map(({ dailyNumber }) => `#${dailyNumber}`);
  const shownNumbers = () =>
    pins().evaluateAll((images) => images.map((image) => image.getAttribute('title')?.split(' ')[0]).sort());
  await expect.poll(shownNumbers).toEqual(numbers.sort());

  // Names are expected for orders that have a position and no courier yet; arrayContaining lets
  // other labels stand beside them.
  const waiting = orders.filter(({ lat, courierId }) => lat !== null && courierId === null);
  const names = expect.arrayContaining(waiting.map(({ customerName }) => customerName));
  await expect.poll(labels).toEqual(names);
  await turn('Müşteri adları');
  await expect.poll(labels).not.toEqual(names);
  await turn('Sipariş adresleri');
  await expect.poll(() => pins().count()).toBe(0);
  // Both switches are off now and have to stay so through the reload. The names can't be switched
  // while the addresses are hidden.
  await page.reload();
  await page.getByText('KuryeTakip', { exact: true }).click();
  await map().getByRole('switch', { name: 'Müşteri adları', disabled: true }).waitFor();
  // Addresses first, because the switch for names is disabled until they are back. Leaving both on
  // matters to the tests that follow, as the choice outlasts a reload.
  await turn('Sipariş adresleri');
  await turn('Müşteri adları');
});

test.each([
  { provider: 'openfreemap', mapboxToken: null, tiles: 'https://tiles.openfreemap.org/**' },
  { provider: 'mapbox', mapboxToken: 'pk.1', tiles: 'https://api.mapbox.com/**' },
] as const)('a map of $provider that opens without the internet is drawn once that is back', async (map) => {
  const { cloud, page } = program;
  // The pattern for the route is taken out, and the rest goes to the cloud as the map's source.
  // Within this test the name map means the table row, not the helper above.
  const { tiles, ...source } = map;
  cloud.maps.drawWith(cloud.restaurant, { ...source, clientKey: null });
  // Lies over the route from beforeAll, so the tiles fail from the first request on.
  await page.route(tiles, (route) => route.abort());
  await open('KuryeTakip');
  const gaps = page.getByText('Harita tam yüklenemedi.');
  await gaps.waitFor();
  // A handle stays with this very canvas, where a locator would also find a new one. That is how
  // the last check can tell whether the map was kept.
  const shown = await page.locator('canvas').first().elementHandle();

  const drawn: string[] = [];
  // Laid over the failing route, which remains beneath it. From here requests succeed, and their
  // number shows whether the map asks again.
  await page.route(tiles, (route) => {
    drawn.push(route.request().url());
    return map.provider === 'mapbox'
      ? route.fulfill({ contentType: 'image/png', body: tile })
      : route.fulfill({ json: tileStyle });
  });
  await gaps.waitFor({ state: 'hidden' });
  // The first one only shows that the line is back.
  await expect.poll(() => drawn.length).toBeGreaterThan(1);
  await pins().first().waitFor();
  // A new one would take the pin out of somebody's hand.
  expect(await shown?.evaluate(({ isConnected }) => isConnected)).toBe(true);
});

test('the home screen and the board share one Google map, and leave nothing on it', async () => {
  const { cloud, page } = program;
  cloud.maps.drawWith(cloud.restaurant, { provider: 'google', clientKey: 'key' });
  await open();
  const surface = page.locator('[data-maps]');
  // Whatever image isn't the pin of an order.
  const discs = surface.locator('img:not([title^="#"])');
  const goHome = () => page.getByRole('button', { name: 'Ana Menü' }).first().click();
  await discs.first().waitFor();
  // The home screen writes no names on it.
  const drawn = () => Promise.all([discs.count(), surface.locator('span').count()]);
  // The state to return to: as many discs as now, and no names.
  const atHome = [await discs.count(), 0];
  // The first round goes to the board and back, the second also through the route history, whose
  // drawings must be gone from the home screen as well.
  for (const goesOn of [false, true]) {
    await page.getByText('KuryeTakip', { exact: true }).click();
    await pins().first().waitFor();
    if (goesOn) {
      await page.getByText('Rota Geçmişi', { exact: true }).click();
      // Soon after midnight nobody has driven anywhere today.
      const road = page.getByRole('img', { name: 'Kuryenin günlük rotası' }).locator('img');
      await road
        .or(page.getByText(/^Bu gün/))
        .first()
        .waitFor();
    }
    await goHome();
    await expect.poll(drawn).toEqual(atHome);
  }
  // Still the first map, after two rounds through the other screens.
  expect(await surface.getAttribute('data-maps')).toBe('1');
});

test('a courier who is pressed on the map stands alone until the map is pressed', async () => {
  const { cloud } = program;
  cloud.maps.drawWith(cloud.restaurant, { provider: 'google', clientKey: 'key' });
  await open('KuryeTakip');
  const { couriers } = await readBoard();
  // Only couriers with a last known position can stand on the map, and the scene has to hold at
  // least two of them.
  const [alone, other] = couriers.filter(({ lastPing }) => lastPing !== null);
  const disc = ({ name }: { name: string }) => map().getByTitle(name, { exact: true });
  const strengths = () =>
    Promise.all([alone!, other!].map((courier) => disc(courier).evaluate(({ style }) => style.opacity)));
  // The event is sent straight to the disc, so it arrives even if a pin or label lies on top.
  await disc(alone!).dispatchEvent('click');
  await map().getByText(`Yalnız ${alone!.name}`).waitFor();
  // The pressed courier keeps full strength and the other fades to 0.22; pressing the map itself
  // brings both back to 1.
  await expect.poll(strengths).toEqual(['1', '0.22']);
  await map().locator('[data-maps]').dispatchEvent('click');
  await expect.poll(strengths).toEqual(['1', '1']);
});

test('a courier’s days are played on one Google map, or on tiles where it doesn’t come', async () => {
  const { cloud, page } = program;
  cloud.maps.drawWith(cloud.restaurant, { provider: 'google', clientKey: 'key' });
  const road = page.getByRole('img', { name: 'Kuryenin günlük rotası' });
  // Tells one map from another: the same value before and after means that the map was reused.
  const mapNumber = () => road.locator('[data-maps]').getAttribute('data-maps');
  const deliveries = page.getByRole('list', { name: 'Teslimatlar' }).getByRole('button');
  const clock = page.getByRole('slider', { name: 'Zaman' });
  // A changed list may be one that was just emptied for loading, so a delivery of the new day is
  // awaited as well. The day gone to must therefore have one.
  async function turnBack() {
    const before = await deliveries.allTextContents();
    await page.getByRole('button', { name: /^Önceki/ }).click();
    await expect.poll(() => deliveries.allTextContents()).not.toEqual(before);
    await deliveries.first().waitFor();
  }
  // Soon after midnight nobody has delivered anything today.
  async function openYesterday() {
    await open('KuryeTakip', 'Rota Geçmişi');
    await deliveries
      .or(page.getByText(/^Bu gün/))
      .first()
      .waitFor();
    await turnBack();
  }
  await openYesterday();
  const firstMap = await mapNumber();
  await turnBack();

  await deliveries.first().click();
  // Pressing a delivery sets the clock to a time; playing has to move it on from there.
  const deliveredAt = await clock.inputValue();
  await page.getByRole('button', { name: 'Oynat' }).click();
  await expect.poll(() => clock.inputValue()).not.toBe(deliveredAt);
  await page.getByRole('button', { name: 'Durdur' }).click();
  // Neither the change of day nor the playing may have made a new map.
  expect(await mapNumber()).toBe(firstMap);

  // The reload inside openYesterday drops the script loaded so far, so Google's map now fails to
  // come and the canvas of the tiles has to take its place.
  await page.route('https://maps.googleapis.com/**', (route) => route.abort());
  await openYesterday();
  await road.locator('canvas').waitFor();
});
