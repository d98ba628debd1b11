/*
 * Runs two tills on one cloud and checks that what one does with a reservation shows at the other
 * without a reload. Both are started once and stay signed in, so the tests share their state and
 * have to run in order. Each leaves both tills on today's reservations for the next, and the last
 * one needs the guest booked just before it.
 */
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram, startSecondTill } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { reservationsOf } from '../practice-cloud/reservations/reservation-book';

const built = inject('built');
let counter: Program;
let door: Program;

async function openReservations(till: Program) {
  await signIn(till);
  await till.page.getByText('Rezervasyon').click();
}

beforeAll(async () => {
  counter = await startProgram(built);
  // The second till is built on the first program, so they can't start side by side, and it leaves
  // before the first one stops.
  door = await startSecondTill(built, counter);
  await Promise.all([counter, door].map(openReservations));
});
afterAll(async () => {
  await door?.leave();
  await counter?.stop();
});

const rowOf = ({ page }: Program, name: string) => page.getByRole('row').filter({ hasText: name });
/**
 * `last` matters where a name stands on the page twice, as "Gelmedi" does after it was pressed in
 * a guest's row.
 */
const press = ({ page }: Program, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
const pressIn = (till: Program, guest: string, name: string) =>
  rowOf(till, guest).getByRole('button', { name, exact: true }).click();
const fill = ({ page }: Program, label: string, text: string) =>
  page.getByLabel(label, { exact: true }).fill(text);

async function book(till: Program, name: string, table?: string) {
  const { page } = till;
  await press(till, 'Rezervasyon Ekle');
  // The keys go to whatever has the focus, so this relies on the form opening with the cursor in
  // the phone field.
  await page.keyboard.type('0532 111 22 33');
  await fill(till, 'Ad Soyad', name);
  if (table) {
    await page.getByLabel('Alan', { exact: true }).selectOption('SALON');
    await page.getByLabel('Masa', { exact: true }).selectOption(table);
  }
  await press(till, 'Kaydet');
}

test("the tiles of another till's tables tell who is expected there", async () => {
  const { page } = door;
  await press(door, 'Ana Menü');
  await page.getByText('MasaTakip').click();
  const tile = page.getByRole('button').filter({ hasText: 'SALON-1' }).first();
  // The tile has to be seen empty first, or the later texts wouldn't show a change.
  await tile.getByText('Boş').waitFor();
  await book(counter, 'Nazlı Koç', 'SALON-1');
  // `book` enters no number of guests, so the two are what the form starts with.
  await tile.getByText('2 kişi').waitFor();
  await pressIn(counter, 'Nazlı Koç', 'Gelmedi');
  await press(counter, 'Gelmedi');
  await tile.getByText('Boş').waitFor();
  await press(door, 'Ana Menü');
  await page.getByText('Rezervasyon').click();
});

test('what one till enters, moves, seats and ends, the other shows', async () => {
  await book(counter, 'Hakan Usta', 'SALON-5');
  await rowOf(door, 'Hakan Usta').getByText('SALON-5').waitFor();
  await book(counter, 'Selin Arslan');

  await pressIn(door, 'Hakan Usta', 'Oturt');
  await door.page.getByLabel('Masa', { exact: true }).selectOption('SALON · SALON-6');
  await press(door, 'Oturt');
  await rowOf(counter, 'Hakan Usta').getByText('SALON-6').waitFor();
  await pressIn(counter, 'Hakan Usta', 'Tamamla');
  await rowOf(door, 'Hakan Usta').waitFor({ state: 'detached' });

  // The "sv" locale writes year-month-day, as a date field takes it. The time zone makes it the
  // restaurant's day: at 22:30 UTC it is already 01:30 of the next day in Istanbul.
  const tomorrow = new Date(Date.now() + 24 * 3_600_000).toLocaleDateString('sv', {
    timeZone: 'Europe/Istanbul',
  });
  await pressIn(door, 'Selin Arslan', 'Düzenle');
  await fill(door, 'Tarih', tomorrow);
  await press(door, 'Kaydet');
  await rowOf(counter, 'Selin Arslan').waitFor({ state: 'detached' });
  await press(counter, 'Sonraki');
  await pressIn(counter, 'Selin Arslan', 'İptal et');
  await counter.page.keyboard.type('Yağmur');
  await press(counter, 'İptal Et');
  await press(counter, 'Kapananlar');
  await rowOf(counter, 'Selin Arslan').getByText('Yağmur').waitFor();
  await press(counter, 'Rezervasyonlar');
  await press(counter, 'Bugün');
});

test('guests whose booking got no answer are expected once', async () => {
  const { faults, restaurant } = counter.cloud;
  // The answer is lost once although the booking was made, which the row at the other till shows.
  // The count below then proves that the guest wasn't entered twice.
  faults.set('POST /reservations', { losesAnswer: true, times: 1 });
  await book(counter, 'Ebru Taş');
  await rowOf(door, 'Ebru Taş').waitFor();
  await counter.page.getByText('Rezervasyon kaydedildi.').waitFor();
  expect(reservationsOf(restaurant).filter(({ name }) => name === 'Ebru Taş')).toHaveLength(1);
});

test('without the cloud no day passes for one without guests', async () => {
  const { page, cloud } = counter;
  await rowOf(counter, 'Ebru Taş').waitFor();
  cloud.cutOff(true);
  await press(counter, 'Sonraki');
  await page.getByText('Sunucuya ulaşılamadı').waitFor();
  // `count` reads the page at once without waiting, so it has to come after the message about the
  // failure is there.
  expect(await page.getByText('Bu gün rezervasyon yok.').count()).toBe(0);
  cloud.cutOff(false);
  await page.getByText('Bu gün rezervasyon yok.').waitFor();
});
