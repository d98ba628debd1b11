/*
 * Plays the work at a till on the rendered customers screen, with a fake bridge in place of the
 * cloud. A test begins with `open`, which answers from EVENING and the test's own overrides;
 * `service.answer` later swaps the answers, to act as another till, a refusal or a lost reply. The
 * result is read from the Turkish texts on the screen, from `taken`, the orders begun, and from
 * `written`, the requests other than GET in the order they were sent.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ServerResult } from '@shared/device/server-result';
import type { CallLogRow } from '@shared/domain/calls/calls';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import Customers from './customers';

// Only Date stands still; real timers go on, and `waitFor` and `findBy` need them. 17:00 UTC is
// 20:00 in Istanbul, still the 23rd, which is the day that CALLS asks for.
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-23T17:00:00.000Z') });

/**
 * The number fills the last group of the id: 21 becomes 000000000021.
 */
const idOf = (number: number) => `0197a3c2-5b1e-7f00-9d3a-${String(number).padStart(12, '0')}`;

/**
 * Two digits make a full phone number: 11 gives +905321000011. `more` is spread last, so its
 * fields win.
 */
const customer = (number: number, name: string, more: Partial<CustomerDto> = {}): CustomerDto => ({
  id: idOf(number),
  name,
  phone: `+9053210000${number}`,
  note: null,
  birthDay: null,
  birthMonth: null,
  orderCount: number,
  lastOrderAt: '2026-12-20T10:00:00.000Z',
  archivedAt: null,
  addresses: [],
  ...more,
});

/**
 * The floor and the coordinates are set because later tests change the first and expect the second
 * to be cleared.
 */
const address = (number: number, fullText: string, label: string | null = null) => ({
  id: idOf(number),
  label,
  fullText,
  district: 'Moda',
  directions: null,
  building: null,
  floor: '2',
  door: null,
  lat: 40.98,
  lng: 29.02,
});

/**
 * Two addresses, so that the dialog shows several fields with the same label.
 */
const ayse = customer(11, 'Ayşe', {
  note: 'Zile basmayın',
  addresses: [address(21, 'Moda Cad. 5', 'Ev'), address(22, 'Bahariye Cad. 7', 'İş')],
});

/**
 * Nobody is known for this number yet. It is written in the local form, and the tests expect it to
 * be sent on in just that form.
 */
const call: CallLogRow = {
  id: idOf(31),
  phone: '0500 111 22 33',
  calledAt: '2026-12-23T16:00:00.000Z',
  customerId: null,
  customerName: null,
  resultedInOrderId: null,
  outcome: 'MISSED',
  ringSeconds: 12,
};

const CALLS = 'GET /calls?from=2026-12-23&to=2026-12-23';
const EVENING = {
  'GET /customers/snapshot': [ayse],
  'GET /customers/archived': [],
  'GET /customers/stats': [{ customerId: ayse.id, spendKurus: 12_300, source: 'PHONE' }],
  [CALLS]: [call],
};

type Answers = Parameters<typeof cloud>[0];
/**
 * Status 0 with an empty message plays an answer that got lost. The other refusals carry an error
 * key, whose Turkish text the tests look for.
 */
const refuse = (status: number, message: string) => (): ServerResult => ({
  ok: false,
  status,
  body: { message },
});

/**
 * The answers given here replace those of EVENING that have the same key. Rendering inside an
 * async `act` lets the first reads settle before the test goes on.
 */
async function open(answers: Answers = {}) {
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({ ...EVENING, ...answers }),
  });
  const taken: unknown[] = [];
  const props: ScreenProps['customers'] = {
    onOpenCallerIdSettings: () => {},
    onTakeOrder: (prefill) => taken.push(prefill),
  };
  await act(async () => render(<Customers {...props} />));
  return {
    service,
    taken,
    // What was written so far: "METHOD path" and the body.
    written: () =>
      service.asked
        .filter(({ channel, args }) => channel === 'api:request' && args[0] !== 'GET')
        .map(({ args: [method, path, body] }) => [`${method} ${path}`, body]),
  };
}

/**
 * Fails unless exactly one button bears the name. The async `act` lets the answers that are ready
 * arrive before the next step.
 */
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));
/**
 * `index` tells apart fields with the same label, in document order: 1 is the second address.
 */
