import { addIsoDays, istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { DayCloseDto } from '@shared/records/accounting/day-close';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram, startSecondTill } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { signInAt } from '../practice-cloud/till';

const built = inject('built');
let counter: Program;
let office: Program;

async function openDayClose(till: Program) {
  await signIn(till);
  await till.page.getByText('Ön Muhasebe').click();
  await press(till, 'Gün Sonu');
  await till.page.getByText('Sabah açılışı').waitFor();
}

const press = ({ page }: Program, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
const fill = ({ page }: Program, name: string, text: string) =>
  page.getByRole('textbox', { name, exact: true }).fill(text);
const sees = ({ page }: Program, text: string) => page.getByText(text, { exact: true }).first().waitFor();

const lira = (kurus: number) => (kurus / 100).toFixed(2).replace('.', ',');

async function takeCash(till: Program, courier: string, lira: string) {
  await press(till, `${courier} — nakit teslim al`);
  await fill(till, 'Teslim alınacak tutar', lira);
  await press(till, `₺${lira},00 teslim al`);
  await sees(till, `₺${lira},00 teslim alındı`);
}

beforeAll(async () => {
  counter = await startProgram(built);
  office = await startSecondTill(built, counter);
  await Promise.all([counter, office].map(openDayClose));
});
afterAll(async () => {
  await office?.leave();
  await counter?.stop();
});

test('two tills count one day, and the next morning begins with its cash', async () => {
  const today = istanbulBusinessDate(Date.now());
  const { ask } = await signInAt(counter.cloud);
  const dayOf = async (date: string) => (await ask('GET', `/day-close?date=${date}`)).body as DayCloseDto;
  const { previousCashKurus, expected } = await dayOf(today);
  // Twenty lira were gone in the morning, and another one in the evening.
  const openingCashKurus = previousCashKurus! - 2_000;
  const cashKurus = openingCashKurus + 30_500 - expected.cashExpenseKurus - 100;

  await fill(counter, 'Sabah kasada sayılan', lira(openingCashKurus));
  await press(counter, 'Kaydet');
  await sees(counter, 'Sabah açılışı kaydedildi');

  await takeCash(counter, 'Hakan Tunç', '100');
  await takeCash(office, 'Ferhat Kaplan', '200');
  await press(office, 'Hakan Tunç — nakit teslim al');
  // What the counter has taken in is read before anything is booked.
  await sees(office, '₺100,00');
  await press(office, 'Kapat');
  await takeCash(office, 'Hakan Tunç', '30');
  await takeCash(counter, 'Soner Acar', '5');
  await press(counter, 'Hakan Tunç — nakit teslim al');
  await sees(counter, '₺30,00');
  await press(counter, 'Teslimi geri al');
  await press(counter, 'Teslimi geri al');
  await sees(counter, 'Teslim geri alındı');
  await press(counter, 'Kapat');

  // The wrong courier's row first.
  await fill(office, 'Soner Acar · Kurye POS toplamı', '70');
  await fill(office, 'Soner Acar · Kurye POS toplamı', '');
  await fill(office, 'Kasadaki nakit', lira(cashKurus));
  await press(office, 'Yenile');
  await fill(office, 'Kasa POS toplamı', '0');
  await fill(office, 'Not', 'Bir lira eksik');
  // The counter has counted as well.
  await fill(counter, 'Kasadaki nakit', lira(cashKurus + 100));
  await fill(counter, 'Kasa POS toplamı', '0');
  await press(office, 'Günü Kapat');
  await sees(office, 'Gün sonu kaydedildi');

  const { saved, handovers } = await dayOf(today);
  expect(handovers.map(({ amountKurus }) => amountKurus)).toEqual([10_000, 20_000, 500]);
  expect(saved).toMatchObject({
    openingCashKurus,
    cashKurus,
    couriers: [],
    note: 'Bir lira eksik',
    differenceKurus: -2_100,
  });
  expect((await dayOf(addIsoDays(today, 1))).previousCashKurus).toBe(cashKurus);

  // It is told who was faster.
  await press(counter, 'Günü Kapat');
  await counter.page.getByRole('dialog', { name: /Deniz Çınar/ }).waitFor();
  expect((await dayOf(today)).saved?.cashKurus).toBe(cashKurus);
});
