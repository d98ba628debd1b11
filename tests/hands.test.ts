/*
 * Works through the program's forms as a person at the till would, and checks what then stands in
 * the fields or has reached the cloud. One program serves all tests; the page is reloaded before
 * each, which clears open forms, while the cloud keeps its data from test to test. Keys go to
 * whatever has the focus, not to a named field. Where a step types without pressing first, it
 * therefore also checks that the program has moved the focus to the right place.
 */
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, inject, test } from 'vitest';
import { fingersOn } from '../practice/fingers';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { addMessage } from '../practice-cloud/whatsapp/chats';
import { closeCall } from './close-call';

// Only real keys, presses and taps: a test that sets a field's value sees nothing of what hands meet.
let program: Program;

beforeAll(async () => {
  program = await startProgram(inject('built'));
  await signIn(program);
});
afterAll(() => program?.stop());
// The sign-in has to outlast this reload, as no test signs in again. The void makes the hook
// return nothing, since Vitest would take a returned function for a cleanup.
beforeEach(async () => void (await program.page.reload()));

/**
 * Playwright refuses to click when several elements match, so the first is taken. The field helper
 * below has no such choice: its label must fit exactly one element.
 */
const button = (name: string) => program.page.getByRole('button', { name, exact: true }).first();
const field = (name: string) => program.page.getByLabel(name, { exact: true });
/**
 * Steps of 24 hours from now; a negative count gives a day in the past, which the test of periods
 * uses.
 */
const dayAhead = (days: number) => istanbulBusinessDate(Date.now() + days * 24 * 3_600_000);
/**
 * Turns year-month-day into day, month, year without the dashes, the order in which the date field
 * takes its digits. Reading the field gives the dashed form again, so expectations use dayAhead
 * without this.
 */
const asTyped = (day: string) => day.split('-').reverse().join('');

// At its beginning, where neither an icon stands nor the text ends.
async function type(into: Locator, text: string) {
  await into.click({ position: { x: 20, y: 20 } });
  // These keys follow the focus, not the locator, and a line break in the text is pressed as
  // Enter.
  await program.page.keyboard.type(text);
}

/**
 * Starts from the page as it is after the reload and leaves the form open.
 */
async function openReservation() {
  await program.page.getByText('Rezervasyon').click();
  await button('Rezervasyon Ekle').click();
}

// The second entry has to replace the first: 6 and then 12 must give 12, not 612. The line breaks
// in two rows press Enter in an open list. This table is worked out when the file is loaded,
// before the program starts, so a row may use dayAhead but not the program.
test.each([
  { kind: 'a figure', name: 'Kişi sayısı', first: '6', last: '12', stands: '12' },
  {
    kind: 'a day',
    name: 'Tarih',
    first: asTyped(dayAhead(9)),
    last: asTyped(dayAhead(1)),
    stands: dayAhead(1),
  },
  { kind: 'an hour', name: 'Saat · Saat', first: '19\n', last: '22\n', stands: '22' },
  { kind: 'a list', name: 'Süre', first: '60\n', last: '120\n', stands: '120' },
])(
  '$kind that staff have left and press again holds what they type then',
  async ({ name, first, last, stands }) => {
    await openReservation();
    await type(field(name), first);
    await type(field('Ad Soyad'), 'Selin');
    await type(field(name), last);
    expect(await field(name).inputValue()).toBe(stands);
  },
);

test('a reservation is typed from field to field', async () => {
  const { page } = program;
  await openReservation();
  await type(field('Tarih'), asTyped(dayAhead(2)));
  // The four texts belong to hour, minute, number of guests and duration, one Tab apart. A single
  // extra stop on the way would shift them all.
  for (const text of ['20', '30', '6', '120']) {
    await page.keyboard.press('Tab');
    await page.keyboard.type(text);
  }
  // Also on from a list that a press has opened.
  await type(field('Saat · Saat'), '21');
  // This Tab has three things to do: keep the 21, close the list and move on to the minutes, where
  // 15 then replaces 30.
  await page.keyboard.press('Tab');
  expect(await page.locator('select:open').count()).toBe(0);
  await page.keyboard.type('15');
  const names = ['Tarih', 'Saat · Saat', 'Saat · Dakika', 'Kişi sayısı', 'Süre'];
  const typed = await Promise.all(names.map((name) => field(name).inputValue()));
  // Hour and minute carry the second entries, while guests and duration still hold what the first
  // pass typed.
  expect(typed).toEqual([dayAhead(2), '21', '15', '6', '120']);
});