const type = (label: string, text: string, index = 0) =>
  fireEvent.change(screen.getAllByLabelText(label)[index]!, { target: { value: text } });
/**
 * The tabs answer to the main mouse button going down, so a bare click event would not switch
 * them.
 */
const chooseTab = (name: RegExp) =>
  act(async () => void fireEvent.mouseDown(screen.getByRole('tab', { name }), { button: 0 }));

// The screen sends its tabs and buttons into slots of the top bar, which is not rendered here.
// These empty elements stand in for them.
beforeEach(() => {
  for (const id of Object.values(TOP_BAR_SLOT_ID)) {
    const slot = document.createElement('div');
    slot.id = id;
    document.body.append(slot);
  }
});
// The screen is unmounted first, while the slots that hold parts of it are still in the document.
afterEach(() => {
  cleanup();
  document.body.replaceChildren();
});

test('a list that could not be read is no empty list', async () => {
  const { service } = await open({
    'GET /customers/snapshot': refuse(500, 'customers.not_found'),
    [CALLS]: refuse(0, ''),
  });
  screen.getByText('Müşteri bulunamadı');
  await press('Kaçan Çağrılar');
  // The calls were refused, so the words for a period without calls would be untrue.
  expect(screen.queryByText('Bu aralıkta arama yok')).toBeNull();

  // One refresh, pressed on the calls tab, has to bring back the customers as well as the calls.
  service.answer({ 'api:request': cloud(EVENING) });
  await press('Yenile');
  await screen.findByText('Bilinmeyen numara');
  await press('Tüm Liste');
  // Ayşe's 12 300 kuruş, written in lira.
  screen.getByText('₺123,00');
});

test('another till has written down who calls: the ring brings the customer along', async () => {
  const { service, taken } = await open();
  await press('Kaçan Çağrılar');
  const can = customer(12, 'Can');
  const known = { ...call, customerId: can.id, customerName: 'Can' };
  service.answer({
    'api:request': cloud({ ...EVENING, 'GET /customers/snapshot': [ayse, can], [CALLS]: [known] }),
  });
  // The push names neither Can nor his number. Both can only come from reading the calls and the
  // customers again.
  act(() => service.push('callerid:updated', { id: call.id, outcome: 'MISSED' }));
  // The button stays disabled until the caller's customer is there; only then can the order carry
  // his id and phone.
  await waitFor(() =>
    expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Bilgi' }).disabled).toBe(false),
  );
  await press('Sipariş Al');
  expect(taken).toEqual([
    { customerId: can.id, customerName: 'Can', customerPhone: can.phone, addresses: [], callLogId: call.id },
  ]);
});

test('an unknown caller becomes a customer; an address that was refused stays typed and is sent again alone', async () => {
  const added = customer(13, 'Ece', { phone: '+905001112233' });
  const saved = (number: number, text: string) => () => ({
    ok: true,
    status: 201,
    body: address(number, text),
  });
  // Used up in order: the first address is refused, the second saved, and the third answer meets
  // the first address when it is sent again.
  const answers = [
    refuse(422, 'customers.address_not_found'),
    saved(23, 'Bahariye Cad. 1'),
    saved(24, 'Moda Cad. 9'),
  ];
  const { written } = await open({
    'POST /customers': added,
    // Each request takes one answer. A fourth would find none and throw, so an address sent too
    // often does not go unnoticed.
    [`POST /customers/${added.id}/addresses`]: () => answers.shift()!() as ServerResult,
  });
  await press('Kaçan Çağrılar');
  await press('Rehbere ekle');
  // The spaces must be gone in the request: `written` expects "Ece".
  type('İsim', ' Ece ');
  type('Adres', 'Moda Cad. 9');
  await press('Adres Ekle');
  type('Adres', 'Bahariye Cad. 1', 1);
  await press('Kaydet');
  await screen.findByText(/Adres bulunamadı/);
  // The customer and one address are stored by now, but success is not told while the other
  // address is refused.
  expect(screen.queryByText('Müşteri eklendi')).toBeNull();

  await press('Kaydet');
  await screen.findByText('Müşteri eklendi');
  expect(screen.queryByRole('dialog')).toBeNull();
  // Four requests for two presses: the second press repeats neither the customer nor the address
  // that was saved.
  expect(written()).toEqual([
    ['POST /customers', { name: 'Ece', phone: '0500 111 22 33' }],
    [`POST /customers/${added.id}/addresses`, { fullText: 'Moda Cad. 9' }],
    [`POST /customers/${added.id}/addresses`, { fullText: 'Bahariye Cad. 1' }],
    [`POST /customers/${added.id}/addresses`, { fullText: 'Moda Cad. 9' }],
  ]);
});

