/*
 * Renders `AreaForm` over a fake bridge and checks what reaches the cloud when an area is saved.
 * Each test answers the board request itself, because the form reads the newest board before it
 * changes an area.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { AreaForm } from './area-form';

afterEach(cleanup);

const id = '019b3f60-5a00-7a10-8c00-0000000000a1';
const { areas } = tablesBoardSchema.parse({ areas: [{ id, name: 'Bahçe', sortOrder: 1, tables: [] }] });
const later = async () => {};
const save = () => act(async () => fireEvent.click(screen.getByRole('button', { name: 'Kaydet' })));

// The form is opened with sort order 1, while the board answers 4. Only the name differs from what
// the form was given, so the 4 must come back in the body unchanged.
test('an area gets a new name and keeps the place that another till has given it since', async () => {
  const sent: unknown[] = [];
  fakeBridge({
    'api:request': cloud({
      'GET /tables/board': { areas: [{ ...areas[0], sortOrder: 4 }] },
      [`PATCH /tables/areas/${id}`]: (body) => {
        sent.push(body);
        return { ok: true, status: 200, body: null };
      },
    }),
  });
  render(<AreaForm area={areas[0]!} areas={areas} onClose={later} onSaved={later} onNew={later} />);
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Arka Bahçe' } });
  await save();
  expect(sent).toEqual([{ name: 'Arka Bahçe', sortOrder: 4 }]);
});

// Status 0 plays a request without an answer. The "Bahçe" on the board was already known when the
// form opened, so the second save may not take it for its own and has to post again: two requests.
test('a new area that never arrived is sent again, not taken for an older one of the same name', async () => {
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
  render(<AreaForm area={null} areas={areas} onClose={later} onSaved={later} onNew={later} />);
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Bahçe' } });
  await save();
  await save();
  expect(sent).toHaveLength(2);
});
