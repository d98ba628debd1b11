/*
 * Renders the fiscal settings screen over a fake bridge and checks what each role sees and what
 * pairing does to the typed code. Each test goes through `open`, which installs the session and
 * the cloud answers before the screen mounts, because the first reads start with the mount. The
 * tests then look at the rendered text and, for pairing, at the body that was sent.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { FiscalStateDto } from '@shared/records/fiscal/fiscal-register';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import FiscalSettings from './fiscal';

afterEach(cleanup);

const unpaired: FiscalStateDto = { available: true, device: null };
const paired: FiscalStateDto = {
  available: true,
  device: {
    provider: 'tokenx',
    merchantId: '1',
    branchId: '2',
    terminalId: 'AV0000000001',
    mode: 0,
    sectionNo: 1,
    sectionName: 'Yiyecek',
    taxPercent: 850,
    pairedAt: '2026-12-22T09:00:00.000Z',
  },
};

/**
 * Without `pair` the POST route is left out of the fake cloud altogether.
 */
async function open(role: 'OWNER' | 'STAFF', state: FiscalStateDto, pair?: (body: unknown) => ServerResult) {
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role, restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /fiscal/settings': state,
      'GET /fiscal/sections': [{ sectionNo: 1, name: 'Yiyecek', taxPercent: 850 }],
      ...(pair && { 'POST /fiscal/pair': pair }),
    }),
  });
  // The async act lets the answers to the first reads arrive, so the tests can query the screen
  // straight away.
  await act(async () => render(<FiscalSettings />));
}

test('the code stays until the device is really paired', async () => {
  // Taken from the front, one for each press: a refusal, a success whose body does not fit the
  // schema, and a real pairing.
  const answers: ServerResult[] = [
    { ok: false, status: 400, body: { message: 'fiscal.bad_code' } },
    { ok: true, status: 200, body: { device: 'unreadable' } },
    { ok: true, status: 200, body: paired },
  ];
  const sent: unknown[] = [];
  await open('OWNER', unpaired, (body) => {
    sent.push(body);
    return answers.shift()!;
  });
  const code = screen.getByRole<HTMLInputElement>('textbox');
  fireEvent.change(code, { target: { value: ' 1_2_AV0000000001 ' } });
  const pair = () => act(async () => fireEvent.click(screen.getByRole('button', { name: 'Eşle' })));

  await pair();
  expect(screen.getByRole('status').textContent).toContain('Kod tanınmadı');
  await pair();
  expect(screen.getByRole('status').textContent).not.toContain('Cihaz eşlendi');
  // Still with its spaces: only the copy that is sent gets trimmed.
  expect(code.value).toBe(' 1_2_AV0000000001 ');
  await pair();
  expect(screen.getByRole('status').textContent).toBe('Cihaz eşlendi.');
  expect(code.value).toBe('');
  expect(sent[0]).toEqual({ code: '1_2_AV0000000001' });
  // The rate is held in hundredths of a percent, so 850 reads as 8.5.
  expect(screen.getByRole('option').textContent).toBe('1 · Yiyecek · %8.5');
});

test('staff see the device and change nothing', async () => {
  await open('STAFF', paired);
  expect(screen.getByText('AV0000000001')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
  expect(screen.queryByRole('combobox')).toBeNull();
});
