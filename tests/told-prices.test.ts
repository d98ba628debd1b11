/*
 * Plays evenings by chance in which staff take orders while prices change in the cloud, and checks
 * that the bill and the receipt show the sum that was told. Phone orders go through an order pad
 * and rounds at a table through the service of the tables screen, both within one till. Each
 * helper notes the sum before it sends, and the test gathers these sums by order id. The changes
 * are made directly in the cloud's data, so the till learns of them only when it asks.
 */
import type { CartLineDraft } from '@core/cart/cart-line';
import { buildPickerDraft, pickerGroups, pickerVariants } from '@core/menu/product-picker';
import { roundTotalKurus } from '@core/tables/sheet-totals';
import { pickCustomer } from '@screens/phone-order/order/order-customer';
import { totalsOf } from '@screens/phone-order/order/order-draft';
import { ORDER_KINDS } from '@screens/phone-order/order/order-kinds';
import { readPriceRules, updateMenu } from '@screens/phone-order/order/order-menu';
import { createOrderPad } from '@screens/phone-order/order/order-pad';
import { sendOrder } from '@screens/phone-order/order/send-order';
import type { TableService } from '@screens/tables/service/table-service';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type PracticePrinter, startPracticePrinter } from '../practice/printer';
import { type Cloud, startCloud } from '../practice-cloud/cloud';
import { createRandom, type Random } from '../practice-cloud/data/random';
import { receiptTotals } from './evening/papers';
import { aPriceRule } from './fixtures/price-rule';
import { soon } from './soon';
import { startTableTill, type TableTill } from './table-till';

let cloud: Cloud;
let printer: PracticePrinter;
let till: TableTill;
beforeEach(async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  // Needs the address of the cloud and the connection to the printer, so both have to be up
  // before. Stopping goes the other way round.
  till = await startTableTill(cloud, printer);
});
afterEach(async () => {
  await till.stop();
  await Promise.all([cloud.close(), printer.turnOff()]);
});

// As staff may choose it.
function anyDish({ pick, between }: Random, menu: MenuSnapshot): CartLineDraft {
  const product = pick(menu.categories.flatMap(({ products }) => products.filter(({ active }) => active)));
  const variants = pickerVariants(product);
  // Takes the first options in the order of the menu, as many as chance gives between the least
  // and the most allowed. If fewer are active, slice gives just those.
  const selected = pickerGroups(product).map(({ id, minSelect, maxSelect, modifiers }) => {
    const offered = modifiers.filter(({ active }) => active).map((modifier) => modifier.id);
    return [id, offered.slice(0, between(minSelect, maxSelect))] as const;
  });
  // A product without variants must be drafted with null, and pick would have nothing to choose
  // from.
  const variantId = variants.length > 0 ? pick(variants).id : null;
  return buildPickerDraft(product, { variantId, selected: new Map(selected), note: '' });
}

// The office may do it at any moment, and tells nobody.
function changePrices({ pick, between, chance }: Random) {
  const categories = cloud.restaurant.categories;
  for (const dish of categories.flatMap(({ products }) => products)) {
    // A dish and its variants change independently, by whole lira and only upwards: a draw of 3
    // adds 300 kuruş.
    for (const priced of [dish, ...dish.variants]) if (chance(20)) priced.priceKurus += between(1, 20) * 100;
  }
  const happyHour = aPriceRule({
    days: [...WEEKDAYS],
    startMinute: 0,
    endMinute: 0,
    categoryIds: categories.filter(() => chance(60)).map(({ id }) => id),
    percent: between(1, 90),
    channels: pick([['TABLE', 'DELIVERY'], ['PICKUP'], ['TABLE'], ['DELIVERY', 'PICKUP']]),
  });
  // Replaces whatever rules were there, so a discount that a caller was told of can end while the
  // order is still being taken.
  cloud.restaurant.priceRules = chance(60) ? [happyHour] : [];
}

const orderOf = (id: string) => cloud.restaurant.orders.find((order) => order.id === id)!;

