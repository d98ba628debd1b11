import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { AreaForm } from './area-form';

afterEach(cleanup);

test('a new area that never arrived is sent again, not taken for an older one of the same name', async () => {
  const id = '019b3f60-5a00-7a10-8c00-0000000000a1';
  const { areas } = tablesBoardSchema.parse({ areas: [{ id, name: 'Bahçe', sortOrder: 1, tables: [] }] });
  const sent: string[] = [];
  fakeBridge({
    'api:request': cloud({
      'GET /tables/board': { areas },
      'POST /tables/areas': () => {
        sent.push('new area');
        return { ok: false, status: 0, body: null };
      },
    }),
  });
  const later = async () => {};
  render(<AreaForm area={null} areas={areas} onClose={later} onSaved={later} onNew={later} />);
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Bahçe' } });
  for (let press = 0; press < 2; press += 1) {
    await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Kaydet' })));
  }
  expect(sent).toHaveLength(2);
});
