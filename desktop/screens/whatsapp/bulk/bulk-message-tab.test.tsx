/*
 * Runs the whole bulk message tab against a faked cloud that answers from lists held in memory.
 * Tests open the tab, press its buttons by their Turkish labels, and may leave and enter again as
 * a phone order would make staff do. A test can answer chosen requests itself, to lose an answer,
 * hold it back or count the calls; the rest fall through to the common answers.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { BUSY_HANDS_MS } from '@screens/kit/hands';
import type { ServerResult } from '@shared/device/server-result';
import type { CustomerListDetail, CustomerListMember } from '@shared/records/winback/customer-lists';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { BulkMessageTab } from './bulk-message-tab';

afterEach(() => {
  cleanup();
  localStorage.clear();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * Status 0 without a body stands for a request whose answer never came.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
const GONE: ServerResult = { ok: false, status: 404, body: { message: 'customers.list_not_found' } };
const ok = (body: unknown): ServerResult => ({ ok: true, status: 200, body });

/**
 * Guests differ only in name and id; they all share one phone number.
 */
const guest = (name: string): CustomerListMember => ({
  customerId: crypto.randomUUID(),
  name,
  phone: '+905321112233',
  orderCount: 3,
  totalSpentKurus: 90_000,
  lastOrderAt: null,
  daysSince: null,
  lastContactAt: null,
  optedOut: false,
  optedOutByCustomer: false,
  optOut: { code: 'K7M4RT', url: 'https://siparis.example/dur/K7M4RT' },
});

/**
 * Ids are fresh for each list. The store of begun messages lives as long as its module, so a fixed
 * id could let one test go on with the message of another.
 */
const aList = (name: string, guests: string[]): CustomerListDetail => ({
  id: crypto.randomUUID(),
  name,
  memberCount: guests.length,
  updatedAt: '2026-05-04T10:00:00.000Z',
  members: guests.map(guest),
});

type Ask = (method: string, path: string) => Promise<ServerResult | undefined>;

// The tab before a cloud with these lists. `first` answers what a test wants otherwise.
async function open(lists: CustomerListDetail[], first: Ask = async () => undefined) {
  const showToast = vi.fn();
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': async (method, path, body) => {
      const answer = await first(method, path);
      if (answer) return answer;
      // Looked up at each request, so a list that a test takes out of the array later is answered
      // with 404.
      const list = lists.find(({ id }) => path.startsWith(`/customers/lists/${id}`));
      if (path === '/customers/lists') return ok(lists);
      if (path.startsWith('/customers/lists/') && !list) return GONE;
      // A PATCH writes into the list object itself, so later reads and the test's own variable
      // show the change. Other calls below a list's path get the list back unless the test answers
      // them first.
      if (list) return ok(method === 'PATCH' ? Object.assign(list, body) : list);
      if (path === '/order-links') {
        const url = 'https://siparis.example/s/abc';
        return ok({ linkId: crypto.randomUUID(), url, expiresAt: '2026-12-30T00:00:00Z', sent: false });
      }
      return path.includes('/contacts')
        ? { ok: false, status: 409, body: { message: 'contacts.pending' } }
        : LOST;
    },
  });
  // The heading of the first list is the sign that the lists have loaded, so each test needs at
  // least one list.
  const enter = async () => {
    const { unmount } = render(<BulkMessageTab readOnly={false} showToast={showToast} />);
    await screen.findByRole('heading', { name: lists[0]!.name });
    return unmount;
  };
  return { leave: await enter(), enter, showToast };
}

/**
 * The awaited act lets the promises started by the click settle before the next step.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

/**
 * The count is the number of guests still to be written to, as the button shows it: 3 at first, 2
 * after one was reached.
 */
async function begin(count: number) {
  await press(`Gönder (${count})`);
  await press('Başla');
}

/**
 * Waits in real time, 50 ms longer than BUSY_HANDS_MS, so that presses after it count as meant.
 */
const handsRest = () => act(() => new Promise((resolve) => setTimeout(resolve, BUSY_HANDS_MS + 50)));