test('the Tab key goes past a date that is right, and back to its day', async () => {
  const { page } = program;
  await openReservation();
  await type(field('Ad Soyad'), 'Selin');
  // The first Tab arrives at the date, and the second must already be at the hour rather than at
  // the month within the date.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await page.keyboard.type('21');
  // The digits that follow begin with the day, so going back has to land on the day and not on the
  // year, the part nearest to the hour.
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.type(asTyped(dayAhead(3)));
  const typed = await Promise.all(['Tarih', 'Saat · Saat'].map((name) => field(name).inputValue()));
  expect(typed).toEqual([dayAhead(3), '21']);
});

test('a time that is typed in an open list counts when the mouse goes on', async () => {
  await openReservation();
  const hour = field('Saat · Saat');
  // Two different hours, so the second round also shows that an hour already chosen gives way to a
  // new one.
  for (const typed of ['21', '20']) {
    await type(hour, typed);
    await field('Ad Soyad').click();
    expect(await hour.inputValue()).toBe(typed);
  }
  // Escape drops what was typed into the open list: the 20 of the last round stays, and pressing
  // elsewhere must not bring the 18 back.
  await type(hour, '18');
  await program.page.keyboard.press('Escape');
  await field('Ad Soyad').click();
  expect(await hour.inputValue()).toBe('20');
});

test('an amount is typed over also by whoever went to a list first', async () => {
  await program.page.getByText('Ön Muhasebe').click();
  await button('Gider Ekle').click();
  const dialog = program.page.getByRole('dialog');
  await dialog.getByLabel('KDV').click();
  await dialog.locator('option', { hasText: '%10' }).click();
  // The focus has been in another field by now, yet the press must still let 450 replace whatever
  // the amount held.
  await type(dialog.getByLabel('Tutar'), '450');
  expect(await dialog.getByLabel('Tutar').inputValue()).toBe('450');
});

test('a bill is not saved without the day on which it is due because its year is missing', async () => {
  const { page } = program;
  await page.getByText('Ön Muhasebe').click();
  await button('Gider Ekle').click();
  await page.keyboard.type('450');
  await button('Ödenmedi').click();
  // Day 15 and month 01 without a year, and then Enter. The form has to say that it can't read
  // this and stay open, since the next step corrects the same field.
  await type(field('Vade'), '1501\n');
  await page.getByText(/^Okunamadı/).waitFor();
  await type(field('Vade'), asTyped(dayAhead(9)));
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
});

test('opening a list and going on keeps what is stored, also where it is none of the usual figures', async () => {
  const { page, cloud } = program;
  // Put straight into the cloud before the settings are opened, so that the page loads a figure
  // which its list doesn't normally offer.
  cloud.restaurant.settings.loyalty.loyalWithinDays = 45;
  await page.getByText('Ayarlar', { exact: true }).first().click();
  await page.getByText('Whatsapp Yönetimi').click();
  await page.getByText('Sadakat', { exact: true }).click();
  await field('Son siparişi').click();
  await page.keyboard.press('Tab');
  await type(field('En az sipariş'), '10\n');
  // Waiting for the 10 shows that a save has arrived. Only after that does the unchanged 45 mean
  // anything, as before it nothing might have been sent.
  await expect.poll(() => cloud.restaurant.settings.loyalty.loyalMinOrders).toBe(10);
  expect(cloud.restaurant.settings.loyalty.loyalWithinDays).toBe(45);
});

