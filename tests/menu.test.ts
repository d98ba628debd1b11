/*
 * Runs two tills and a bare client against one practice cloud, and follows what is entered in the
 * office's menu screens until it is sold, stored and printed. Actions go through the page by the
 * names on its buttons and fields; results are read from the cloud's records, from the printer's
 * papers or from the screen. The tests share this one setup and depend on their order: the first
 * expects to take order #1, and the later ones start from the menu screen that the one before left
 * open.
 */
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { MINUTES_PER_DAY } from '@shared/domain/delivery/weekdays';
import { istanbulClock } from '@shared/domain/time/istanbul';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram, startSecondTill } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { dishNamed } from '../practice-cloud/menu/menu';
import { signInAt, type Till } from '../practice-cloud/till';
import { soon } from './soon';

// The owner makes the menu at the office; orders are taken at the counter.
let office: Program;
let counter: Program;
let elsewhere: Till;
// The office has to be up first, since the second till and the bare client are both started from
// it. Afterwards the office stays on the menu and the counter on the order screen, where the tests
// expect to find them.
beforeAll(async () => {
  const built = inject('built');
  office = await startProgram(built);
  [counter, elsewhere] = await Promise.all([startSecondTill(built, office), signInAt(office.cloud)]);
  await Promise.all([signIn(office), signIn(counter)]);
  await openMenu(office.page);
  await counter.page.getByText('Online Sipariş').click();
});
afterAll(async () => {
  // The counter was started from the office, so it leaves before the office stops. Either is still
  // undefined if the setup failed early; the question marks keep that first error from being
  // followed by another.
  await counter?.leave();
  await office?.stop();
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Clicks one after the other, each click waiting until its button is there, so a list of names can
 * walk through several screens. Names must match exactly; where several buttons share one, the
 * first is taken.
 */
const press = async (page: Page, ...names: string[]) => {
  for (const name of names) await button(page, name).first().click();
};
/**
 * Replaces what the field holds: 160 over 150 gives 160, not 150160. It looks inside the open
 * dialog, so one must be open, and two at once would be an error.
 */
const type = (page: Page, field: string, text: string) =>
  page.getByRole('dialog').getByLabel(field, { exact: true }).fill(text);

async function openMenu(page: Page) {
  await page.getByText('Online Sipariş').click();
  await press(page, 'Menü', 'Menü Yönetimi');
  await page.getByRole('list', { name: 'Dürümler' }).waitFor();
}

/**
 * The dialog closing is the sign that saving worked. If it stays open because of a refusal, the
 * wait runs out and the test fails here, not at some later step.
 */
async function save(page: Page) {
  await press(page, 'Kaydet');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

/**
 * The newest order is the last in the cloud's list, so this must be read after the order has
 * arrived there. There has to be one, or it throws.
 */
const lastItems = () => office.cloud.restaurant.orders.at(-1)!.items;

test('what the office puts on the menu, the counter sells at its price', async () => {
  const { page, cloud } = office;
  await press(page, 'Yeni Kategori');
  await type(page, 'Ad', 'Kahvaltı');
  await save(page);
  await press(page, 'Yeni Ürün');
  await type(page, 'Ad', 'Menemen');
  await type(page, 'Fiyat', '150');
  // The eight bytes that begin a PNG file and nothing more. Read as latin1, \x89 stays a single
  // byte; as UTF-8 it would become two and the signature would be broken.
  const picture = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1');
  await page
    .locator('input[type=file]')
    .setInputFiles({ name: 'm.png', mimeType: 'image/png', buffer: picture });
  await page.getByRole('dialog').getByText('Resim yükle').waitFor();
  // The cloud makes it, but its answer is lost: pressed again, it's still one dish.
  cloud.faults.set('*', { losesAnswer: true });
  await press(page, 'Kaydet');
  await page.getByText('Sunucuya ulaşılamadı').first().waitFor();
  cloud.faults.clear();
  // Changed between the two attempts, so the second save has to find the dish already made and
  // still bring it the new price: 16 000 kuruş is expected below, not 15 000.
  await type(page, 'Fiyat', '160');
  await save(page);

  await page.getByRole('button', { name: /^Menemen/ }).click();
  // A portion's price replaces the dish's price and isn't added to it: Duble costs 240, not 160 +
  // 240.
  for (const [portion, price] of [
    ['Tek', '160'],
    ['Duble', '240'],
  ] as const) {
    await press(page, 'Porsiyon');
    await type(page, 'Ad', portion);
    await type(page, 'Fiyat (porsiyon seçilince geçerli tam fiyat)', price);
    await save(page);
  }
  // No dish carries the group yet: it's only known here.
  await page.getByRole('tab', { name: 'Seçenek Grupları' }).click();
  await press(page, 'Yeni Grup');
  await type(page, 'Ad', 'Peynir');
  await save(page);
  await page.getByRole('button', { name: /^Peynir/ }).click();
  await press(page, 'Yeni Seçenek');
  await type(page, 'Ad', 'Kaşarlı');
  await type(page, 'Fiyat Farkı (eksi olabilir)', '25');
  await save(page);
  await page.getByRole('tab', { name: 'Ürünler' }).click();
  // Ties the group to the dish. Without this the counter's dialog would have no Kaşarlı to offer.
  await page.getByRole('region', { name: 'Menemen' }).getByText('Düzenle', { exact: true }).click();
  await page.getByRole('dialog').getByText('Peynir', { exact: true }).click();
  await save(page);

  // The new category is the last one. Arrays must agree in length here, so a second Menemen, left
  // by the attempt whose answer was lost, would fail the comparison.
  const { products } = cloud.restaurant.categories.at(-1)!;
  expect(products).toMatchObject([
    { name: 'Menemen', priceKurus: 16_000, variants: [{ name: 'Tek' }, { name: 'Duble' }] },
  ]);
  expect(products[0]!.imageUrl).toContain(cloud.address);

  // Nobody tells the counter: it reads the menu when an order begins.
  await press(counter.page, 'Yeni Sipariş', 'Tezgah');
  // The keys go to whatever has the focus, so no field is named. Enter takes what was found, which
  // is why the dish must be on the screen before it is pressed.
  await counter.page.keyboard.type('menemen');
  await counter.page.getByText('Menemen', { exact: true }).first().waitFor();
  await counter.page.keyboard.press('Enter');
  // The portion sets the unit price and the option comes on top in the line total: 24 000 + 2 500
  // = 26 500 kuruş, while the unit price stays 24 000.
  await counter.page.getByRole('dialog').getByText('Duble').click();
  await counter.page.getByRole('dialog').getByText('Kaşarlı').click();
  await counter.page.keyboard.press('Enter');
  // Control+Enter is meant for the order, so the dish's dialog has to be gone first.
  await counter.page.getByRole('dialog').waitFor({ state: 'detached' });
  await counter.page.keyboard.press('Control+Enter');
  await counter.page.getByText('Sipariş #1 alındı').waitFor();
  // With 25 lira for the cheese.
  expect(lastItems()).toMatchObject([
    { variantName: 'Duble', unitPriceKurus: 24_000, lineTotalKurus: 26_500 },
  ]);
});

test('a new price leaves alone what another till has changed while the form was open', async () => {
  const { page, cloud } = office;
  // The record itself is kept, because its name changes below and a search for 'Urfa Dürüm' would
  // then find nothing. Later checks read its current values.
  const dish = dishNamed(cloud.restaurant, 'Urfa Dürüm');
  await page.getByRole('button', { name: /^Dürümler/ }).click();
  await page.getByRole('button', { name: /^Urfa Dürüm/ }).click();
  await press(page, 'Ürünü Düzenle');
  // Sent while the form still holds the old name and the old state. Were the form to save all its
  // fields, it would undo both; it may send just the price that was changed in it.
  await elsewhere.ask('PATCH', `/menu/products/${dish.id}`, { active: false, name: 'Urfa' });
  await type(page, 'Fiyat', '300');
  await save(page);
  expect(dish).toMatchObject({ name: 'Urfa', priceKurus: 30_000, active: false });

  // A refusal is told, and the dish stays where it is.
  const urfa = page.getByRole('listitem').filter({ hasText: 'Urfa' });
  await urfa.getByRole('button', { name: 'Sil' }).click();
  await press(page, 'Onayla');
  await page.getByText('Bu kayıt geçmiş siparişlerde kullanılmış').waitFor();
  // The question stays open after a refusal and would cover the list for the steps that follow.
  await press(page, 'Vazgeç');
  // The other till had switched the dish off, so this click turns it on again. The click is over
  // before the cloud has heard of it, hence the wait.
  await urfa.getByRole('switch').click();
  await soon(() => expect(dish.active).toBe(true));

  await press(page, 'Sırala');
  // One step up trades places with the dish above: Urfa goes from 1 to 0 and Adana from 0 to 1.
  await urfa.getByRole('button', { name: 'Yukarı taşı' }).click();
  await soon(() => expect(dishNamed(cloud.restaurant, 'Adana Dürüm').sortOrder).toBe(1));
  expect(dish.sortOrder).toBe(0);
  // The screen may follow later than the cloud, so it is asked repeatedly until the text of the
  // list begins with the moved dish.
  await expect.poll(() => page.getByRole('list', { name: 'Dürümler' }).innerText()).toMatch(/^U\s+Urfa/);
});

test('a happy hour past midnight is the same on screen, in the cloud and on paper', async () => {
  const { page, cloud, printer } = office;
  // The time of day in Istanbul, whatever time zone this computer is set to.
  const { minutes } = istanbulClock(new Date());
  // Adding a day before taking the remainder keeps times before midnight positive: at 00:05, ten
  // minutes ago is -5, which becomes 1435 and so 23:55. The parts are padded to two digits to
  // match the options of the lists.
  const clock = (minute: number) => {
    const inDay = (minute + MINUTES_PER_DAY) % MINUTES_PER_DAY;
    return [Math.floor(inDay / 60), inDay % 60].map((part) => String(part).padStart(2, '0'));
  };
  await page.getByRole('tab', { name: 'Fiyat Kuralları' }).click();
  await press(page, 'Yeni Kural');
  await type(page, 'Ad', 'Gece indirimi');
  // It has ended for today only a while from now, and began before: nearly the whole day and night.
  for (const [label, minute] of [
    ['Başlangıç', minutes - 10],
    ['Bitiş', minutes - 20],
  ] as const) {
    const [hour, rest] = clock(minute);
    await page.getByLabel(`${label} · Saat`).selectOption(hour!);
    await page.getByLabel(`${label} · Dakika`).selectOption(rest!);
  }
  // Ties the rule to the drinks, among them the ayran sold below. No discount is typed in, so the
  // form's own starting value applies: from 45,00 to 36,00, a fifth off.
  await page.getByRole('dialog').getByText('İçecekler').click();
  await save(page);

  // Sells one ayran at the counter once the expected price is on the screen, and returns what the
  // paper and the cloud say of it, so that one comparison covers all three.
  async function sellAyran(price: string) {
    await press(counter.page, 'Yeni Sipariş', 'Tezgah');
    await counter.page.keyboard.type('ayran');
    await counter.page.getByText(price).first().waitFor();
    await counter.page.keyboard.press('Enter');
    // Counted before the order is sent, so that the total of an earlier sale can't be mistaken for
    // this one. The counter's papers come out of the office's printer.
    const before = printer.papers.length;
    await counter.page.keyboard.press('Control+Enter');
    await soon(() => expect(printer.papers.length).toBeGreaterThan(before));
    const total = printer.papers
      .slice(before)
      .flatMap((paper) => previewEscPos(paper, 48).lines)
      .find((line) => line.startsWith('TOPLAM'));
    return { paper: total, cloudKurus: lastItems()[0]!.unitPriceKurus };
  }

  expect(await sellAyran('₺36,00')).toEqual({ paper: expect.stringContaining('36,00'), cloudKurus: 3600 });
  const rule = cloud.restaurant.priceRules.at(-1)!;
  // Moves the rule into the past. Made at 12:00 it ran from 11:50 to 11:40 the next day; now it
  // runs from 11:40 to 11:45, which is over, and the full price is due again.
  Object.assign(rule, { startMinute: rule.endMinute, endMinute: rule.startMinute - 5 });
  expect(await sellAyran('₺45,00')).toEqual({ paper: expect.stringContaining('45,00'), cloudKurus: 4500 });
});

test('the menu arrives in the branch, whose staff then sell at its prices', async () => {
  const { page, cloud } = office;
  await press(page, 'Şubelere Dağıt');
  // The first switch chooses the branch, the second locks the prices there. The lock is what the
  // refusal at the end rests on.
  for (const name of ['Hedef şubeler', 'Şube fiyat değiştiremez']) {
    await page.getByRole('region', { name }).getByRole('switch').click();
  }
  await press(page, 'Önizle');
  await page.getByText(/^Yeni \d+$/).waitFor();
  await press(page, 'Uygula');
  await page.getByText('Menü 1 şubeye dağıtıldı.').waitFor();
  expect(dishNamed(cloud.branch, 'Lahmacun').priceKurus).toBe(11_000);

  const [moda] = cloud.accounts.accounts.filter(({ role }) => role === 'STAFF');
  // Changed straight in the cloud's accounts, and before signing in, so that this member of staff
  // works in the branch and not in the main restaurant.
  moda!.restaurantIds = [cloud.branch.id];
  const staff = await signInAt(cloud, moda);
  const path = `/menu/products/${dishNamed(cloud.branch, 'Lahmacun').id}`;
  // The lock holds for the price alone: the same person may take the same dish off sale, but not
  // change what it costs.
  expect(await staff.ask('PATCH', path, { active: false })).toMatchObject({ status: 204 });
  expect(await staff.ask('PATCH', path, { priceKurus: 1 })).toMatchObject({
    body: { message: 'menu.price_locked' },
  });
});