test('a message that a phone order has cut short goes on with the next guest, and begins anew after the last', async () => {
  vi.spyOn(window, 'open').mockReturnValue(null);
  const { leave, enter } = await open([aList('Müdavimler', ['Ali', 'Berk', 'Can'])]);
  await begin(3);
  await handsRest();
  await press("WhatsApp'ta aç");
  // Opening Ali's chat counts him as reached and moves on to the second of three.
  await screen.findByText('2 / 3 · Berk');
  leave();

  await enter();
  await begin(2);
  // The count starts again over those who are left: Berk is 1 of 2, no longer 2 of 3.
  await screen.findByText('1 / 2 · Berk');
  await handsRest();
  await press('Atla');
  await press('Atla');
  await press('Kapat');
  // After Berk and Can are skipped the message is done, so all three are offered again.
  screen.getByRole('button', { name: 'Gönder (3)' });
});

test('a gift is written once for a message that goes on, since guests may have used theirs meanwhile', async () => {
  const list = aList('Müdavimler', ['Ali', 'Berk']);
  let written = 0;
  const { leave, enter } = await open([list], async (_, path) => {
    if (!path.endsWith('/gifts')) return;
    written += 1;
    return ok({ granted: 2, skipped: 0 });
  });
  fireEvent.click(screen.getByRole('switch', { name: 'Dönüş hediyesi' }));
  await begin(2);
  await handsRest();
  await press('Atla');
  leave();

  await enter();
  await begin(1);
  await screen.findByText('1 / 1 · Berk');
  // Two visits, but one request: the second begin goes on with the message whose gift was already
  // written.
  expect(written).toBe(1);
});

test.each([
  { name: 'an earlier one, perhaps of another height', isLost: false, isBegun: false },
  { name: 'this very one, since only its answer was lost', isLost: true, isBegun: true },
])('guests who hold a gift: $name', async ({ isLost, isBegun }) => {
  // Both cases get the same answer, granted 0 and skipped 2. It only means this message's own gift
  // if an earlier try was lost, so the lost case has to begin twice.
  let asked = 0;
  const { showToast } = await open([aList('Müdavimler', ['Ali', 'Berk'])], async (_, path) => {
    if (!path.endsWith('/gifts')) return;
    asked += 1;
    return isLost && asked === 1 ? LOST : ok({ granted: 0, skipped: 2 });
  });
  fireEvent.click(screen.getByRole('switch', { name: 'Dönüş hediyesi' }));
  if (isLost) await begin(2);
  await begin(2);
  expect(screen.queryByText('1 / 2 · Ali') !== null).toBe(isBegun);
  expect(screen.queryByText(/^2 kişiye hediye yazılmadı/) !== null).toBe(!isBegun);
  // The one toast belongs to the lost answer; skipped guests are told of in the panel.
  expect(showToast).toHaveBeenCalledTimes(isLost ? 1 : 0);
});

test('who got no gift is not promised the one of last month', async () => {
  // Only the date is faked. Timers stay real, since the findBy queries wait with them.
  vi.useFakeTimers({ toFake: ['Date'] });
  const answers = [
    { granted: 2, skipped: 0 },
    { granted: 1, skipped: 1 },
  ];
  const { leave, enter } = await open([aList('Müdavimler', ['Ali', 'Berk'])], async (_, path) =>
    path.endsWith('/gifts') ? ok(answers.shift()) : undefined,
  );
  fireEvent.click(screen.getByRole('switch', { name: 'Dönüş hediyesi' }));
  await begin(2);
  leave();
  // Thirty days on, the old message is not taken up again: the gifts are asked for anew, and the
  // second answer skips one guest.
  vi.setSystemTime(Date.now() + 30 * 86_400_000);
  await enter();
  await begin(2);
  screen.getByText(/^1 kişiye hediye yazılmadı/);
});

