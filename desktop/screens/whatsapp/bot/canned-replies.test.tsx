/*
 * Checks that a save begun in the replies tab still finishes once the tab is gone: it shows its
 * toast and clears the draft. A small host holds the edits and shows a plain word in place of the
 * tab, so the draft can be judged afterwards.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { botSettings } from './bot-settings.fake';
import { CannedRepliesTab } from './canned-replies-tab';
import { useBotEdits } from './use-bot-edits';

afterEach(cleanup);

const showToast = vi.fn();

function Host({ isOpen }: { isOpen: boolean }) {
  const edits = useBotEdits();
  if (isOpen) return <CannedRepliesTab edits={edits} readOnly={false} showToast={showToast} />;
  return edits.canned ? 'unsaved' : 'saved';
}

test('replies are saved also when staff go on to another tab meanwhile', async () => {
  const reply = {
    id: '019b3f60-0000-7000-8000-000000000001',
    keywords: ['fiyat'],
    reply: 'Menüde',
    active: true,
  };
  const settings = { ...botSettings, cannedReplies: [reply] };
  // Replaced by the resolver once the PATCH arrives, so the test decides when the cloud answers.
  // Called earlier, it does nothing.
  let answer = (_: ServerResult) => {};
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /whatsapp/settings': settings,
      'PATCH /whatsapp/settings': () => new Promise((resolve) => (answer = resolve)),
    }),
  });
  const { rerender, container } = render(<Host isOpen />);
  fireEvent.change(await screen.findByLabelText('Cevap'), { target: { value: 'Menümüzde' } });
  // Saving reads the settings before it patches. The awaited act lets that chain run up to the
  // held PATCH before the tab is left.
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Kaydet' })));
  rerender(<Host isOpen={false} />);
  const body = { ...settings, cannedReplies: [{ ...reply, reply: 'Menümüzde' }] };
  await act(async () => answer({ ok: true, status: 200, body }));
  expect(showToast.mock.calls).toEqual([['Kaydedildi']]);
  expect(container.textContent).toBe('saved');
});
