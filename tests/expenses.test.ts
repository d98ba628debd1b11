/*
 * Books expenses on the accounting page by keyboard and mouse, then compares what the cloud has
 * stored with what the page shows. Both tests run on one program and one day's bookings, so the
 * first measures its sums from where it began and the second looks at a narrow band of amounts.
 * The stored figures are asked for over a sign-in of their own at the cloud, so a wrong sum on the
 * page can't confirm itself.
 */
import { minusMoney, wholeLira } from '@core/money/money-texts';
import { formatKurus } from '@shared/domain/money/kurus';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { CashLedgerDto, ExpenseDto } from '@shared/records/accounting/expenses';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { signInAt } from '../practice-cloud/till';

let program: Program;

beforeAll(async () => {
  program = await startProgram(inject('built'));
  await signIn(program);
});
// If the start failed, program is still unset; the question mark keeps that first error from being
// joined by a second one here.
afterAll(() => program?.stop());

test('ten receipts are entered by keyboard, one put right, one paid later, and every sum follows', async () => {
  const { page, cloud } = program;
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click();
  const today = istanbulBusinessDate(Date.now());
  const { ask } = await signInAt(cloud);
  const booked = async () => (await ask('GET', `/expenses?from=${today}&to=${today}`)).body as ExpenseDto[];
  const sumOf = (rows: readonly ExpenseDto[]) => rows.reduce((sum, { amountKurus }) => sum + amountKurus, 0);
  const ledger = async () =>
    (await ask('GET', `/expenses/cash?month=${today.slice(0, 7)}`)).body as CashLedgerDto;
  // The day may hold expenses already, so the later sums are checked as differences from these two
  // starting figures.
  const before = sumOf(await booked());
  const tillBefore = (await ledger()).closingKurus;

  await page.getByText('Ön Muhasebe').click();
  await press('Gün');
  const dialog = page.getByRole('dialog');
  await page.getByRole('button', { name: 'Gider Ekle' }).focus();
  for (let receipt = 1; receipt <= 10; receipt++) {
    // The next Enter opens the dialog again, which works only if closing it has given the focus
    // back to this button.
    await page.locator('button:focus', { hasText: 'Gider Ekle' }).waitFor();
    await page.keyboard.press('Enter');
    await dialog.waitFor();
    // Amounts run from 100,50 to 1000,50 lira. No field is pressed first, so the dialog itself has
    // to put the focus on the amount.
    await page.keyboard.type(`${receipt}00,50`);
    await page.keyboard.press('Enter');
    await dialog.waitFor({ state: 'hidden' });
  }
  // 100 + 200 + ... + 1000 is 5500 lira, and ten times 50 kurus adds 5: 5505 lira, or 550,500
  // kurus.
  expect(sumOf(await booked())).toBe(before + 550_500);

  // The last one was 900 lira, and is not paid yet.
  await page
    .getByRole('row', { name: /₺1\.000,50/ })
    .getByRole('button', { name: 'Düzelt' })
    .click();
  await dialog.getByLabel('Tutar').fill('900');
  await dialog.getByRole('button', { name: 'Ödenmedi' }).click();
  await press(/^Düzeltmeyi kaydet/);
  await dialog.waitFor({ state: 'hidden' });
  await page
    .getByRole('row', { name: /₺900,00/ })
    .getByRole('button', { name: 'Ödendi olarak işaretle' })
    .click();
  await dialog.getByRole('button', { name: 'Nakit' }).click();
  await dialog.getByRole('button', { name: 'Ödendi', exact: true }).click();
  await dialog.waitFor({ state: 'hidden' });

  // Of the 550,500 kurus, 100,050 go and 90,000 come in their place: 540,450.
  const totalKurus = before + 540_450;
  expect(sumOf(await booked())).toBe(totalKurus);
  const { closingKurus } = await ledger();
  // The till falls by the whole sum, so the nine receipts saved without naming a way to pay count
  // as cash, just like the tenth.
  expect(closingKurus).toBe(tillBefore - 540_450);
  const total = formatKurus(totalKurus);
  await page.getByText(`${wholeLira(totalKurus)} gider.`).waitFor();
  await page
    .getByRole('row', { name: /^Toplam/ })
    .getByText(total, { exact: true })
    .waitFor();
  // A dot in the formatted sum would match any character in a pattern, hence the escaping.
  await page.getByRole('button', { name: new RegExp(`Gider ${total.replaceAll('.', '\\.')}$`) }).waitFor();
  await page.getByText(minusMoney(closingKurus), { exact: true }).waitFor();
  await page.getByText(/Gider ödendi: .* · ₺900,00/).waitFor();
});

test('receipts are typed one behind the other, also over a slow line', async () => {
  const { page, cloud } = program;
  const today = istanbulBusinessDate(Date.now());
  const { ask } = await signInAt(cloud);
  cloud.faults.set('POST /expenses', { lateMs: 500 });
  await page.reload();
  await page.getByText('Ön Muhasebe').click();
  await page.getByRole('button', { name: 'Gider Ekle' }).click();
  // Nothing here waits for an answer: the next amount is typed at once, into a field that must
  // already be empty and have the focus.
  async function saveAndGoOn(amount: string) {
    await page.keyboard.type(amount);
    await page.getByRole('button', { name: 'Kaydet ve yenisi' }).click();
  }
  for (const amount of ['71', '71', '72']) await saveAndGoOn(amount);
  const booked = async () => (await ask('GET', `/expenses?from=${today}&to=${today}`)).body as ExpenseDto[];
  // The band from 71 to 74 lira leaves out what the first test booked. The plain sort compares as
  // text, which is right here because these figures all have four digits.
  const amounts = async () =>
    (await booked())
      .map(({ amountKurus }) => amountKurus)
      .filter((kurus) => kurus >= 7100 && kurus <= 7400)
      .sort();
  // The two equal amounts are two receipts and must not be merged into one.
  await expect.poll(amounts).toEqual([7100, 7100, 7200]);

  // Another amount stands there by the time that one is refused.
  const fail = { status: 500, message: 'common.serverError' };
  // The fault holds for one request: 73 is refused, and 74 gets through.
  cloud.faults.set('POST /expenses', { lateMs: 500, fail, times: 1 });
  await saveAndGoOn('73');
  await page.keyboard.type('74');
  await page.getByText('₺73,00 eklenmemiş olabilir').waitFor();
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  // 7300 lies within the band, so it would show up here if the refused receipt had been booked
  // after all.
  expect(await amounts()).toEqual([7100, 7100, 7200, 7400]);
});