test('where some guests got no gift, all are written to without naming one, also after a phone order', async () => {
  let written = 0;
  const { leave, enter } = await open([aList('Müdavimler', ['Ali', 'Berk', 'Can'])], async (_, path) => {
    if (!path.endsWith('/gifts')) return;
    written += 1;
    return ok({ granted: 2, skipped: 1 });
  });
  fireEvent.click(screen.getByRole('switch', { name: 'Dönüş hediyesi' }));
  await begin(3);
  screen.getByText(/^1 kişiye hediye yazılmadı/);
  await handsRest();
  // The first press stopped at the notice about the one skipped guest; this one goes on without
  // the gift.
  await press('Başla');
  await handsRest();
  expect(screen.queryAllByText(/indirim \(/)).toEqual([]);
  await press('Atla');
  leave();

  await enter();
  await begin(2);
  await screen.findByText('1 / 2 · Berk');
  // Neither the second press nor the return after the phone order asks for gifts again.
  expect(written).toBe(1);
});

test('a name that is typed while a guest leaves the list is saved, and its answer closes nothing that opened since', async () => {
  const list = aList('Müdavimler', ['Ali', 'Berk']);
  let finish = () => {};
  // Each call puts its own resolver into finish, so finish lets through only the request that was
  // held last.
  const late = () => new Promise<undefined>((resolve) => (finish = () => resolve(undefined)));
  await open([list], async (method, path) => {
    if (path.endsWith('/members')) {
      await late();
      list.members.shift();
      return ok({ ...list, memberCount: 1 });
    }
    if (method === 'PATCH') await late();
  });
  fireEvent.click(screen.getAllByRole('button', { name: 'Listeden çıkar' })[0]!);
  await press('Listeyi yeniden adlandır');
  const field = screen.getByRole('textbox', { name: 'Listeyi yeniden adlandır' });
  fireEvent.change(field, { target: { value: 'Hafta sonu' } });
  await act(async () => void fireEvent.submit(field));
  // Lets the removal through, and the later call the rename. This works only if the rename waits
  // for the removal: with both under way, finish would hold the rename's resolver alone and Ali
  // would stay.
  await act(async () => finish());
  // Opens the question about deleting while the rename is still held. Its answer must leave the
  // question open and show the new name in it.
  await press('Listeyi sil');
  await act(async () => finish());
  await screen.findByText('"Hafta sonu" listesi silinsin mi? Müşteriler rehberde kalır.');
  expect(list).toMatchObject({ name: 'Hafta sonu', members: [{ name: 'Berk' }] });
  expect(screen.queryByText('Ali')).toBeNull();
});

test('nobody is picked while others are being added to the list', async () => {
  const list = aList('Müdavimler', ['Ali']);
  let finish = () => {};
  const berk = {
    id: crypto.randomUUID(),
    name: 'Berk',
    phone: '+905321112244',
    addresses: [],
    orderCount: 0,
  };
  await open([list], async (_, path) => {
    if (path === '/customers/snapshot') return ok([{ ...berk, note: null, lastOrderAt: null }]);
    if (path.endsWith('/members')) {
      await new Promise<void>((resolve) => {
        finish = resolve;
      });
      return LOST;
    }
  });
  await press('Rehberden ekle');
  const box = await screen.findByRole<HTMLInputElement>('checkbox', { name: 'Berk' });
  // What nobody has told yet isn't ₺0,00.
  screen.getByRole('cell', { name: '—' });
  fireEvent.click(box);
  await press('Ekle (1)');
  // A disabled fieldset disables the boxes inside it, so its state tells whether anyone can be
  // picked.
  const isResting = () => box.closest('fieldset')?.disabled;
  expect(isResting()).toBe(true);
  await act(async () => finish());
  await vi.waitFor(() => expect(isResting()).toBe(false));
  // The adding was lost, so the pick stays for another try.
  expect(box.checked).toBe(true);
});

test('a list that another till has deleted is told as gone, and none opens in its place', async () => {
  const lists = [aList('Müdavimler', ['Ali']), aList('Öğle', ['Berk'])];
  const { showToast } = await open(lists);
  // From here on the cloud answers 404 for the list that is still open on the screen.
  lists.shift();
  await press('Listeden çıkar');
  await screen.findByText('Liste silindi — başka bir liste seçin');
  expect(showToast.mock.calls).toEqual([['Liste silindi — başka bir liste seçin', 'err']]);
  // Berk is the only guest of the other list, so his absence shows that it was not opened instead.
  expect(screen.queryByText('Berk')).toBeNull();
});
