/*
 * Tests the pricing dialog against a faked cloud, from the typed rule to the price in the table
 * and the request that is sent. One test changes the stored rule behind the dialog's back and
 * checks that a push then shows the new price instead of sending it. The other types an amount
 * digit by digit and reads the price after each step.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { Toast } from '@screens/kit/toast';
import { usePress } from '@screens/kit/use-press';
import { DEFAULT_PLATFORM_PRICING_RULE } from '@shared/records/integrations/platform-pricing';
import { cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { PricingDialog } from './pricing-dialog';

afterEach(cleanup);

/**
 * Mounts the dialog with a real usePress, so that locking and toasts work as they do on the
 * screen.
 */
function Pricing() {
  const presses = usePress();
  const account = { id: 'a1', platform: 'TRENDYOL', label: 'Koz' } as never;
  return (
    <>
      <PricingDialog account={account} presses={presses} disabled={false} onClose={() => {}} />
      <Toast toast={presses.toast} />
    </>
  );
}

test('customers pay no price that the owner hasn’t seen', async () => {
  const path = '/integrations/accounts/a1/pricing';
  const product = { externalProductId: 'p1', name: 'Lahmacun', menuKurus: 12_000 };
  let commissionPct = 20;
  const service = fakeBridge({
    'api:request': cloud({
      // A function and not a fixed answer, so that each read takes the commission as it is at that
      // moment.
      [`GET ${path}`]: () => {
        const rule = { ...DEFAULT_PLATFORM_PRICING_RULE, enabled: true, commissionPct };
        return { ok: true, status: 200, body: { rule, saved: true, pricePush: true, products: [product] } };
      },
      [`POST ${path}/push`]: { items: [] },
    }),
  });
  // The push is the only POST in this test, so counting by method is enough.
  const sent = () => service.asked.filter(({ args }) => args[0] === 'POST').length;
  render(<Pricing />);
  // 120 lira at 20 percent commission: 120 / 0.8 = 150.
  await screen.findByText('₺150,00');
  // Another owner has saved this one meanwhile.
  commissionPct = 40;
  // Both buttons have the same name, so the second is looked up within the question. Waiting for
  // the question to go also waits for the push to end.
  const push = async () => {
    fireEvent.click(screen.getByRole('button', { name: 'Fiyatları gönder' }));
    const question = await screen.findByRole('dialog', { name: 'Koz fiyatları gönderilsin mi?' });
    fireEvent.click(within(question).getByRole('button', { name: 'Fiyatları gönder' }));
    await waitFor(() => expect(screen.queryByText('Koz fiyatları gönderilsin mi?')).toBeNull());
  };
  // The read before the push finds 40 percent where the dialog showed 20, so the price becomes 120
  // / 0.6 = 200 and nothing is sent.
  await push();
  expect([screen.queryByText('₺200,00') !== null, sent()]).toEqual([true, 0]);
  // Now the stored rule is the one on show, and the same presses send it.
  await push();
  expect(sent()).toBe(1);
});

test('an amount on its way to the next digit changes no price', async () => {
  const rule = { ...DEFAULT_PLATFORM_PRICING_RULE, commissionPct: 20 };
  const products = [{ externalProductId: 'p1', name: 'Lahmacun', menuKurus: 12_000 }];
  fakeBridge({
    'api:request': cloud({
      'GET /integrations/accounts/a1/pricing': { rule, saved: true, pricePush: true, products },
    }),
  });
  render(<Pricing />);
  const fixed = await screen.findByLabelText('Ürün başına sabit gider');
  fireEvent.focus(fixed);
  // Row 0 is the heading, and cell 2 is the platform's price.
  const price = (text: string) => {
    fireEvent.change(fixed, { target: { value: text } });
    return screen.getAllByRole('row')[1]!.querySelectorAll('td')[2]!.textContent;
  };
  // (120 + 8) / 0.8 = 160 and (120 + 8.40) / 0.8 = 160.50. The unfinished "8," keeps the price of
  // "8".
  expect(['8', '8,', '8,4'].map(price)).toEqual(['₺160,00', '₺160,00', '₺160,50']);
});