test('a call names whoever was just written down for it, and their order begins so', async () => {
  const ece = customer(13, 'Ece', { phone: '+905001112233' });
  const home = address(23, 'Moda Cad. 9');
  const { service, taken } = await open();
  await press('Kaçan Çağrılar');
  await press('Rehbere ekle');
  type('İsim', 'Ece');
  type('Adres Adı', 'Ev');
  await press('Kaydet');
  // A name for an address without the address itself stops the save and moves the focus to the
  // empty field.
  screen.getByText(/Adres yazılmamış/);
  expect(document.activeElement).toBe(screen.getByLabelText('Adres'));

  type('Adres', 'Moda Cad. 9');
  // The whole list never arrives here. Ece and her address can reach the screen only through the
  // read of that one customer, which follows the write.
  service.answer({
    'api:request': cloud({
      ...EVENING,
      'GET /customers/snapshot': () => new Promise(() => {}),
      'POST /customers': ece,
      [`POST /customers/${ece.id}/addresses`]: home,
      [`GET /customers/${ece.id}`]: { ...ece, addresses: [home] },
      [CALLS]: [{ ...call, customerId: ece.id, customerName: 'Ece' }],
    }),
  });
  await press('Kaydet');
  await press('Sipariş Al');
  expect(taken).toMatchObject([{ customerName: 'Ece', addressId: home.id, callLogId: call.id }]);
});

test("a new customer's number is corrected once, however often the address is refused", async () => {
  const added = customer(13, 'Ece', { phone: '+905001112233' });
  const change = `PATCH /customers/${added.id}`;
  const refused = refuse(422, 'customers.address_not_found');
  // Refused twice, then saved, which takes three presses. The number is corrected before the
  // second, so the third must not send it again.
  const answers = [refused, refused, () => ({ ok: true, status: 201, body: address(23, 'Moda Cad. 9') })];
  const { written } = await open({
    'POST /customers': added,
    [change]: {},
    [`POST /customers/${added.id}/addresses`]: () => answers.shift()!() as ServerResult,
  });
  await press('Yeni Müşteri');
  type('İsim', 'Ece');
  type('Telefon', '0500 111 22 33');
  type('Adres', 'Moda Cad. 9');
  await press('Kaydet');
  type('Telefon', '0500 111 22 44');
  await press('Kaydet');
  await press('Kaydet');
  await screen.findByText('Müşteri eklendi');
  expect(written().filter(([request]) => request === change)).toEqual([
    [change, { phone: '0500 111 22 44' }],
  ]);
});

test('the next customer is saved while the list is still being read again', async () => {
  const path = `PATCH /customers/${ayse.id}`;
  const { service, written } = await open();
  // The list that is read after the first save never arrives. If saving waited for it, the second
  // round could not be completed.
  service.answer({
    'api:request': cloud({
      ...EVENING,
      'GET /customers/snapshot': () => new Promise(() => {}),
      [path]: ayse,
    }),
  });
  for (const note of ['Arka kapı', 'Kapıda kart']) {
    await press('Bilgi');
    type('Not', note);
    await press('Kaydet');
    await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  }
  expect(written()).toEqual([
    [path, { note: 'Arka kapı' }],
    [path, { note: 'Kapıda kart' }],
  ]);
});

