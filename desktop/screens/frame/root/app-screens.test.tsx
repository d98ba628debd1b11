/*
 * Renders the whole AppScreens against a fake service and follows sessions, parked carts and
 * closed screens through it. Tests act from three sides: answers and pushes of the service, calls
 * to the navigation and the order desk, and clicks or keys in the page. They then read the page or
 * the root store. That store outlives a render, so it is put back to START after each test, once
 * the page is gone.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ScreenProps } from '@screens/base/views/screen-props';
import type { OrderDto } from '@shared/domain/orders/order';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { AppScreens } from './app-screens';
import { openParkedList, START } from './navigation';
import { editOrder, takeOrder } from './order-desk';
import { go, root } from './root';
import { screens } from './views';
import { nav } from './ways';
// Fetched before the first test, which would wait for it.
import './workplace';

// The screens themselves have their own tests.
vi.mock('./views', async () => {
  // Imported in here because vi.mock is hoisted above the file's imports, whose names may not be
  // ready when the factory runs.
  const { VIEWS } = await import('@screens/base/views/view');
  return {
    screens: Object.fromEntries(VIEWS.map((view) => [view, () => null])),
    // AppScreens calls this half a second after it mounts, so it has to exist even though there is
    // nothing to fetch.
    fetchScreens() {},
  };
});

const staff = { id: 'user-1', name: 'Deniz', role: 'STAFF', restaurantId: 'restaurant-1' } as const;

// An order screen with a cart of its own, and a key that works in the whole window.
function Order({ prefill, editOrder: edited, onDirtyChange, onBack }: ScreenProps['order']) {
  const [lines, setLines] = useState(0);
  useEffect(() => onDirtyChange(lines > 0, prefill?.customerName ?? null), [lines]);
  // A hidden Activity runs the cleanup of its effects but keeps state. A parked order therefore
  // loses this listener while its count stays, and gets the listener back when it is shown again.
  useEffect(() => {
    const addLine = () => setLines((count) => count + 1);
    window.addEventListener('keydown', addLine);
    return () => window.removeEventListener('keydown', addLine);
  }, []);
  return (
    <button type="button" onClick={onBack}>
      {`${prefill?.customerName ?? edited?.id}: ${lines}`}
    </button>
  );
}
// Screens are looked up on this object at each render, so replacing them here, before any test
// renders, is enough.
screens.order = Order;
screens.customers = () => <p>müşteriler</p>;

afterEach(() => {
  cleanup();
  root.setState(START, true);
});

/**
 * Given answers replace the default as a whole: a test that passes only api:request has to push
 * its user.
 */
async function start(answers: Parameters<typeof fakeBridge>[0] = { 'session:get': () => staff }) {
  const service = fakeBridge(answers);
  render(<AppScreens />);
  // The first wait lets the session's answer arrive and boot the app, the second lets the lazily
  // imported workplace load.
  await act(async () => {});
  await act(() => vi.dynamicImportSettled());
  return service;
}

const addLine = () => act(() => void fireEvent.keyDown(window));
/**
 * Roles are only found in what is visible, so a parked order doesn't match, and two visible orders
 * would make this throw.
 */
const shown = () => screen.getByRole('button', { name: /: \d+$/ }).textContent;
const take = (customerName: string, callLogId?: string) =>
  act(() => takeOrder({ customerName, ...(callLogId && { callLogId }) }));

test('nothing is shown until the service says who is signed in', async () => {
  // Replaced by the promise's own resolve once the service is asked, so that the test decides when
  // the answer comes.
  let answer = (_user: typeof staff | null) => {};
  await start({ 'session:get': () => new Promise((resolve) => (answer = resolve)) });
  expect(document.body.textContent).toBe('');
  await act(async () => answer(staff));
  expect(root.getState().view).toBe('launcher');
});

test('a window whose service cannot tell who is signed in offers to sign in', async () => {
  await start({
    'session:get': () => {
      throw new Error('the database is locked');
    },
  });
  expect(root.getState()).toMatchObject({ booted: true, view: 'login' });
});

