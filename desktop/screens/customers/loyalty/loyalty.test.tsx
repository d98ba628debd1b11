/*
 * Drives the loyalty settings card through useRestaurantSettings, against a fake cloud that keeps
 * the settings in a variable. What the tests do on the card goes out as a patch, and they read
 * back what was stored rather than just what is shown. A test has to call open first, since that
 * sets up the bridge before it renders the card.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { defaultLoyaltySettings, type LoyaltySettings } from '@shared/domain/customers/loyalty';
import {
  type RestaurantSettingsPatch,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { LoyaltySettingsCard } from './loyalty-settings-card';

afterEach(cleanup);

const product = (id: string, name: string) => ({ id, name, active: true, priceKurus: 22_000 });
const menu = {
  categories: [{ name: 'Tatlılar', products: [product('k', 'Künefe'), product('b', 'Baklava')] }],
};

/**
 * Stands outside the tests and is not emptied between them, so a check that it is empty also
 * covers the tests before it.
 */
const told: string[] = [];

function Card() {
  const settings = useRestaurantSettings();
  return (
    <LoyaltySettingsCard
      settings={settings}
      readOnly={false}
      now={Date.now()}
      showToast={(text) => told.push(text)}
    />
  );
}

// A cloud that keeps the settings, as two tills share them.
async function open(loyalty: Partial<LoyaltySettings>) {
  let settings = restaurantSettingsDtoSchema.parse({ loyalty: { ...defaultLoyaltySettings, ...loyalty } });
  // The merge is shallow: a patch with loyalty in it replaces the whole loyalty object, so a
  // writer has to send the fields it doesn't mean to change as well.
  const change = (patch: RestaurantSettingsPatch) => {
    settings = restaurantSettingsDtoSchema.parse({ ...settings, ...patch });
    return settings;
  };
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'menu:get': () => menu as never,
    'api:request': cloud({
      'GET /restaurant/settings': () => ({ ok: true, status: 200, body: settings }),
      'PATCH /restaurant/settings': (body) => ({
        ok: true,
        status: 200,
        body: change(body as RestaurantSettingsPatch),
      }),
    }),
  });
  await act(async () => render(<Card />));
  // A function, because change puts a new object into settings: a value taken here would stay at
  // the start.
  return { stored: () => settings.loyalty, change };
}

const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
const choose = (label: string, value: string) =>
  act(async () => void fireEvent.change(screen.getByLabelText(label), { target: { value } }));

test('the card goes on when all is there that it needs, and off when something goes', async () => {
  const { stored } = await open({});
  // Without a reward the switch opens the section but stores nothing.
  await act(async () => void fireEvent.click(screen.getByRole('switch')));
  screen.getByText('Ödülü seçince damga kartı açılır.');
  expect(stored().enabled).toBe(false);

  await choose('Ödül ürünü', 'k');
  expect(stored()).toMatchObject({
    enabled: true,
    reward: { type: 'PRODUCT', productId: 'k', productName: 'Künefe' },
  });
  // Counting by products needs at least one product, so the stored card goes off while the section
  // stays open.
  await press('Seçili ürünler');
  expect(stored()).toMatchObject({ enabled: false, mode: 'ITEMS' });
  await choose('Damga veren ürünler (her adet 1 damga)', 'b');
  expect(stored()).toMatchObject({ enabled: true, productIds: ['b'] });
  await press('Baklava çıkar');
  expect(stored()).toMatchObject({ enabled: false, productIds: [] });
  // A rule alone hands out no cards.
  await press('Her sipariş');
  expect(stored().enabled).toBe(false);
});

test('one choice changes one thing of what another till has saved meanwhile', async () => {
  const { stored, change } = await open({});
  // Written past the card, as the other till would: a save built from the card's own props would
  // put the old loyalWithinDays back.
  change({ loyalty: { ...stored(), loyalWithinDays: 90 } });
  await choose('En az sipariş', '10');
  expect(stored()).toMatchObject({ loyalMinOrders: 10, loyalWithinDays: 90 });
});

test('an amount counts when staff go on, also when they go on to another choice', async () => {
  const { stored } = await open({ enabled: true, reward: { type: 'DISCOUNT', amountKurus: 5000 } });
  const amount = screen.getByLabelText('İndirim tutarı');
  const leaveWith = async (text: string) => {
    fireEvent.focus(amount);
    fireEvent.change(amount, { target: { value: text } });
    await act(async () => void fireEvent.blur(amount));
  };
  // 99 kuruş is under the least discount of 100, so the stored 5000 stays.
  await leaveWith('0,99');
  expect(stored().reward).toMatchObject({ amountKurus: 5000 });

  fireEvent.focus(amount);
  fireEvent.change(amount, { target: { value: '75' } });
  // Both events fall into one act, so the second save can start before the first is answered;
  // neither may undo the other.
  await act(async () => {
    fireEvent.blur(amount);
    fireEvent.click(screen.getByRole('button', { name: 'Seçili ürünler' }));
  });
  expect(stored()).toMatchObject({ mode: 'ITEMS', reward: { amountKurus: 7500 } });
  expect(told).toEqual([]);
});

test('the press that turns the card off holds, whatever amount it leaves', async () => {
  const { stored } = await open({ enabled: true, reward: { type: 'DISCOUNT', amountKurus: 5000 } });
  const amount = screen.getByLabelText('İndirim tutarı');
  fireEvent.focus(amount);
  fireEvent.change(amount, { target: { value: '90' } });
  // No blur is fired: the click closes the section and takes the input off the screen, and 90 lira
  // must still be stored as 9000 kuruş.
  await act(async () => void fireEvent.click(screen.getByRole('switch')));
  expect(stored()).toMatchObject({ enabled: false, reward: { amountKurus: 9000 } });
});
