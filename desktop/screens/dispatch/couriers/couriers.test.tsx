/*
 * Drives the whole couriers screen against a fake bridge and checks what staff see and what is
 * sent. `openWith` sets up a cloud with two restaurants, whose answers a test can replace one by
 * one. Two tests let a write take effect while its answer is lost, which works because the fake
 * reads `house.couriers` anew at each request. Labels are looked up in Turkish, so the i18n start
 * has to be imported.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import Couriers from './couriers';

// Unmounts the last test's screen, which would otherwise stay in the document and be found by the
// next one.
afterEach(cleanup);

/**
 * `number` has to be a single digit to keep id and phone at their length: 3 gives the phone
 * +905320000003.
 */
const courier = (number: number, name: string) => ({
  id: `019b3f60-5a00-7a10-8c00-00000000000${number}`,
  name,
  phone: `+90532000000${number}`,
  active: true,
});
const HOUSE = [courier(1, 'Ferhat Kaplan'), courier(2, 'Soner Acar')];
const BRANCH = [courier(3, 'Metin Duman')];

const done = (body: unknown = {}): ServerResult => ({ ok: true, status: 200, body });
/**
 * The id doubles as the name, so a branch's button can be pressed by its id.
 */
const owned = (id: string, current: boolean) => ({ id, name: id, role: 'OWNER', current });

// A cloud with two restaurants, of which the first lists `house`.
function openWith(house: { couriers: readonly object[] }, answers: Record<string, () => ServerResult> = {}) {
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'Kadıköy' }),
    'api:request': async (method, path, _body, options) => {
      // Answers are keyed by method and path, such as "GET /auth/restaurants", and come before the
      // defaults below.
      const own = answers[`${method} ${path}`];
      if (own) return own();
      if (path === '/auth/restaurants') return done([owned('Kadıköy', true), owned('Moda', false)]);
      if (path === '/restaurant/settings') return done(restaurantSettingsDtoSchema.parse({}));
      if (path === '/dispatch/couriers')
        return done(options?.restaurantId === 'Moda' ? BRANCH : house.couriers);
      if (path === '/dispatch/couriers?deleted=1') return done([]);
      // Whatever a test did not provide for fails like a cloud that is out of order.
      return { ok: false, status: 503, body: null };
    },
  });
  // Everything asked of the cloud except reads, each with its method, path, body and options.
  const writes = () =>
    service.asked.filter(({ channel, args }) => channel === 'api:request' && args[0] !== 'GET');
  // Rendering starts right here. Tests await `shown` so that the first answers are in before they
  // look.
  return { writes, shown: act(async () => render(<Couriers onBack={() => {}} />)) };
}

/**
 * Waits inside `act`, so the answers to a click have been rendered when it returns. `within_`
 * narrows the search where several buttons share a name.
 */
const press = (name: string, within_: HTMLElement = document.body) =>
  act(async () => fireEvent.click(within(within_).getByRole('button', { name })));

const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });

test('what is done while another branch is looked at happens there', async () => {
  const { writes, shown } = openWith({ couriers: HOUSE });
  await shown;
  await press('Moda');
  expect(screen.queryByText('Ferhat Kaplan')).toBeNull();
  expect(screen.queryByText('Kurye Yetkileri')).toBeNull();

  // The branch has one courier, so there is just one switch of this name to find.
  await act(async () => fireEvent.click(screen.getByRole('switch', { name: 'Aktif' })));
  // Compares the whole list of writes: one request, for the branch's courier, and carrying the
  // branch's id.
  expect(writes().map(({ args }) => args)).toEqual([
    ['PATCH', `/dispatch/couriers/${BRANCH[0]?.id}`, { active: false }, { restaurantId: 'Moda' }],
  ]);
});

// The current restaurant is not among the owned ones here, yet it has to be the one shown first.
test('whoever is staff here and owns another restaurant sees the couriers of this one', async () => {
  const { shown } = openWith(
    { couriers: HOUSE },
    {
      'GET /auth/restaurants': () =>
        done([{ ...owned('Kadıköy', true), role: 'STAFF' }, owned('Moda', false)]),
    },
  );
  await shown;
  expect(screen.getByText('Ferhat Kaplan')).toBeTruthy();
  expect(screen.queryByText('Metin Duman')).toBeNull();
});

test('a courier who was deleted although the answer was lost counts as deleted', async () => {
  const house = { couriers: HOUSE };
  const { shown } = openWith(house, {
    // The courier is gone from the next list, but the answer has status 0. Only reading the list
    // again can tell that it worked.
    [`DELETE /dispatch/couriers/${HOUSE[0]?.id}`]: () => {
      house.couriers = HOUSE.slice(1);
      return { ok: false, status: 0, body: null };
    },
  });
  await shown;
  // The first press opens the question from the courier's row, the second confirms it in the
  // dialog.
  await press('Sil', screen.getByRole('row', { name: 'Ferhat Kaplan' }));
  await press('Sil', screen.getByRole('dialog'));
  expect(screen.getByText('Kurye silindi')).toBeTruthy();
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(screen.queryByText('Ferhat Kaplan')).toBeNull();
});

test('a courier who was added although the answer was lost is not refused at a second try', async () => {
  const house = { couriers: HOUSE };
  const { shown } = openWith(house, {
    'POST /dispatch/couriers': () => {
      // Listed under a new id and with the phone in international form, while the form below is
      // filled with "0532 111 22 33". The two must be recognised as the same.
      house.couriers = [...HOUSE, { ...courier(4, 'Umut Ay'), phone: '+905321112233' }];
      return { ok: false, status: 0, body: null };
    },
  });
  await shown;
  await press('Yeni Kurye Ekle');
  type('Ad Soyad', 'Umut Ay');
  type('Telefon (giriş numarası)', '0532 111 22 33');
  type('Şifre (en az 6 karakter)', 'gizli1');
  await press('Kaydet');
  expect(screen.getByText('Kurye eklendi')).toBeTruthy();
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(screen.getByRole('row', { name: 'Umut Ay' })).toBeTruthy();
});

test('a refused courier keeps what was typed', async () => {
  const { shown } = openWith(
    { couriers: HOUSE },
    {
      'POST /dispatch/couriers': () => ({
        ok: false,
        status: 409,
        body: { message: 'couriers.phone_taken' },
      }),
    },
  );
  await shown;
  await press('Yeni Kurye Ekle');
  type('Ad Soyad', 'Umut Ay');
  type('Telefon (giriş numarası)', '0532 111 22 33');
  // Five characters, one fewer than needed, so saving stays locked. The sixth, typed below,
  // unlocks it.
  type('Şifre (en az 6 karakter)', 'gizli');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Kaydet' }).disabled).toBe(true);
  type('Şifre (en az 6 karakter)', 'gizli1');
  await press('Kaydet');
  expect(screen.getByText('Bu telefon zaten bir kurye girişine bağlı')).toBeTruthy();
  // Closing removes the dialog, so the name can only come back from what the screen kept.
  await press('Kapat');
  await press('Yeni Kurye Ekle');
  expect(screen.getByLabelText<HTMLInputElement>('Ad Soyad').value).toBe('Umut Ay');
});
