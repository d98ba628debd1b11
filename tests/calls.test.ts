import type { Dazazedere } from '@bridge/contract';
import { expect } from 'vitest';
import type { Program } from '../practice/program';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import { REGULAR } from '../practice-cloud/customers/practice-customers';
import { closeCall } from './close-call';
import { programTest } from './program-test';
import { soon } from './soon';

declare const dazazedere: Dazazedere;

// Without a single press, as in a window that nobody has touched since the morning.
async function openUntouched({ page }: Program) {
  await page.evaluate(
    ({ username, password }) => dazazedere.session.login(username, password),
    PRACTICE_USER,
  );
  await page.reload();
  await page.getByText('CallerID').waitFor();
  await page.evaluate(() => {
    const { createOscillator } = AudioContext.prototype;
    AudioContext.prototype.createOscillator = function () {
      Object.assign(window, { playing: this });
      return createOscillator.call(this);
    };
  });
}

const isHeard = ({ page }: Program) =>
  page.evaluate(() => (Reflect.get(window, 'playing') as AudioContext | undefined)?.state === 'running');

programTest('calls ring by themselves, wait their turn, and become orders', async ({ program }) => {
  const { page, cloud } = program;
  const ring = (phone: string) => cloud.calls.ring(cloud.restaurant, phone);
  const popup = page.getByRole('dialog', { name: 'Gelen Arama' });
  const cards = page.getByRole('region', { name: 'Bekleyen çağrılar' });
  await openUntouched(program);

  ring(REGULAR.phone);
  await popup.getByText(REGULAR.name).waitFor();
  await soon(async () => expect(await isHeard(program)).toBe(true));

  // Two more at once. Staff turn to one of them, and nobody counts as missed for it.
  ring('0216 444 55 66');
  ring('0850 000 00 00');
  await cards.getByText('0216 444 55 66').click();
  await popup.getByRole('button', { name: 'Yeni Kayıt' }).click();
  expect(await cards.getByText('Kaçan çağrı').count()).toBe(0);
  await page.keyboard.type('Selin Ak');
  await page.keyboard.press('Control+Enter');

  // The others come forward over the order that is being taken, and leave it alone.
  await closeCall(page, REGULAR.name);
  await closeCall(page, 'Gizli / aracı numara');
  expect(await page.getByLabel('İsim').inputValue()).toBe('Selin Ak');

  await cards.getByText(REGULAR.name).click();
  await page.keyboard.press('Control+Enter');
  await page.getByText(REGULAR.name).waitFor();
  await page.keyboard.type('lahmacun');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Control+Enter');
  await soon(() => {
    const order = cloud.restaurant.orders.at(-1);
    expect(order).toMatchObject({ status: 'NEW', channel: 'PHONE', customerName: REGULAR.name });
  });
});
