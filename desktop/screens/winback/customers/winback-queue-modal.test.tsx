/*
 * Drives the modal through whole queues, with a faked bridge for the cloud and a spy in place of
 * window.open. The first test gives each of its four customers another outcome: written to,
 * written to but not logged, no link, and no longer due. The second covers the question that comes
 * before a customer who was written to today.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { AIM_MS, BUSY_HANDS_MS } from '@screens/kit/hands';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { WinbackQueueModal } from './winback-queue-modal';

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

/**
 * Takes a single digit: the last group of the UUID has eleven zeros here, so 10 would make it one
 * character too long.
 */
const id = (number: number) => `019b3f60-0000-7000-8000-00000000000${number}`;
const items = [1, 2, 3, 4].map((number) => ({
  customerId: id(number),
  name: `Müşteri ${number}`,
  phone: `+90532111223${number}`,
  optOut: { code: 'K7M4RT', url: `https://siparis.example/dur/${number}` },
  lastContactAt: null,
}));

const link = {
  linkId: id(9),
  url: 'https://siparis.example/abc',
  expiresAt: '2026-12-30T00:00:00Z',
  sent: false,
};
/**
 * The time has no milliseconds here; the modal hands it on with them, as
 * '2026-12-23T10:00:00.000Z'.
 */
const contact = (customerId: string) => ({
  id: id(8),
  customerId,
  kind: 'WINBACK_MESSAGE',
  staffId: id(7),
  createdAt: '2026-12-23T10:00:00Z',
});

test('each customer gets one chat; a failed link keeps its place, a failed log does not', async () => {
  // The null that window.open gives here isn't taken for a failure: customer 1 still counts as
  // written to.
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  const refused = (message: string) => () => ({ ok: false, status: 409, body: { message } });
  // Customers 3 and 4 need no contact reply: one fails at the link, the other is passed over
  // before a link is asked for.
  const service = fakeBridge({
    'api:request': cloud({
      'POST /order-links': link,
      [`POST /customers/${id(1)}/contacts`]: contact(id(1)),
      [`POST /customers/${id(2)}/contacts`]: refused('contacts.pending'),
    }),
  });
  const onContact = vi.fn();
  const onToast = vi.fn();
  render(
    <WinbackQueueModal
      items={items}
      template="Merhaba {ad}: {link}"
      isStillDue={async ({ customerId }) => customerId !== id(4)}
      onContact={onContact}
      onToast={onToast}
      onClose={() => {}}
    />,
  );
  await act(() => new Promise((resolve) => setTimeout(resolve, BUSY_HANDS_MS + 50)));
  const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
  // The modal drops a press on the open button within AIM_MS of moving on, so that time has to
  // pass before the next press can count.
  async function stands(text: string) {
    await screen.findByText(text);
    await new Promise((resolve) => setTimeout(resolve, AIM_MS + 10));
  }

  await press("WhatsApp'ta aç");
  // Waits for the text alone and not with stands(), so that the next press still falls within
  // AIM_MS.
  await screen.findByText('2 / 4 · Müşteri 2');
  // The second half of a double press.
  await press("WhatsApp'ta aç");
  await stands('2 / 4 · Müşteri 2');
  expect(onContact.mock.calls).toEqual([[id(1), '2026-12-23T10:00:00.000Z']]);
  const address = new URL(String(opened.mock.calls[0]?.[0]));
  expect(address.pathname).toBe('/905321112231');
  expect(address.searchParams.get('text')).toMatch(
    /^Merhaba Müşteri 1: https:\/\/siparis\.example\/abc\n\n.*dur\/1/,
  );

  // Customer 2 gets a link and a chat, but the log is refused: staff are warned, and the queue
  // moves on because the message may already be written.
  await press("WhatsApp'ta aç");
  await stands('3 / 4 · Müşteri 3');
  expect(onToast.mock.lastCall?.[1]).toBe('warn');

  service.answer({ 'api:request': cloud({ 'POST /order-links': refused('orderLinks.not_migrated') }) });
  await press("WhatsApp'ta aç");
  await vi.waitFor(() => expect(onToast.mock.lastCall?.[1]).toBe('err'));
  await stands('3 / 4 · Müşteri 3');
  await press('Atla');
  await stands('4 / 4 · Müşteri 4');
  // Another till has written to the last one meanwhile.
  await press("WhatsApp'ta aç");
  // Customers 1 and 2 were opened; 3 was skipped by hand and 4 because isStillDue said no.
  await stands('Sıra bitti: 2 sohbet açıldı, 2 müşteri atlandı.');
  expect(opened).toHaveBeenCalledTimes(2);
});

test('whom another till has just written to gets no second message without a question', async () => {
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  fakeBridge({ 'api:request': cloud({ 'POST /order-links': link }) });
  const lastContactAt = new Date().toISOString();
  render(
    <WinbackQueueModal
      items={[5, 6].map((number) => ({ ...items[0]!, customerId: id(number), lastContactAt }))}
      template="Merhaba {ad}: {link}"
      isStillDue={async () => true}
      onContact={() => {}}
      onToast={() => {}}
      onClose={() => {}}
    />,
  );
  const press = async (name: string) => {
    await act(() => new Promise((resolve) => setTimeout(resolve, BUSY_HANDS_MS + 50)));
    await act(async () => void fireEvent.click(screen.getByRole('button', { name })));
  };
  await press("WhatsApp'ta aç");
  screen.getByText(/^Bu müşteriye bugün mesaj gönderildi/);
  // Turning the question down skips customer 5, so the next press is for customer 6, who brings up
  // a question of their own.
  await press('Vazgeç');
  expect(opened).not.toHaveBeenCalled();
  await press("WhatsApp'ta aç");
  await press('Yine de gönder');
  await screen.findByText('Sıra bitti: 1 sohbet açıldı, 1 müşteri atlandı.');
  expect(opened).toHaveBeenCalledOnce();
});
