/*
 * Runs the store's tools against a faked bridge and checks what happens when answers come late,
 * get overtaken or say nothing. The cases cover a dialog reopened before its first answer, a
 * product's status after the menu is read again, working hours changed elsewhere in the meantime,
 * and a payment method shown before its list is back. Buttons are found by their Turkish labels,
 * so a changed translation breaks these tests too.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { usePress } from '@screens/kit/use-press';
import type { ServerResult } from '@shared/device/server-result';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import { CAPABILITIES } from '@shared/records/integrations/store-controls';
import { cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { StoreTools } from './store-tools';
import { useStore } from './use-store';

afterEach(cleanup);

/**
 * The account needs only its id, the one field that useStore reads. With isLocked fixed at false
 * the tools can still be pressed while a request hangs, which the first test depends on.
 */
function Tools({ platform = 'TIKLA_GELSIN' }: { platform?: keyof typeof CAPABILITIES }) {
  const store = useStore({ id: 'a1' } as never, usePress());
  return <StoreTools store={store} label="Koz" can={CAPABILITIES[platform]} isLocked={false} extra={null} />;
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('hours that arrive after their dialog was left close none that was opened since', async () => {
  let answer = (_: ServerResult) => {};
  // Stays pending until answer is called, so the test decides when the platform replies.
  const sent = new Promise<ServerResult>((resolve) => {
    answer = resolve;
  });
  fakeBridge({ 'api:request': cloud({ 'PUT /integrations/accounts/a1/store/daily-hours': () => sent }) });
  render(<Tools />);
  press('Çalışma saati');
  press('Saatleri gönder');
  press('Kapat');
  // Opens the same tool a second time, while the first sending is still under way.
  press('Çalışma saati');
  answer({ ok: true, status: 200, body: {} });
  // The button is enabled again only once the late answer has been dealt with. Looking for the
  // dialog earlier would prove nothing.
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Saatleri gönder' })).toHaveProperty('disabled', false),
  );
  expect(screen.getByRole('dialog')).toBeDefined();
});

// The faked menu never changes, whatever is sent. After reopening, a told ACTIVE therefore
// replaces the INACTIVE that was sent, while UNKNOWN leaves it standing.
test.each([
  { name: 'tells states', told: 'ACTIVE', shown: 'Aktif' },
  { name: 'tells none', told: 'UNKNOWN', shown: 'Kapalı' },
])('a dish that was switched off here, and on again on a platform that $name', async ({ told, shown }) => {
  const product = { id: 'p1', name: 'Ayran', priceKurus: 4000, status: told };
  const menu = { categories: [{ id: 'c1', name: 'İçecekler', products: [product] }] };
  fakeBridge({
    'api:request': cloud({
      'GET /integrations/accounts/a1/store/menu': menu,
      'PUT /integrations/accounts/a1/store/products/p1/status': {},
    }),
  });
  render(<Tools />);
  const states = () => within(screen.getByRole('group', { name: 'Ayran' }));
  // Gives the text of the one pressed button; getByRole throws if there are none or several.
  const pressed = () => states().getByRole('button', { pressed: true }).textContent;
  press('Platform ürünleri');
  await screen.findByText('Ayran');
  fireEvent.click(states().getByRole('button', { name: 'Kapalı' }));
  // Comes from what was sent, since the menu has not been read again yet.
  await waitFor(() => expect(pressed()).toBe('Kapalı'));
  press('Kapat');
  press('Platform ürünleri');
  await waitFor(() => expect(pressed()).toBe(shown));
});

// Monday is closed by someone else and Tuesday here. If the hours can be read again before
// sending, both end up closed; if not, Monday goes out open, as the dialog first read it.
test.each([
  { name: 'stays as it is', isReadAgain: true, closed: ['mon', 'tue'] },
  { name: "keeps no hours back when it can't be read", isReadAgain: false, closed: ['tue'] },
])(
  'a day that another owner has changed on the platform meanwhile $name',
  async ({ isReadAgain, closed }) => {
    const days = WEEKDAYS.map((day) => ({ day, open: '10:00', close: '22:00', closed: false }));
    // Stands for the platform's own copy: the GET gives it out and the PUT overwrites it.
    let stored = days;
    let isReadable = true;
    const service = fakeBridge({
      'api:request': cloud({
        'GET /integrations/accounts/a1/store/working-hours': () =>
          isReadable
            ? { ok: true, status: 200, body: { days: stored } }
            : { ok: false, status: 429, body: { message: 'platform_rate_limited' } },
        'PUT /integrations/accounts/a1/store/working-hours': (body) => {
          stored = (body as { days: typeof days }).days;
          return { ok: true, status: 200, body: {} };
        },
      }),
    });
    render(<Tools platform="GETIR" />);
    press('Çalışma saatleri');
    fireEvent.click(await screen.findByRole('switch', { name: /^Salı/ }));
    // Has to come after the switch was found, when the dialog has already read Monday as open.
    stored = days.map((each) => (each.day === 'mon' ? { ...each, closed: true } : each));
    isReadable = isReadAgain;
    press('Saatleri gönder');
    await waitFor(() => expect(service.asked.some(({ args }) => args[0] === 'PUT')).toBe(true));
    expect(stored.filter((each) => each.closed).map(({ day }) => day)).toEqual(closed);
  },
);

test('a payment method that was just added stands there as added before the list has been read again', async () => {
  const list = { methods: [{ id: 'm1', name: 'Sodexo', active: null }] };
  const { answer } = fakeBridge({
    'api:request': cloud({ 'GET /integrations/accounts/a1/store/payment-methods': list }),
  });
  render(<Tools platform="GETIR" />);
  press('Ödeme yöntemleri');
  const add = await screen.findByRole('button', { name: /Sodexo/ });
  // From here on the list never arrives, so a switch that is on can only come from the adding
  // itself.
  answer({
    'api:request': cloud({
      'GET /integrations/accounts/a1/store/payment-methods': () => new Promise(() => {}),
      'POST /integrations/accounts/a1/store/payment-methods/m1': {},
    }),
  });
  fireEvent.click(add);
  await screen.findByRole('switch', { name: 'Sodexo', checked: true });
});
