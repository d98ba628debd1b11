import { expect, test } from 'vitest';
import { aiFormOf, aiPatch, withProvider } from './ai-form';
import { changedReplies } from './canned-replies';
import { checkManualForm, manualFormOf, newVerifyToken } from './manual-connect';

const reply = (id: string, text: string) => ({ id, keywords: [id], reply: text, active: true });

test('replies changed here join those that another till has changed since', () => {
  const known = [reply('a', '1'), reply('b', '1'), reply('c', '1')];
  const newest = [reply('a', '1'), reply('b', 'other till'), reply('c', '1'), reply('d', 'other till')];
  const edited = [reply('a', 'mine'), reply('b', '1'), reply('e', 'mine'), reply('f', ' ')];
  expect(changedReplies(newest, known, edited)).toEqual([
    reply('a', 'mine'),
    reply('b', 'other till'),
    reply('d', 'other till'),
    reply('e', 'mine'),
  ]);
});

test('a reply that is saved while somebody still writes it is saved again as it ends', () => {
  expect(changedReplies([reply('a', 'We op')], [], [reply('a', 'We open at 10')])).toEqual([
    reply('a', 'We open at 10'),
  ]);
});

test('the assistant is switched off without losing what another till has taught it, or its key', () => {
  const stored = {
    enabled: true,
    provider: 'openai',
    model: 'gpt',
    instructions: 'Kısa cevap ver',
    hasApiKey: true,
  } as const;
  expect(aiPatch(stored, { enabled: false })).toEqual({
    enabled: false,
    provider: 'openai',
    model: 'gpt',
    instructions: 'Kısa cevap ver',
  });
  const empty = { ...stored, provider: null, model: null };
  expect(aiPatch(empty, withProvider(aiFormOf(empty), 'anthropic'))).toMatchObject({
    provider: 'anthropic',
    model: 'claude-opus-5-5',
  });
  expect(aiPatch(stored, { apiKey: ' k ' })).toMatchObject({ apiKey: 'k' });
  expect(aiPatch(stored, { apiKey: 'k', removesKey: true })).toMatchObject({ apiKey: null });
});

test('secrets may be left out once the cloud has them', () => {
  const form = {
    ...manualFormOf(null),
    phoneNumberId: '12345',
    wabaId: '12345',
    accessToken: 'x'.repeat(20),
  };
  expect(checkManualForm(form, true)).toMatchObject({ ok: true, input: { verifyToken: form.verifyToken } });
  expect(checkManualForm({ ...form, wabaId: 'abc' }, false)).toEqual({
    ok: false,
    wrong: new Set(['wabaId', 'appSecret']),
  });
  expect(newVerifyToken()).toMatch(/^[A-Za-z0-9]{24}$/);
});
