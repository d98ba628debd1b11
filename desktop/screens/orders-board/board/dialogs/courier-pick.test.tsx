/*
 * Draws the courier pick by itself over a faked cloud and checks whom it offers, what stays usable
 * while it is busy, and how an empty shift differs from a failed read.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { aDispatchCourier } from '../../../../../tests/fixtures/dispatch-board';
import { CourierPickModal } from './courier-pick';

afterEach(cleanup);

/**
 * The id doubles as the name unless a test gives one.
 */
const courier = (id: string, changes = {}) => ({ ...aDispatchCourier(), id, name: id, ...changes });
const ids = ['019b3f60-5a00-7a10-8c00-0000000000b1', '019b3f60-5a00-7a10-8c00-0000000000b2'] as const;

function openPick(couriers: unknown, props: { busy?: boolean; onSkip?: () => void } = {}) {
  // `couriers` is of unknown type, so that a test can also send what the schema turns down. The
  // given props come last in the element and so win over `busy={false}`.
  const onPick = vi.fn();
  const service = fakeBridge({
    // Orders that this version can't read must not keep one from going out.
    'api:request': cloud({ 'GET /dispatch/board': { couriers, orders: [{ status: 'NEW KIND' }] } }),
  });
  render(
    <CourierPickModal
      orderNumber={7}
      restaurantId="branch"
      busy={false}
      onPick={onPick}
      onClose={() => {}}
      {...props}
    />,
  );
  return { onPick, service };
}

test('staff choose among the couriers on shift of the order’s restaurant', async () => {
  const { onPick, service } = openPick([
    courier(ids[0], { name: 'Mehmet', activeLoad: 2, onShift: undefined }),
    courier(ids[1], { name: 'Hakan', onShift: false }),
  ]);
  // Mehmet's record has no `onShift` and he is still offered. Only an explicit false, as with
  // Hakan, keeps a courier out.
  fireEvent.click(await screen.findByRole('button', { name: /Mehmet\s*2 aktif paket · bugün 0 teslimat/ }));
  expect(onPick).toHaveBeenCalledWith(ids[0]);
  expect(screen.queryByText('Hakan')).toBeNull();
  expect(service.asked[0]?.args[3]).toEqual({ restaurantId: 'branch' });
});

test('while an order is on its way out, only the way back is open', async () => {
  openPick([courier(ids[0], { name: 'Mehmet' })], { busy: true, onSkip: () => {} });
  await screen.findByText('Mehmet');
  const open = screen.getAllByRole<HTMLButtonElement>('button').filter(({ disabled }) => !disabled);
  // The button's title is taken first, and its text where it has none. Neither the courier nor the
  // skip button may be among them.
  expect(open.map((button) => button.title || button.textContent)).toEqual(['Vazgeç', 'Kapat']);
});

test('nobody on shift and no answer are two things', async () => {
  openPick([]);
  await screen.findByText(/Vardiyada kurye yok/);
  // Both halves ask under the same query key. Taking the first dialog down lets its empty list be
  // forgotten, so the second reads for itself.
  cleanup();
  // Null is not a list, so the read fails and must not pass for an empty shift.
  openPick(null);
  await screen.findByText('Sunucu hatası — lütfen tekrar deneyin');
});
