import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { usePress } from '@screens/kit/use-press';
import type { ServerResult } from '@shared/device/server-result';
import { CAPABILITIES } from '@shared/records/integrations/store-controls';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { StoreTools } from './store-tools';
import { useStore } from './use-store';

afterEach(cleanup);

function Tools() {
  const store = useStore({ id: 'a1' } as never, usePress());
  return (
    <StoreTools store={store} label="Koz" can={CAPABILITIES.TIKLA_GELSIN} isLocked={false} extra={null} />
  );
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('hours that arrive after "Vazgeç" close no dialog that was opened since', async () => {
  let answer = (_: ServerResult) => {};
  const sent = new Promise<ServerResult>((resolve) => {
    answer = resolve;
  });
  fakeBridge({ 'api:request': cloud({ 'PUT /integrations/accounts/a1/store/daily-hours': () => sent }) });
  render(<Tools />);
  press('Çalışma saati');
  press('Saatleri gönder');
  press('Vazgeç');
  press('Çalışma saati');
  answer({ ok: true, status: 200, body: {} });
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Saatleri gönder' })).toHaveProperty('disabled', false),
  );
  expect(screen.getByRole('dialog')).toBeDefined();
});