test('a press into an open list chooses there, also when a call has come behind it', async () => {
  const { page, cloud } = program;
  const { restaurant } = cloud;
  await openReservation();
  await field('Süre').click();
  // The call comes while the list is open, and its window must neither close the list nor catch
  // the press that follows.
  const call = cloud.calls.ring(restaurant, restaurant.customers[0]!.phone);
  await page.getByText('Gelen Arama').waitFor();
  await field('Süre').locator('option', { hasText: '120' }).click();
  expect(await field('Süre').inputValue()).toBe('120');
  // The cloud outlives the reload, so a call left ringing would still be there in the next test.
  cloud.calls.end(restaurant, call, 'MISSED');
});

test('an open list that an answer lets rest closes, and then has the keyboard again', async () => {
  const { page } = program;
  await page.getByText('Online Sipariş').click();
  const list = page.getByRole('combobox').first();
  // Switches the element off and on directly in the page, in place of an answer that would do so.
  // The trailing undefined keeps the element itself from being handed back as the result.
  const rest = (disabled: boolean) =>
    list.evaluate((element, state) => Object.assign(element, state) && undefined, { disabled });
  await list.click();
  await rest(true);
  await expect.poll(() => page.locator('select:open').count()).toBe(0);
  await rest(false);
  // A disabled list can't keep the focus, so the program has to return it once the list is
  // enabled.
  await expect.poll(() => page.locator('select:focus').count()).toBe(1);
});

test('both ends of a period are typed one after the other, and again', async () => {
  const { page } = program;
  await page.getByText('Online Sipariş').click();
  await button('Geçmiş Siparişler').click();
  await button('Özel').click();
  // The second round types over filled fields. For a moment its beginning, 10 days ago, lies after
  // the old end, 15 days ago, and that must not change what was typed.
  for (const [from, to] of [
    [-20, -15],
    [-10, -5],
  ] as const) {
    await type(field('Başlangıç'), asTyped(dayAhead(from)));
    await type(field('Bitiş'), asTyped(dayAhead(to)));
    await page.keyboard.press('Enter');
    const range = await Promise.all(['Başlangıç', 'Bitiş'].map((end) => field(end).inputValue()));
    expect(range).toEqual([dayAhead(from), dayAhead(to)]);
  }
});

test('dishes are typed, and pressed by two quick fingers', async () => {
  const { page } = program;
  await page.getByText('Online Sipariş').click();
  await button('Yeni Sipariş').click();
  const search = page.getByPlaceholder(/^Ürün ara/);
  const cart = () => page.getByRole('list', { name: 'Sepet' }).getByRole('listitem').allInnerTexts();
  // An entry's text has several lines, of which the first is the dish.
  const dishes = async () => (await cart()).map((line) => line.split('\n')[0]);
  await type(search, 'kola\n');
  await type(page.getByPlaceholder('Sipariş Notu'), 'acele');
  await type(search, 'ayran\n');
  await expect.poll(dishes).toEqual(['Kola', 'Ayran']);

  const tap = await fingersOn(page);
  // The second tap has to start the search anew: what stands there is "su", not "çasu".
  await tap(search);
  await page.keyboard.type('ça');
  await tap(search);
  await page.keyboard.type('su');
  expect(await search.inputValue()).toBe('su');
  await tap(button('İçecekler'));
  const tile = (name: string) => page.getByRole('button').filter({ hasText: name }).first();
  await tile('Gazoz').waitFor();
  // Two places in one call stand for two fingers in quick succession; both dishes must arrive, in
  // this order.
  await tap(tile('Gazoz'), tile('Maden Suyu'));
  await expect.poll(dishes).toEqual(['Kola', 'Ayran', 'Gazoz', 'Maden Suyu']);
});

test('a dish that is typed under a call, or after it, is none of the note that it came over', async () => {
  const { page, cloud } = program;
  const [caller] = cloud.restaurant.customers;
  await page.getByText('Online Sipariş').click();
  await button('Yeni Sipariş').click();
  await type(page.getByPlaceholder(/^Ürün ara/), 'ayran\n');
  const note = page.getByPlaceholder(/^Kalem notu/);
  await type(note, 'soğ');
  const call = cloud.calls.ring(cloud.restaurant, caller!.phone);
  await page.getByText('Gelen Arama').waitFor();
  // The first two letters finish the note begun before the call, and Enter leaves it. The dish
  // after that must land in the search, with no press in between.
  await page.keyboard.type('uk\ngazoz\n');
  await closeCall(page, caller!.name);
  await page.keyboard.type('kola\n');
  // Three note fields mean three dishes in the cart: ayran, gazoz and kola. The last was typed
  // after the call without a press, so closing the call must leave the keyboard with the search.
  await expect.poll(() => note.count()).toBe(3);
  expect(await note.first().inputValue()).toBe('soğuk');
  cloud.calls.end(cloud.restaurant, call, 'MISSED');
});