test('what another till has noted stays, and the list shows at once who was saved', async () => {
  const path = `/customers/${ayse.id}`;
  // What the server holds: the note and the address differ from those in the list that the screen
  // has read.
  let newest = { ...ayse, note: 'Fıstık alerjisi', addresses: [address(24, 'Çınar Sok. 3')] };
  let arrive = () => {};
  const { service, written, taken } = await open({
    [`GET ${path}`]: () =>
      new Promise<ServerResult>((resolve) => {
        // Each read of the customer sets `arrive` anew, so the test decides when that read is
        // answered.
        arrive = () => resolve({ ok: true, status: 200, body: { ...newest, recentOrders: [] } });
      }),
  });
  await press('Bilgi');
  const note = screen.getByLabelText<HTMLInputElement>('Not');
  // The note is locked until the fresh customer is there; otherwise the old note could be edited
  // over the one from the other till.
  expect(note.disabled).toBe(true);
  await act(async () => arrive());
  expect([note.value, note.disabled]).toEqual(['Fıstık alerjisi', false]);
  await press('Sipariş Al');
  // `splice` empties the list, so the later check sees the second order alone. Address 24 exists
  // only in the fresh read, not in the list.
  expect(taken.splice(0)).toMatchObject([{ addressId: idOf(24) }]);
  await press('Bilgi');
  await act(async () => arrive());
  service.answer({
    'api:request': cloud({
      'GET /customers/snapshot': () => new Promise(() => {}),
      [`GET ${path}`]: () => ({ ok: true, status: 200, body: newest }),
      [`PATCH ${path}`]: () => {
        // The rename takes effect on the server, so the read after the write returns the new name
        // while the whole list is still pending.
        newest = { ...newest, name: 'Ayşe Kaya' };
        return { ok: true, status: 200, body: {} };
      },
    }),
  });
  type('İsim', 'Ayşe Kaya');
  await press('Kaydet');
  await screen.findByText('Müşteri kaydedildi');
  await press('Hızlı sipariş');
  expect(taken).toMatchObject([{ customerName: 'Ayşe Kaya' }]);
  // Only the name is sent. The other till's note is not written back and so cannot be overwritten.
  expect(written()).toEqual([[`PATCH ${path}`, { name: 'Ayşe Kaya' }]]);
});

// Both cases lose the answer to the new customer. In the first the list already holds Ece when it
// is read again; in the second it holds her only at the next press, and until then the dialog
// stays open.
test.each(['at once', 'after the next press'])(
  'a new customer whose answer got lost is found again %s, with the typed address',
  async (found) => {
    const added = customer(13, 'Ece', { phone: '+905001112233' });
    const all = { 'GET /customers/snapshot': [ayse, added] };
    const lost = {
      'POST /customers': refuse(0, ''),
      [`POST /customers/${added.id}/addresses`]: address(23, 'Moda Cad. 9'),
    };
    const { service, written } = await open();
    await press('Yeni Müşteri');
    type('İsim', 'Ece');
    type('Telefon', '0500 111 22 33');
    type('Adres', 'Moda Cad. 9');
    const isFoundLater = found !== 'at once';
    service.answer({ 'api:request': cloud({ ...EVENING, ...lost, ...(isFoundLater ? {} : all) }) });
    await press('Kaydet');
    if (isFoundLater) {
      screen.getByRole('dialog');
      service.answer({ 'api:request': cloud({ ...EVENING, ...lost, ...all }) });
      await press('Kaydet');
    }
    await screen.findByText('Müşteri eklendi');
    // One POST for the customer in either case: a second one would create Ece twice.
    expect(written().map(([request]) => request)).toEqual([
      'POST /customers',
      `POST /customers/${added.id}/addresses`,
    ]);
  },
);

test('only what was changed is sent, and what was emptied is cleared', async () => {
  const { written } = await open({
    [`PATCH /customers/${ayse.id}`]: ayse,
    [`PATCH /customers/addresses/${idOf(21)}`]: {},
  });
  await press('Bilgi');
  type('Not', '');
  await chooseTab(/Adresler/);
  type('Adres Adı', '');
  type('Adres', 'Moda Cad. 6');
  await press('Kaydet');
  await screen.findByText('Müşteri kaydedildi');
  // Emptied fields travel as empty strings. A new address text sends null for the coordinates,
  // which belonged to the old text, while the unchanged floor and the second address are left out.
  expect(written()).toEqual([
    [`PATCH /customers/${ayse.id}`, { note: '' }],
    [`PATCH /customers/addresses/${idOf(21)}`, { fullText: 'Moda Cad. 6', lat: null, lng: null, label: '' }],
  ]);
});

