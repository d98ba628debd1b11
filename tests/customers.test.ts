import { formatKurus } from '@shared/domain/money/kurus';
import { expect } from 'vitest';
import type { Program } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { isClosed } from '../practice-cloud/core/order-record';
import { REGULAR } from '../practice-cloud/customers/practice-customers';
import { programTest } from './program-test';

async function openCustomers(program: Program) {
  await signIn(program);
  await program.page.getByText('Online Sipariş').click();
  await program.page.getByRole('button', { name: 'Telefon Siparişi Müşterilerim' }).click();
}

programTest('an unknown caller becomes a customer with two addresses, and orders', async ({ program }) => {
  const { page, cloud } = program;
  const { restaurant } = cloud;
  const call = cloud.calls.ring(restaurant, '0500 111 22 33');
  cloud.calls.end(restaurant, call, 'MISSED');
  await openCustomers(program);
  await page.getByRole('button', { name: 'Kaçan Çağrılar' }).click();
  await page.getByRole('button', { name: 'Rehbere ekle' }).first().click();

  const dialog = page.getByRole('dialog', { name: 'Yeni Müşteri' });
  const addresses = dialog.getByRole('combobox');
  await dialog.getByLabel('İsim').fill('Ece Kaya');
  await addresses.first().fill('Moda Cad. 9');
  await dialog.getByRole('button', { name: 'Adres Ekle' }).click();
  // Longer than the cloud keeps.
  await addresses.last().fill('Bahariye Cad. '.repeat(40));
  await dialog.getByRole('button', { name: 'Kaydet' }).click();
  const added = () => restaurant.customers.find(({ name }) => name === 'Ece Kaya');
  const stored = () => added()?.addresses.map(({ fullText }) => fullText);
  await expect.poll(stored).toEqual(['Moda Cad. 9']);

  await addresses.last().fill('Bahariye Cad. 1');
  await dialog.getByRole('button', { name: 'Kaydet' }).click();
  await page.getByText('Müşteri eklendi').waitFor();
  expect(stored()).toEqual(['Moda Cad. 9', 'Bahariye Cad. 1']);
  expect(added()).toMatchObject({ phone: '+905001112233' });

  await page.getByRole('row', { name: 'Ece Kaya' }).getByRole('button', { name: 'Sipariş Al' }).click();
  await page.getByRole('button', { name: 'Ece Kaya' }).or(page.getByText('Ece Kaya')).first().waitFor();
  await page.getByText('Moda Cad. 9').first().waitFor();
});

programTest('one till changes the address, another the note: both stay', async ({ program }) => {
  const { page, cloud } = program;
  const regular = cloud.restaurant.customers.find(({ id }) => id === REGULAR.id)!;
  await openCustomers(program);
  await page.getByPlaceholder('Ad, telefon ya da adres ara').fill(REGULAR.name);
  await page.getByRole('button', { name: 'Bilgi' }).click();
  await page.getByRole('tab', { name: 'Adresler' }).click();
  regular.note = 'Zile basmayın';
  await page.getByLabel('Adres Tarifi').fill('Arka kapı');
  await page.getByRole('button', { name: 'Kaydet' }).click();
  await page.getByText('Müşteri kaydedildi').waitFor();
  expect(regular).toMatchObject({ note: 'Zile basmayın', addresses: [{ directions: 'Arka kapı' }] });

  await page.getByRole('button', { name: 'Sil', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sil' }).click();
  await page.getByText('Kayıtlı müşteri yok').waitFor();
  await page.getByRole('button', { name: 'Silinen Kullanıcı' }).click();
  await page.getByRole('button', { name: 'Geri al' }).click();
  await page.getByText('Silinmiş kullanıcı yok').waitFor();
  expect(regular.archivedAt).toBeNull();
});

programTest('a ring moves the report on the phone by itself', async ({ program }) => {
  const { page, cloud } = program;
  const { restaurant } = cloud;
  const sold = restaurant.orders.filter(
    (order) => order.customerId && isClosed(order) && order.orderDate === restaurant.orders.at(-1)!.orderDate,
  );
  await openCustomers(program);
  await page.getByRole('button', { name: 'Raporlar' }).click();
  await page.getByRole('button', { name: 'Gün', exact: true }).click();
  const missedCalls = page.locator('table[aria-label="Cevapsız Çağrılar"]');
  await missedCalls.getByRole('row').first().waitFor();
  const call = cloud.calls.ring(restaurant, '0500 111 22 33');
  cloud.calls.end(restaurant, call, 'MISSED');
  await missedCalls.getByText('0500 111 22 33').waitFor();
  // The caller's card lies over the report.
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Önceki', exact: true }).click();
  const total = formatKurus(sold.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0));
  await page.getByText(total, { exact: true }).first().waitFor();
});