test('an order is paid with the meal card that was typed', async () => {
  const { page, cloud } = program;
  await page.getByText('Online Sipariş').click();
  await button('Yeni Sipariş').click();
  await page.getByText('Tezgah', { exact: true }).click();
  await type(page.getByPlaceholder(/^Ürün ara/), 'su\n');
  await page.getByRole('button', { name: /^Ödeme/ }).click();
  await page.getByRole('radio', { name: 'Yemek Kartı' }).click();
  // Choosing the meal card has to move the focus to the list of brands, where these letters pick
  // the entry that begins with them.
  await page.keyboard.type('tok');
  await page.keyboard.press('Control+Enter');
  // Until the new order arrives, the last one may be from an earlier test, hence the polling.
  await expect
    .poll(() => cloud.restaurant.orders.at(-1))
    .toMatchObject({ mealCardBrand: 'TOKENFLEX', items: [{ productName: 'Su' }] });
});

test('a discount is pressed twice and typed, a meal card pressed twice and chosen', async () => {
  const { page, cloud } = program;
  await page.getByText('Online Sipariş').click();
  await button('Yeni Sipariş').click();
  await page.getByText('Tezgah', { exact: true }).click();
  await type(page.getByPlaceholder(/^Ürün ara/), 'su\n');
  // This press and the one inside type make the two presses of the title.
  await field('İndirim').click();
  await type(field('İndirim'), '5');
  await page.getByRole('button', { name: /^Ödeme/ }).click();
  await page.getByRole('radio', { name: 'Yemek Kartı' }).click();
  await field('Yemek Kartı Markası').click();
  // It covers "Nakit".
  await page.locator('option', { hasText: 'Multinet' }).dblclick();
  await page.keyboard.press('Control+Enter');
  // The 5 is in lira, so 500 kurus. MULTINET shows that the second press of the double click
  // didn't fall through to the button beneath the list.
  await expect
    .poll(() => cloud.restaurant.orders.at(-1))
    .toMatchObject({ mealCardBrand: 'MULTINET', discountKurus: 500 });
});

test('an answer to a guest is begun with the choice of the chat, left for another, and gone on with', async () => {
  const { page, cloud } = program;
  const [first, other] = cloud.restaurant.customers;
  for (const guest of [first!, other!]) {
    addMessage(cloud, cloud.restaurant, guest.phone, { origin: 'CUSTOMER', text: 'Açık mısınız?' });
  }
  const choose = (name: string) => page.getByRole('button').filter({ hasText: name }).first().click();
  await page.getByText('WhatsApp', { exact: true }).click();
  for (const [guest, text] of [
    [first!, 'Evet, '],
    [other!, 'Merhaba'],
    [first!, 'buyurun'],
  ] as const) {
    await choose(guest.name);
    // Without this wait the keys could still go to the chat that was open before.
    await page.getByRole('region', { name: guest.name }).waitFor();
    await page.keyboard.type(text);
  }
  // The two parts typed for the first guest are joined, the space after the comma included, and
  // "Merhaba" stays with the other guest.
  expect(await field('Mesaj').inputValue()).toBe('Evet, buyurun');
});

test('a list that is pressed twice keeps its choice, also where a small window has little room for it', async () => {
  // The size survives a reload and nothing sets it back, so a test added below this one would run
  // in the small window too.
  await program.page.setViewportSize({ width: 960, height: 600 });
  await openReservation();
  const hour = await field('Saat · Saat').inputValue();
  // With little room the list may open over its own field, and the second press then falls on an
  // entry. It must not choose it.
  await field('Saat · Saat').dblclick();
  expect(await field('Saat · Saat').inputValue()).toBe(hour);
});