test('what was saved beside a refused address can still be taken back', async () => {
  const path = `PATCH /customers/addresses/${idOf(21)}`;
  const { service, written } = await open({
    [`PATCH /customers/${ayse.id}`]: ayse,
    [`PATCH /customers/addresses/${idOf(22)}`]: {},
    [path]: refuse(422, 'customers.address_not_found'),
  });
  await press('Bilgi');
  type('Not', 'Zil bozuk');
  await chooseTab(/Adresler/);
  // Address 21 goes from floor 2 to 3 and is refused; address 22 goes from 2 to 4 and is saved, as
  // is the note.
  type('Kat', '3');
  type('Kat', '4', 1);
  await press('Kaydet');
  await screen.findByText(/Adres bulunamadı/);

  service.answer({
    'api:request': cloud({
      ...EVENING,
      [`PATCH /customers/${ayse.id}`]: ayse,
      [`PATCH /customers/addresses/${idOf(22)}`]: {},
      [path]: {},
    }),
  });
  // Floor 2 and the old note are what the dialog opened with. Compared with that they would seem
  // unchanged, and the server would keep 4 and the new note; they must be compared with what was
  // last saved.
  type('Kat', '2', 1);
  await chooseTab(/Bilgi/);
  type('Not', 'Zile basmayın');
  // Cuts off the requests of the first save, so that only those of the second are compared.
  const before = written().length;
  await press('Kaydet');
  await screen.findByText('Müşteri kaydedildi');
  expect(written().slice(before)).toEqual([
    [`PATCH /customers/${ayse.id}`, { note: 'Zile basmayın' }],
    [path, { floor: '3' }],
    [`PATCH /customers/addresses/${idOf(22)}`, { floor: '2' }],
  ]);
});

// `now` is what the server turns out to hold beside the new address: with the note everything has
// arrived and success is told, without it the lost connection is.
test.each([
  { name: 'has arrived', now: { note: 'Zil bozuk' }, told: 'Müşteri kaydedildi' },
  { name: 'has not', now: {}, told: /Sunucuya ulaşılamadı/ },
])('after lost answers only the customer is waited for: what was typed $name', async ({ now, told }) => {
  const { service } = await open();
  service.answer({
    'api:request': cloud({
      'GET /customers/snapshot': () => new Promise(() => {}),
      [`PATCH /customers/${ayse.id}`]: refuse(0, ''),
      [`POST /customers/${ayse.id}/addresses`]: refuse(0, ''),
      [`GET /customers/${ayse.id}`]: {
        ...ayse,
        ...now,
        addresses: [...ayse.addresses, address(23, 'Rıhtım Cad. 3')],
      },
    }),
  });
  await press('Bilgi');
  type('Not', 'Zil bozuk');
  await chooseTab(/Adresler/);
  await press('Adres Ekle');
  type('Adres', 'Rıhtım Cad. 3', 2);
  await press('Kaydet');
  await screen.findByText(told);
  // The fields must be free again although the list never answers.
  await waitFor(() => expect(document.querySelector('fieldset[disabled]')).toBeNull());
});

test('a customer is archived once although the answer got lost', async () => {
  const { service, written } = await open();
  await press('Sil');
  const gone = { ...ayse, archivedAt: '2026-12-23T17:00:00.000Z' };
  // The archiving worked but its answer is lost; reading the customer shows `archivedAt` set,
  // which proves it.
  service.answer({
    'api:request': cloud({
      ...EVENING,
      'GET /customers/snapshot': [],
      'GET /customers/archived': [gone],
      [`GET /customers/${ayse.id}`]: gone,
      [`POST /customers/${ayse.id}/archive`]: refuse(0, ''),
    }),
  });
  // The list has a button with the same word, so the search is kept to the dialog.
  await act(async () => void fireEvent.click(within(screen.getByRole('dialog')).getByText('Sil')));
  await screen.findByText(/Müşteri silindi/);
  expect(screen.queryByRole('dialog')).toBeNull();
  // The lost answer must not lead to a second request.
  expect(written()).toHaveLength(1);
  await screen.findByText('Kayıtlı müşteri yok');
});