// Takes a phone order or changes one, and answers what staff told the caller.
async function serveCaller(random: Random, note: string, edited: OrderDto | null) {
  // With edited null the pad begins a new order, otherwise it begins with the one given.
  const { chance, pick, between } = random;
  const pad = createOrderPad({}, edited);
  pickCustomer(pad, { ...cloud.restaurant.customers[0]!, orderCount: 0, lastOrderAt: null });
  // The function is kept and not its result: each call reads the state as it is after the changes
  // before.
  const state = pad.store.getState;
  pad.readSettings(cloud.restaurant.settings);
  // Must be finished before the first dish, which is chosen from the menu in the priced state.
  await Promise.all([updateMenu(pad, true), readPriceRules(pad)]);
  pad.change(() => ({ note }));
  for (let left = between(1, 4); left > 0; left -= 1) {
    pad.add(anyDish(random, state().priced!.menu));
    if (chance(30)) pad.setLinePrice(pick(state().lines).id, between(0, 500) * 100, null);
    if (chance(30)) pad.changeCart({ type: 'increment', id: pick(state().lines).id });
    if (chance(30)) pad.pickKind(pick(ORDER_KINDS));
    if (chance(50)) changePrices(random);
    // The office may have changed prices just before. Half of the time the pad hears of new rules,
    // otherwise it goes on with the ones it has.
    if (chance(50)) await readPriceRules(pad);
  }
  // Read before sending, because this is the sum that the caller hears. Whatever the cloud works
  // out afterwards has to match it.
  const toldKurus = totalsOf(state())!.grandTotalKurus;
  const { order } = (await sendOrder(pad))!;
  return { id: order.id, toldKurus };
}

// The same for a round at a table, and all that its guests were told before.
async function serveGuests(random: Random, service: TableService, toldBefore: number) {
  const { chance, pick, between } = random;
  for (let left = between(1, 3); left > 0; left -= 1) {
    service.add(anyDish(random, service.store.getState().menu!.menu));
    if (chance(50)) changePrices(random);
  }
  const { cart } = service.store.getState();
  // Must work on the cart as it is after the loop, since one of its lines is raised by one.
  if (chance(30)) service.changeCart({ type: 'increment', id: pick(cart).id });
  // Reads the cart anew, because the one above was taken before the increment. Only this round is
  // added up: with 12 000 told before and 4500 now, the guests expect 16 500.
  const toldKurus = toldBefore + roundTotalKurus(service.store.getState().cart);
  const { id } = (await service.confirmEntry())!;
  return { id, toldKurus };
}

test('callers and guests pay what they were told, whatever the office changes meanwhile', async () => {
  // A fixed seed, so the same choices come again on each run. An additional draw anywhere shifts
  // all that follow it.
  const random = createRandom(27);
  const told = new Map<string, number>();
  for (let index = 0; index < 15; index += 1) {
    const note = `#${index}`;
    const taken = await till.press(() => serveCaller(random, note, null));
    told.set(taken.id, taken.toldKurus);
    if (random.chance(50)) continue;
    // Setting the same id again replaces the sum, so what counts is what the caller was told last.
    const changed = await till.press(() => serveCaller(random, note, orderOf(taken.id)));
    told.set(changed.id, changed.toldKurus);
  }
  for (const tableName of ['B-1', 'B-2']) {
    let toldKurus = 0;
    for (let round = 0; round < 4; round += 1) {
      // Sits down anew for each round, while the sum told so far is carried from one round to the
      // next.
      await till.sitDown(tableName);
      const served = await till.press((service) => serveGuests(random, service, toldKurus));
      toldKurus = served.toldKurus;
      told.set(served.id, toldKurus);
    }
  }
  // A map keeps the place of a key that is set again, so the ids and the sums line up one to one.
  expect([...told.keys()].map((id) => orderOf(id).grandTotalKurus)).toEqual([...told.values()]);

  await till.ask('orders:refresh');
  for (const id of told.keys()) await till.ask('orders:print', id, ['receipt']);
  // A receipt is found by the note of a phone order. An order whose note is null goes by its daily
  // number.
  const receipts = [...told].map(([id, kurus]) => {
    const { note, dailyNumber } = orderOf(id);
    return [note ?? String(dailyNumber), kurus] as const;
  });
  // Papers come out after the call has been answered, so the comparison is repeated until all of
  // them are there.
  await soon(() => expect(receiptTotals(printer.papers)).toEqual(new Map(receipts)));
});
