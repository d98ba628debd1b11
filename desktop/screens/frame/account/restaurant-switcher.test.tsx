/*
 * Renders the switcher against a fake bridge and drives it through button names and visible text.
 * The fake answers the list, creation and switch requests, and its `asked` record shows which of
 * them the component really sent. Several tests change the fake's list or connection between two
 * presses, to check that the switcher reads the list again instead of relying on what it already
 * had.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { AccountRestaurantDto } from '@shared/records/accounts/account-restaurants';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, onTestFinished, test } from 'vitest';
import { root } from '../root/root';
import { RestaurantSwitcher } from './restaurant-switcher';

afterEach(cleanup);

const kadikoy: AccountRestaurantDto = { id: 'r1', name: 'Çınar Kadıköy', role: 'STAFF', current: true };
const moda: AccountRestaurantDto = { id: 'r2', name: 'Çınar Moda', role: 'STAFF', current: false };

/**
 * The async `act` lets the list request and the renders that follow it settle before a test looks
 * at the screen.
 */
const show = (isOwner: boolean) =>
  act(async () => render(<RestaurantSwitcher restaurantName="Çınar Kadıköy" isOwner={isOwner} />));
/**
 * A string name has to match in full, and `getByRole` throws on no match or on several, so each
 * press also asserts that exactly one such button is there.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

// The third and fourth cases get a body that is no list. Staff then see plain text, while an owner
// still gets the button, since adding a restaurant needs no list.
test.each([
  { who: 'staff of one restaurant', isOwner: false, body: [kadikoy], canChoose: false },
  { who: 'staff of two', isOwner: false, body: [kadikoy, moda], canChoose: true },
  { who: 'staff without an answer', isOwner: false, body: { error: 'no list' }, canChoose: false },
  { who: 'an owner without an answer', isOwner: true, body: { error: 'no list' }, canChoose: true },
])('$who: a choice is offered: $canChoose', async ({ isOwner, body, canChoose }) => {
  fakeBridge({ 'api:request': cloud({ 'GET /auth/restaurants': body }) });
  await show(isOwner);
  // Throws if the name is missing, so the name is required in all four cases, with or without a
  // button.
  screen.getByText('Çınar Kadıköy');
  expect(screen.queryByRole('button') !== null).toBe(canChoose);
});

test('only another restaurant is asked for, and a refusal is told, also after the list was closed', async () => {
  // Replaced once a switch is asked for. Until the test calls it, that request stays pending.
  let refuse = () => {};
  const service = fakeBridge({
    'api:request': cloud({ 'GET /auth/restaurants': [kadikoy, moda] }),
    'session:switch': () =>
      new Promise((resolve) => {
        refuse = () => resolve({ ok: false, error: 'pending-sync' });
      }),
  });
  await show(false);
  await press('Restoran değiştir');
  expect(screen.queryByText('Restoran Ekle')).toBeNull();
  // The current restaurant comes first on purpose: if choosing it sent anything, `r1` would appear
  // before `r2` in the requests compared below.
  await press('Çınar Kadıköy');
  await press('Çınar Moda');
  expect(service.asked.filter(({ channel }) => channel === 'session:switch')).toEqual([
    { channel: 'session:switch', args: ['r2'] },
  ]);
  // Closes the list while the switch is still pending, so the refusal arrives when the buttons
  // that caused it are gone.
  fireEvent.keyDown(document.activeElement as Element, { key: 'Escape' });
  expect(screen.queryByRole('list')).toBeNull();
  await act(async () => refuse());
  expect(screen.getByRole('status').textContent).toBe(
    'Bu kasada gönderilmemiş sipariş var; önce gönderilsin.',
  );
});

test('whoever has parked carts is asked before they are lost', async () => {
  const service = fakeBridge({
    'api:request': cloud({ 'GET /auth/restaurants': [kadikoy, moda] }),
    'session:switch': () => ({ ok: false, error: 'network' }),
  });
  const isSwitched = () => service.asked.some(({ channel }) => channel === 'session:switch');
  // The root store outlives a single render, so the parked cart is taken out again when the test
  // ends, even if it fails. Otherwise later tests would be asked about it too.
  root.setState({ parkedOrders: [{ seq: 1, prefill: null, customer: 'Elif', parkedAt: Date.now() }] });
  onTestFinished(() => root.setState({ parkedOrders: [] }));
  await show(false);
  // The first round declines and the second confirms. Because the check for a switch comes before
  // each answer, the one in the second round also proves that declining sent nothing.
  for (const answer of ['Vazgeç', 'Restoran değiştir']) {
    await press('Restoran değiştir');
    await press('Çınar Moda');
    screen.getByText('1 bekleyen sepet silinecek. Yine de geçilsin mi?');
    expect(isSwitched()).toBe(false);
    await press(answer);
  }
  expect(isSwitched()).toBe(true);
});

test('an owner adds a restaurant and finds it in the list', async () => {
  // The fake cloud answers with this same array, so the push during the POST is what the next read
  // of the list brings.
  const list = [kadikoy];
  const service = fakeBridge({
    'api:request': cloud({
      'GET /auth/restaurants': list,
      'POST /auth/restaurants': () => {
        list.push(moda);
        return { ok: true, status: 201, body: moda };
      },
    }),
  });
  await show(true);
  await press('Restoran değiştir');
  await press('Restoran Ekle');
  // The padded name and the blank phone are deliberate: the body expected below has the name
  // trimmed and no phone at all.
  fireEvent.change(screen.getByLabelText('Restoran adı'), { target: { value: ' Çınar Moda ' } });
  fireEvent.change(screen.getByLabelText('Telefon'), { target: { value: '  ' } });
  await press('Restoranı Aç');

  // A request's arguments are method, path and body, so index 0 finds the POST and index 2 is what
  // it carried.
  const sent = service.asked.find(({ args }) => args[0] === 'POST');
  expect(JSON.stringify(sent?.args[2])).toBe('{"name":"Çınar Moda"}');
  expect(screen.getByRole('status').textContent).toBe('Çınar Moda eklendi');
  await press('Restoran değiştir');
  screen.getByRole('button', { name: 'Çınar Moda' });
});

test('a restaurant whose answer was lost is not opened twice', async () => {
  const list = [kadikoy];
  let isCut = false;
  // The POST adds the restaurant and only then cuts the line, so it exists although the caller
  // sees a failure. While `isCut` holds, reading the list fails as well.
  const service = fakeBridge({
    'api:request': cloud({
      'GET /auth/restaurants': () =>
        isCut ? { ok: false, status: 0, body: null } : { ok: true, status: 200, body: list },
      'POST /auth/restaurants': () => {
        list.push(moda);
        isCut = true;
        return { ok: false, status: 0, body: null };
      },
    }),
  });
  await show(true);
  await press('Restoran değiştir');
  await press('Restoran Ekle');
  fireEvent.change(screen.getByLabelText('Restoran adı'), { target: { value: 'Çınar Moda' } });
  await press('Restoranı Aç');
  screen.getByRole('alert');
  isCut = false;
  // The line is back and the list already holds the name. This press has to end in success without
  // a second POST, hence the length of 1 below.
  await press('Restoranı Aç');
  expect(service.asked.filter(({ args }) => args[0] === 'POST')).toHaveLength(1);
  expect(screen.getByRole('status').textContent).toBe('Çınar Moda eklendi');
});

test('a restaurant that was opened after all is in the list, whenever the line is back', async () => {
  const list = [kadikoy];
  let isCut = false;
  // The list is copied for each answer, so the later push cannot slip into an array the component
  // already holds. Only a new read can show the restaurant.
  fakeBridge({
    'api:request': cloud({
      'GET /auth/restaurants': () =>
        isCut ? { ok: false, status: 0, body: null } : { ok: true, status: 200, body: [...list] },
      'POST /auth/restaurants': () => {
        list.push(moda);
        isCut = true;
        return { ok: false, status: 0, body: null };
      },
    }),
  });
  await show(true);
  await press('Restoran değiştir');
  await press('Restoran Ekle');
  fireEvent.change(screen.getByLabelText('Restoran adı'), { target: { value: 'Çınar Moda' } });
  await press('Restoranı Aç');
  // Gives up in the form while the line is still cut. Opening the list afterwards is what triggers
  // the read that finds the restaurant.
  await press('Vazgeç');
  isCut = false;
  await press('Restoran değiştir');
  screen.getByRole('button', { name: 'Çınar Moda' });
});
