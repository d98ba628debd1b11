/*
 * Takes a phone order from the first key to the paper, changes it after prices have moved, and
 * takes another while the cloud is cut off. The keys go to whatever has the focus, so the test
 * also checks that the focus moves on properly: a wrong stop would put the text in the wrong
 * place. The waits between the keys are needed because a key pressed before its list or dialog is
 * there would be lost or hit something else.
 */
import type { Dazazedere } from '@bridge/contract';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Program } from '../practice/program';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import { dishNamed } from '../practice-cloud/menu/menu';
import { programTest } from './program-test';
import { soon } from './soon';

declare const dazazedere: Dazazedere;

/**
 * Signs in through the bridge without touching the form. The page was already open by then, so it
 * is loaded again to begin with the session.
 */
async function openOrders({ page }: Program) {
  await page.evaluate(
    ({ username, password }) => dazazedere.session.login(username, password),
    PRACTICE_USER,
  );
  await page.reload();
  await page.getByText('Online Sipariş').click();
}

async function press({ keyboard }: Page, ...keys: string[]) {
  for (const key of keys) await keyboard.press(key);
}

/**
 * Types and confirms without choosing a field first. It works for whatever has the focus, and is
 * used below for a note too.
 */
async function search({ keyboard }: Page, product: string) {
  await keyboard.type(product);
  await keyboard.press('Enter');
}

programTest(
  'orders are taken by keyboard, changed, and kept while the cloud is away',
  async ({ program }) => {
    const { page, cloud, printer } = program;
    const { restaurant } = cloud;
    const newOrder = page.getByRole('button', { name: 'Yeni Sipariş' });
    // Two addresses are needed, so that picking the second can be told from leaving the first as
    // it was.
    const customer = restaurant.customers.find(({ addresses }) => addresses.length === 2)!;
    await openOrders(program);

    await newOrder.click();
    await page.getByText('Adana Dürüm', { exact: true }).waitFor();
    await press(page, 'Tab', 'Tab');
    await page.keyboard.type(customer.name);
    await page.getByRole('button', { name: customer.name }).waitFor();
    // Enter takes the customer and the arrow moves on to the second address, which the order is
    // checked for below.
    await press(page, 'Enter', 'ArrowDown');

    await search(page, 'adana');
    await page.getByRole('dialog', { name: 'Adana Dürüm' }).waitFor();
    // Space ticks the option that has the focus, Acısız, and Enter puts the dish in the basket.
    await press(page, 'Tab', 'Space', 'Enter');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    // To the new line: one more of it, and a note.
    await search(page, 'ayran');
    // The arrow goes to the line just added, the plus makes it two, and Enter opens its note,
    // which the next line fills in.
    await press(page, 'ArrowRight', '+', 'Enter');
    await search(page, 'soğuk');
    await page.keyboard.press('Control+Enter');
    await page.getByText('Sipariş #1 alındı ve yazdırıldı').waitFor();

    const order = restaurant.orders.at(-1)!;
    expect(order).toMatchObject({ customerId: customer.id, addressId: customer.addresses[1]?.id });
    expect(order.items).toMatchObject([
      { productName: 'Adana Dürüm', modifiers: [{ modifierName: 'Acısız' }] },
      { productName: 'Ayran', qty: 2, unitPriceKurus: 4500, note: 'soğuk' },
    ]);
    await soon(() => expect(printer.papers.length).toBeGreaterThan(0));

    // Ayran has become dearer since, but not for this customer.
    dishNamed(restaurant, 'Ayran').priceKurus = 9900;
    cloud.menu.setStock(restaurant, 'Su', false);
    await page.getByRole('button', { name: 'Detay' }).click();
    await page.getByRole('button', { name: 'Düzenle' }).click();
    await page.getByRole('list', { name: 'Sepet' }).waitFor();
    // The new price has to be on the screen before ayran is added, or the old one might still be
    // used.
    await page.getByText('₺99,00').first().waitFor();
    await search(page, 'ayran');
    await page.getByRole('button', { name: 'Değişiklikleri Kaydet' }).click();
    await page.getByText('Sipariş #1 güncellendi').waitFor();
    const prices = restaurant.orders.at(-1)!.items.map(({ unitPriceKurus }) => unitPriceKurus);
    // The two lines from before keep their prices, ayran at 4500. The one added now costs 9900 and
    // stands on a line of its own.
    expect(prices).toEqual([28_000, 4500, 9900]);

    await newOrder.click();
    await page.getByRole('button', { name: 'Tezgah' }).click();
    await search(page, 'ayran');
    // Cut after the basket is filled and before the order is sent. One order was taken before, so
    // the provisional number is 2.
    cloud.cutOff(true);
    await page.keyboard.press('Control+Enter');
    await page.getByText('GEÇİCİ #2 olarak kaydedildi').waitFor();
  },
);
