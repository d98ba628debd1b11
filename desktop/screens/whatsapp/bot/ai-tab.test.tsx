/*
 * Plays through a change of AI provider against a fake server that remembers what was saved. It
 * checks that the list of models is requested only for the provider to which the stored key
 * belongs, also after the tab was left and opened again.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { WhatsAppSettingsPatch } from '@shared/records/whatsapp/assistant';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { AiTab } from './ai-tab';
import { botSettings } from './bot-settings.fake';
import { useBotEdits } from './use-bot-edits';

afterEach(() => {
  cleanup();
  localStorage.clear();
});

/**
 * The edits are held by the host, so unmounting it drops them along with the tab.
 */
const Host = () => <AiTab edits={useBotEdits()} readOnly={false} showToast={() => {}} />;

test("a provider's models are asked for with its own key only", async () => {
  // Stands for the server's memory: each PATCH changes this object, and the next GET answers with
  // a copy of it.
  const ai = { enabled: true, provider: 'openai', model: 'o', instructions: null, hasApiKey: true };
  const asked: unknown[] = [];
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /whatsapp/settings': () => ({ ok: true, status: 200, body: { ...botSettings, ai: { ...ai } } }),
      'PATCH /whatsapp/settings': (body) => {
        // The key itself is taken out, so no answer ever contains it; hasApiKey stays true
        // throughout.
        const { apiKey: _, ...choices } = (body as WhatsAppSettingsPatch).ai ?? {};
        return { ok: true, status: 200, body: { ...botSettings, ai: { ...Object.assign(ai, choices) } } };
      },
      'POST /whatsapp/ai/models': (body) => {
        asked.push((body as { provider: string }).provider);
        return { ok: true, status: 200, body: { models: ['o'] } };
      },
    }),
  });
  const enter = async () => {
    const { unmount } = render(<Host />);
    await screen.findByText('Yapay Zekâ');
    return unmount;
  };
  // The async act lets the answer to the save arrive and render before the test goes on.
  const save = () => act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Kaydet' })));

  const leave = await enter();
  fireEvent.change(screen.getByLabelText('Sağlayıcı'), { target: { value: 'deepseek' } });
  await save();
  leave();
  await enter();
  // The provider is now deepseek, but the stored key is still the one for openai, so no second
  // request may go out.
  expect(asked).toEqual(['openai']);

  fireEvent.change(screen.getByLabelText('API anahtarı'), { target: { value: 'sk-1' } });
  await save();
  // With a key saved for deepseek, its models may be requested.
  expect(asked).toEqual(['openai', 'deepseek']);
});
