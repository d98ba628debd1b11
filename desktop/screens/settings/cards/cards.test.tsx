/*
 * Tests settings cards against a fake bridge that keeps one restaurant's settings in a variable. A
 * test opens the restaurant, renders a card, may change the stored settings behind the card's
 * back, acts through the screen, and then checks what was stored, sent or reported. Controls are
 * found by their Turkish labels, so the translations are started by the first import.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { SessionUser } from '@shared/device/session';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { PaymentMethodsPanel } from '../payments/payment-methods-panel';
import { UsersCard } from '../staff/users-card';
import { QuickNotesCard } from './quick-notes-card';
import { TableChargesCard } from './table-charges-card';
import { useTableCharges } from './use-table-charges';

const OWNER: SessionUser = { id: 'u1', name: 'Ayşe', role: 'OWNER', restaurantId: 'r1' };
/**
 * Shared by all tests through inputs.onError, so it is emptied in place after each test and not
 * replaced.
 */
const errors: string[] = [];
const inputs = { ownerOnly: false, onError: (message: string) => errors.push(message) };

// A restaurant whose settings another till changes too.
function openRestaurant(first: object) {
  // The schema fills in what a test leaves out, which is why {} will do as a start.
  let stored = restaurantSettingsDtoSchema.parse(first);
  let isFailing = false;
  const sent: unknown[] = [];
  // Merges at the top level only: a list or block in the changes replaces the stored one whole. A
  // card that sent a list built from what it first read would therefore wipe out the other till's
  // entry.
  const change = (changes: object) => {
    stored = { ...stored, ...changes };
  };
  fakeBridge({
    'session:get': () => OWNER,
    'api:request': cloud({
      'GET /restaurant/settings': () => ({ ok: true, status: 200, body: stored }),
      'GET /restaurant/users': () => ({ ok: false, status: 503, body: null }),
      'PATCH /restaurant/settings': (changes) => {
        // Noted before the failure check, so sent also holds the changes that were refused.
        sent.push(changes);
        if (isFailing) return { ok: false, status: 503, body: null };
        change(changes as object);
        return { ok: true, status: 200, body: stored };
      },
    }),
  });
  function fail(fails: boolean) {
    isFailing = fails;
  }
  return { stored: () => stored, sent, change, fail };
}

afterEach(() => {
  cleanup();
  errors.length = 0;
});

test('a note added here keeps the one that another till added since', async () => {
  const restaurant = openRestaurant({ quickNotes: ['Acısız'] });
  render(<QuickNotesCard {...inputs} />);
  await screen.findByText('Acısız');
  // The card has already read the list with one note and is not told of this change. The new note
  // must still land behind both.
  restaurant.change({ quickNotes: ['Acısız', 'Soğansız'] });
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'Bol soslu' } });
  fireEvent.click(screen.getByRole('button', { name: 'Ekle' }));
  expect(await screen.findByText('Soğansız')).toBeDefined();
  expect(restaurant.stored().quickNotes).toEqual(['Acısız', 'Soğansız', 'Bol soslu']);
});

test('a payment method switched off here leaves another till’s choice', async () => {
  const restaurant = openRestaurant({});
  render(<PaymentMethodsPanel {...inputs} />);
  const card = await screen.findByRole('switch', { name: 'Kapıda Kart' });
  // Happens after the card was read, so the switch on screen knows nothing of CASH being off.
  restaurant.change({ disabledPaymentMethods: ['CASH'] });
  fireEvent.click(card);
  await waitFor(() => expect(restaurant.stored().disabledPaymentMethods).toEqual(['CASH', 'CARD_AT_DOOR']));
});

test('a service charge that no restaurant may take is not saved as another', async () => {
  const restaurant = openRestaurant({ tableCharges: { coverPerPersonKurus: 0, servicePercent: 10 } });
  // The hook can only run inside a component, so this small one joins it to the card.
  const Charges = () => <TableChargesCard charges={useTableCharges(inputs)} />;
  render(<Charges />);
  const service = await screen.findByLabelText('Servis payı (%)');
  // Typing waits until the stored 10 has reached the field.
  await waitFor(() => expect(service).toHaveProperty('value', '10'));
  const enter = (value: string) => {
    // Submitting the form directly passes by the button, which is disabled for too high a figure,
    // so the check inside save has to hold by itself.
    fireEvent.change(service, { target: { value } });
    fireEvent.submit(service.closest('form')!);
  };
  enter('100');
  expect(screen.getByText('En çok %30 olabilir')).toBeDefined();
  enter('12');
  await waitFor(() => expect(restaurant.stored().tableCharges.servicePercent).toBe(12));
  // One change was sent, the 12. The 100 did not get as far as the server.
  expect(restaurant.sent).toHaveLength(1);
});

test('users that could not be read are no empty list', async () => {
  openRestaurant({});
  // The users request is answered with 503 here, so the card must show a message about the server.
  render(<UsersCard onSaved={() => {}} />);
  expect(await screen.findByText(/sunucu/i)).toBeDefined();
});

test('a payment method that could not be saved stays typed, and is then added once', async () => {
  const restaurant = openRestaurant({});
  render(<PaymentMethodsPanel {...inputs} />);
  const add = screen.getByRole('button', { name: 'Yöntem Ekle' });
  // The button is disabled at first, and a click before it is enabled would do nothing.
  await waitFor(() => expect(add).toHaveProperty('disabled', false));
  fireEvent.click(add);
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'Havale' } });
  restaurant.fail(true);
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  await waitFor(() => expect(errors).toEqual(['Ödeme yöntemi kaydedilemedi.']));
  expect(screen.getByRole('textbox')).toHaveProperty('value', 'Havale');

  restaurant.fail(false);
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull());
  // Saved twice but stored once, since the first try was refused.
  expect(restaurant.stored().customPaymentMethods.map(({ name }) => name)).toEqual(['Havale']);
});