test('an interrupted order waits hidden, hears no keys, and comes back with its lines', async () => {
  const service = await start();
  take('Ayşe');
  addLine();
  take('Burak');
  addLine();
  addLine();
  expect(shown()).toBe('Burak: 2');

  act(() => nav.onOpenLauncher());
  addLine();
  // A search by text finds hidden elements too, so Burak's screen has left the page altogether.
  // Only Ayşe's cart was parked, when Burak's order opened.
  expect(screen.queryByText(/Burak/)).toBeNull();

  const resume = () => {
    act(() => go(openParkedList, true));
    expect(screen.getByText(/^Ayşe · \d\d:\d\d$/)).toBeTruthy();
    fireEvent.click(screen.getByRole('button', { name: 'Devam et' }));
    expect(shown()).toBe('Ayşe: 1');
  };
  resume();

  // The owner has closed this waiter's account. All screens are there by then.
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  // By now the head start of 500 ms is over, so the workplace stays mounted behind the sign-in
  // screen. Earlier it would be unmounted at this point, and the cart's count would be lost with
  // it.
  await act(async () => service.push('session:changed', null));
  expect(root.getState().view).toBe('login');
  // Must not count: the resumed cart still has to show one line.
  addLine();
  await act(async () => service.push('session:changed', staff));
  resume();
});

test('an order being changed gives way only when staff agree', async () => {
  const service = await start();
  // The path is the second argument of a request. Other channels may have none, hence the template
  // string before the match.
  const handledCalls = () =>
    service.asked.map(({ args }) => args[1]).filter((path) => /^\/calls/.test(`${path}`));
  act(() => editOrder({ id: 'order-1' } as OrderDto));
  addLine();

  take('Ayşe', 'call-1');
  // The question alone changes neither the order's number nor its target; the new order only waits
  // in askedOrder.
  expect(root.getState()).toMatchObject({ orderMountSeq: 1, editTarget: { id: 'order-1' } });
  fireEvent.click(screen.getByRole('button', { name: 'Vazgeç' }));
  expect(shown()).toBe('order-1: 1');
  expect(handledCalls()).toEqual([]);

  take('Ayşe', 'call-1');
  fireEvent.click(screen.getByRole('button', { name: 'Onayla' }));
  expect(shown()).toBe('Ayşe: 0');
  // An edit is never parked, so agreeing drops its line for good. The call is reported as handled
  // only now, since that happens when the order really opens.
  expect(root.getState().parkedOrders).toEqual([]);
  expect(handledCalls()).toEqual(['/calls/call-1/handled']);
});

test('a screen that the owner closed stays closed to staff, whoever signs in', async () => {
  const settings = restaurantSettingsDtoSchema.parse({ staffAccess: { customers: false } });
  const service = await start({ 'api:request': cloud({ 'GET /restaurant/settings': settings }) });
  const blocked = 'Bu ekran personel için kapalı.';
  await act(async () => service.push('session:changed', staff));
  act(() => nav.onOpenCustomers());
  expect(await screen.findByText(blocked)).toBeTruthy();

  // The view is still the same; only the user's role has changed, and that alone must lift the
  // block.
  await act(async () => service.push('session:changed', { ...staff, id: 'user-2', role: 'OWNER' }));
  expect(screen.getByText('müşteriler')).toBeTruthy();

  await act(async () => service.push('session:changed', null));
  expect(root.getState().view).toBe('login');
});

test('an owner who was made staff meanwhile is one from the next screen on', async () => {
  const settings = restaurantSettingsDtoSchema.parse({ staffAccess: { customers: false } });
  const service = await start({
    'session:get': () => ({ ...staff, role: 'OWNER' }),
    'api:request': cloud({ 'GET /restaurant/settings': settings }),
  });
  // No session:changed is pushed, so the app can learn of the new role only by asking the service
  // again.
  service.answer({ 'session:get': () => staff });
  act(() => nav.onOpenCustomers());
  expect(await screen.findByText('Bu ekran personel için kapalı.')).toBeTruthy();

  // As an announcement would lead there.
  act(() => nav.onNavigate('orderScreen'));
  expect(screen.queryByText('Bu ekran personel için kapalı.')).toBeNull();
  act(() => nav.onNavigate('reports'));
  // Closed as well, though the settings above name only customers. It has to show at once, without
  // another wait.
  expect(screen.getByText('Bu ekran personel için kapalı.')).toBeTruthy();
});
