/*
 * Runs the whole settings screen against a fake bridge, which answers the device's channels as
 * well as the requests to the cloud, and reads the outcome off the page. Most tests open the
 * screen through openSettings, which keeps the device's settings in a variable, so that a test can
 * compare what is shown with what was stored. Where the cloud has to answer differently,
 * service.answer lays new answers over the first ones, also halfway through a test. Fields and
 * buttons are found by their Turkish texts, so a changed translation breaks the lookups.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { DeviceSettings } from '@shared/device/device-settings';
import type { PrintJob } from '@shared/device/print-jobs';
import type { SessionUser } from '@shared/device/session';
import { initialUpdateStatus } from '@shared/device/update-status';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import Settings from './settings';

const OWNER: SessionUser = { id: 'u1', name: 'Ayşe', role: 'OWNER', restaurantId: 'r1' };

/**
 * The host begins with 192.168. and so passes the fake's check as it stands. The 32 columns are
 * what the test of the paper width compares with.
 */
const STORED: DeviceSettings = {
  serverUrl: 'https://pos.example.com',
  printer: {
    transport: 'network',
    host: '192.168.1.50',
    port: 9100,
    queueName: '',
    bridgePath: '',
    cols: 32,
    codepage: 13,
  },
  callerId: { serverUrl: '', token: '' },
  dispatch: { restaurantLat: null, restaurantLng: null },
  ops: { restaurantOpen: true, autoAcceptPlatform: false, avgDeliveryMin: 30 },
  printStation: { enabled: false },
};

/**
 * Read anew at each print:queue:list, so a test can assign another job and then push an event to
 * have it fetched.
 */
let job: PrintJob;

// A till that keeps its settings, but no printer outside the restaurant.
function openSettings(user = OWNER, staffAccess = {}) {
  // Starts from STORED at each call. Saving puts another object in this variable and leaves STORED
  // itself alone, so tests don't affect each other.
  let stored = STORED;
  const service = fakeBridge({
    'session:get': () => user,
    'settings:get': () => stored,
    'settings:set': (next) => {
      const isLocal = next.printer.host.startsWith('192.168.');
      stored = isLocal ? next : { ...next, printer: { ...next.printer, host: '' } };
      return stored;
    },
    'print:discover': () => ({
      queues: [{ name: 'XP-80C', isDefault: true }],
      network: [{ host: '192.168.1.77', port: 9101 }],
    }),
    'print:preview': (_document, printer) => ({
      rows: [],
      lines: [],
      commands: [],
      cols: printer?.cols ?? 48,
    }),
    'print:test': () => 'test-2',
    'print:queue:list': () => [job],
    'update:status': () => initialUpdateStatus('1.4.0', false),
    'api:request': cloud({
      'GET /restaurant/settings': { staffAccess },
      'GET /kitchen/stations': { stations: [] },
    }),
  });
  render(<Settings initialTab="general" onBack={() => {}} />);
  // A function, because each save replaces the variable: a plain value would stay as it was when
  // the screen opened.
  return { service, stored: () => stored };
}

/**
 * Tabs are opened by the mouse going down with the left button, an event that fireEvent.click
 * doesn't send.
 */
const openTab = async (name: string) =>
  fireEvent.mouseDown(await screen.findByRole('tab', { name }), { button: 0 });
const press = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }));
/**
 * Replaces the whole text at once. The lookup doesn't wait but throws if the field is missing, so
 * its tab has to be drawn already.
 */
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const shownIn = (label: string) => (screen.getByLabelText(label) as HTMLInputElement).value;

afterEach(cleanup);

test('one press saves every tab, and a printer outside the restaurant comes back empty', async () => {
  const { stored } = openSettings();
  await openTab('Fiş / Yazıcı');
  type('Yazıcı IP Adresi', '8.8.8.8');
  await openTab('Genel');
  type('Sunucu Adresi (URL)', 'https://yeni.example.com');
  // Pressed on the general tab, yet the host typed on the printer's tab has to be saved with the
  // address.
  await press('Kaydet');
  expect(await screen.findByText('Ayarlar kaydedildi')).toBeDefined();
  expect(stored()).toMatchObject({ serverUrl: 'https://yeni.example.com', printer: { host: '' } });
  await openTab('Fiş / Yazıcı');
  expect(shownIn('Yazıcı IP Adresi')).toBe('');
  expect(screen.getByText('Yazıcının IP adresi ya da Windows adı gerekli')).toBeDefined();
});

// Each row gives a tab, a field, the text to type and the patch to expect from it. The amount is
// sent in kuruş: 15,00 becomes 1500.
test.each([
  {
    tab: 'Fiş / Yazıcı',
    label: 'Fiş Başlığı',
    typed: 'Mangalın adresi',
    changes: { receiptHeader: 'Mangalın adresi' },
  },
  {
    tab: 'Siparişler',
    label: 'Kişi başı kuver',
    typed: '15,00',
    changes: { tableCharges: { coverPerPersonKurus: 1500 } },
  },
])(
  '"$label" outlives a look at another tab, and the press that saves all saves it',
  async ({ tab, label, typed, changes }) => {
    const { service } = openSettings();
    // Parsing an empty object fills in the defaults, which gives complete settings to lay the
    // patches over.
    let saved = restaurantSettingsDtoSchema.parse({});
    service.answer({
      'api:request': cloud({
        'GET /restaurant/settings': () => ({ ok: true, status: 200, body: saved }),
        'PATCH /restaurant/settings': (changes) => {
          saved = { ...saved, ...(changes as object) };
          return { ok: true, status: 200, body: saved };
        },
      }),
    });
    await openTab(tab);
    const field = await screen.findByLabelText(label);
    // The field may still be locked when it first appears, so this waits until it can be typed in.
    await waitFor(() => expect(field).toHaveProperty('disabled', false));
    type(label, typed);
    await openTab('Genel');
    // Going away and back draws the field anew, so the text can only come from state that is kept
    // above the tab.
    await openTab(tab);
    expect(shownIn(label)).toBe(typed);
    await openTab('Genel');
    await press('Kaydet');
    await waitFor(() => expect(saved).toMatchObject(changes));
  },
);

test('a press saves the texts of the receipt also while one of its sections is being switched', async () => {
  const { service } = openSettings();
  let saved = restaurantSettingsDtoSchema.parse({});
  let answerSwitch = () => {};
  // Holds back the answer to the switch until answerSwitch is called, so that the texts are saved
  // while the other request is still open.
  const isAnswered = new Promise<void>((resolve) => {
    answerSwitch = resolve;
  });
  service.answer({
    'api:request': cloud({
      'GET /restaurant/settings': () => ({ ok: true, status: 200, body: saved }),
      'PATCH /restaurant/settings': async (changes) => {
        // Only the patch with the sections waits. The merge below reads saved after the wait, so
        // it keeps a header that was stored in the meantime.
        if ('receiptSections' in (changes as object)) await isAnswered;
        saved = { ...saved, ...(changes as object) };
        return { ok: true, status: 200, body: saved };
      },
    }),
  });
  await openTab('Fiş / Yazıcı');
  const header = await screen.findByLabelText('Fiş Başlığı');
  await waitFor(() => expect(header).toHaveProperty('disabled', false));
  type('Fiş Başlığı', 'Mangalın adresi');
  fireEvent.click(screen.getByRole('switch', { name: 'Mesafe' }));
  // The bar stands before the tabs in the document, so the first button of this name is the one
  // that saves everything.
  fireEvent.click(screen.getAllByRole('button', { name: 'Kaydet' })[0]!);
  await waitFor(() => expect(service.asked.some(({ channel }) => channel === 'settings:set')).toBe(true));
  // Lets the promises that are ready and their renders run through, so a message that came too
  // soon would be on the page by now.
  await act(async () => {});
  // It isn't said too soon either.
  expect(screen.queryByText('Ayarlar kaydedildi')).toBeNull();
  answerSwitch();
  await screen.findByText('Ayarlar kaydedildi');
  // The header has to be there after both answers: the later one for the switch must not bring the
  // old text back.
  expect(saved.receiptHeader).toBe('Mangalın adresi');
});

test('a figure that can’t be read keeps its tab open, and says so', async () => {
  openSettings();
  await openTab('Kurye Sevk');
  const latitude = await screen.findByLabelText('Restoran Enlemi (Lat)');
  // The screen blurs the field to make it say what is wrong, and without focus there would be no
  // blur event.
  latitude.focus();
  type('Restoran Enlemi (Lat)', '40..99');
  await openTab('Genel');
  expect(await screen.findByText(/^Okunamadı/)).toBeDefined();
  // The tab has not changed: the same field is still there, with the text as it was typed.
  expect(shownIn('Restoran Enlemi (Lat)')).toBe('40..99');
  // With a comma the figure can be read, so the same press on the other tab now goes through.
  type('Restoran Enlemi (Lat)', '40,99');
  await openTab('Genel');
  expect(screen.queryByLabelText('Restoran Enlemi (Lat)')).toBeNull();
});

test("the phones' receipts are switched by themselves: the printer beside them stays unsaved", async () => {
  const { stored } = openSettings();
  await openTab('Fiş / Yazıcı');
  type('Yazıcı IP Adresi', '192.168.1.99');
  fireEvent.click(screen.getByLabelText('Mobil uygulamanın fişlerini bu kasa bassın'));
  expect(await screen.findByText('Yazıcı istasyonu ayarı kaydedildi')).toBeDefined();
  expect(stored()).toMatchObject({ printStation: { enabled: true }, printer: { host: '192.168.1.50' } });
  expect(shownIn('Yazıcı IP Adresi')).toBe('192.168.1.99');
});

test('a printer that was found is chosen with one press, and looked for only once', async () => {
  const { service } = openSettings();
  await openTab('Fiş / Yazıcı');
  await press('192.168.1.77:9101');
  // One press fills both the host and the port, as print:discover gave them.
  expect([shownIn('Yazıcı IP Adresi'), shownIn('Port')]).toEqual(['192.168.1.77', '9101']);
  await press(/XP-80C/);
  expect(shownIn('Windows Yazıcı Adı')).toBe('XP-80C');
  await openTab('Genel');
  await openTab('Fiş / Yazıcı');
  expect(screen.getByRole('button', { name: /XP-80C/, pressed: true })).toBeDefined();
  // The tab was opened twice but searched once, since what was found is kept by the screen and
  // outlives the tab.
  expect(service.asked.filter(({ channel }) => channel === 'print:discover')).toHaveLength(1);
});

test('the test receipt is followed until it is printed or given up', async () => {
  const { service } = openSettings();
  // The id is the one that print:test answers with, which ties this job to the press below.
  job = {
    id: 'test-2',
    docType: 'test',
    status: 'pending',
    attempts: 0,
    lastError: null,
    orderId: null,
    createdAt: '2026-12-22T16:30:00.000Z',
    updatedAt: '2026-12-22T16:30:00.000Z',
  };
  await openTab('Fiş / Yazıcı');
  await press('Test Yazdır');
  expect(await screen.findByText('Son test fişi: Bekliyor')).toBeDefined();
  job = { ...job, status: 'failed', attempts: 3, lastError: 'printer is off' };
  // The push carries nothing but counts. The three attempts and the error can only come from
  // reading the list again, so the job has to be replaced before the push.
  act(() => service.push('print:queue:changed', { pending: 0, printing: 0, done: 0, failed: 1 }));
  expect(await screen.findByText('Son test fişi: Başarısız · 3 deneme · printer is off')).toBeDefined();
});

test('the paper chosen in the preview is an edit of the printer', async () => {
  const { stored } = openSettings();
  await openTab('Fiş / Yazıcı');
  await press('Önizle');
  await press('80 mm');
  expect(await screen.findByText(/48 sütun/)).toBeDefined();
  await press('Kapat');
  // The choice of 80 mm puts 48 columns in the form, while the store keeps its 32 because nothing
  // was saved.
  expect(shownIn('Fiş Genişliği')).toBe('48');
  expect(stored().printer.cols).toBe(32);
});

test('a delivery fee by distance shows each distance; a choice that the cloud refuses is not shown', async () => {
  const { service } = openSettings();
  // This distance has its own fee, 2500 kuruş or ₺25,00. The next one names none and shows the
  // default of 4000, or ₺40,00; it begins at 1,5 km, where this one ends.
  const near = { upToMeters: 1500, minBasketKurus: 0, feeKurus: 2500 };
  const saved = restaurantSettingsDtoSchema.parse({
    defaultDeliveryFeeKurus: 4000,
    deliveryTiers: [near, { upToMeters: 3000, minBasketKurus: 0 }],
  });
  service.answer({
    'api:request': cloud({
      'GET /restaurant/settings': saved,
      'PATCH /restaurant/settings': (changes) => ({
        ok: true,
        status: 200,
        body: { ...saved, ...(changes as object) },
      }),
    }),
  });
  await openTab('Telefon Siparişi');
  await press('Mesafeye göre');
  expect((await screen.findByText('0–1,5 km')).textContent).toBe('0–1,5 km₺25,00');
  expect(screen.getByText('1,5–3 km').textContent).toBe('1,5–3 km₺40,00');

  // From here on the cloud has no answer for the patch, so the new choice fails and the earlier
  // button has to stay the pressed one.
  service.answer({ 'api:request': cloud({}) });
  await press('Manuel');
  expect(await screen.findByText('Ayarlar kaydedilemedi')).toBeDefined();
  expect(screen.getByRole('button', { name: 'Mesafeye göre', pressed: true })).toBeDefined();
});

test('a press on another tab saves the recipients that were typed, and is told of a refusal on the way', async () => {
  const { service } = openSettings();
  const saved = restaurantSettingsDtoSchema.parse({});
  // Collects each patch in order, so that the comparison below also fails on an extra one.
  const sent: unknown[] = [];
  const answers = {
    'GET /restaurant/settings': saved,
    'PATCH /restaurant/settings': (changes: unknown) => {
      sent.push(changes);
      return { ok: true, status: 200, body: { ...saved, ...(changes as object) } };
    },
  };
  service.answer({ 'api:request': cloud(answers) });
  const recipients = await screen.findByLabelText(/^Alıcılar/);
  await waitFor(() => expect(recipients).toHaveProperty('disabled', false));
  type('Alıcılar (en fazla 3, virgülle)', 'muhasebe@koz.example');
  // No save button is pressed: opening another tab is enough to send the recipients.
  await openTab('Siparişler');
  // The patch carries the whole dailyReportEmail, with enabled and hour as they were, though only
  // the address was typed.
  await waitFor(() =>
    expect(sent).toEqual([{ dailyReportEmail: { enabled: false, to: ['muhasebe@koz.example'], hour: 23 } }]),
  );

  // The settings can still be read, but no patch is accepted. The tab is left right after the
  // switch, so the refusal has to be told even though its card may be gone.
  service.answer({ 'api:request': cloud({ 'GET /restaurant/settings': saved }) });
  fireEvent.click(screen.getByLabelText('Mutfak ekranını kullan'));
  await openTab('Genel');
  expect(await screen.findByText('Ayarlar kaydedilemedi')).toBeDefined();
});

test('recipients that can’t be read are not told as saved', async () => {
  const { service } = openSettings();
  service.answer({ 'api:request': cloud({ 'GET /restaurant/settings': {} }) });
  const recipients = await screen.findByLabelText(/^Alıcılar/);
  await waitFor(() => expect(recipients).toHaveProperty('disabled', false));
  type('Alıcılar (en fazla 3, virgülle)', 'muhasebe@koz');
  expect(screen.getByRole('button', { name: 'Kaydet' })).toHaveProperty('disabled', true);
});

test('of what one press saves, the part that was refused is told last', async () => {
  const { service } = openSettings();
  const profile = { name: 'Koz Ocakbaşı', phone: null, address: null, logoUrl: null };
  service.answer({
    'api:request': cloud({
      'GET /restaurant/settings': {},
      'PATCH /restaurant/settings': () => ({ ok: false, status: 403, body: null }),
      'GET /restaurant/profile': profile,
      'PATCH /restaurant/profile': (changes) => ({
        ok: true,
        status: 200,
        body: { ...profile, ...(changes as object) },
      }),
    }),
  });
  await waitFor(() => expect(shownIn('Restoran Adı')).toBe('Koz Ocakbaşı'));
  type('Restoran Adı', 'Köz Ocakbaşı');
  await openTab('Kurye Sevk');
  type('Dükkan Adresi', 'Moda Cad. 1');
  const button = screen.getByRole('button', { name: 'Kaydet' });
  fireEvent.click(button);
  // The button is closed while the save runs, so once it is open again all the steps are over.
  await waitFor(() => expect(button).toHaveProperty('disabled', false));
  // The refused address of the shop doesn't keep the name from being sent: both requests went out,
  // the settings first.
  expect(service.asked.filter(({ args }) => args[0] === 'PATCH').map(({ args }) => args[1])).toEqual([
    '/restaurant/settings',
    '/restaurant/profile',
  ]);
  const lastToast = () => document.querySelector('#toasts')?.textContent;
  // The profile reported its success after the refusal, so the refusal has to be shown once more
  // to be the last message.
  expect(lastToast()).toBe('Sunucu hatası — lütfen tekrar deneyin');

  await openTab('Genel');
  type('Telefon', '0216');
  fireEvent.click(button);
  // The profile's turn comes after the shop's place, so what is wrong with the phone number is the
  // last refusal.
  await waitFor(() => expect(lastToast()).toBe('Geçerli bir telefon numarası yazın'));
});

test('staff see what the owner leaves open to them', async () => {
  openSettings({ ...OWNER, role: 'STAFF' }, { printerSettings: false });
  const printer = await screen.findByRole('tab', { name: /Fiş \/ Yazıcı.*Kapalı/ });
  expect(printer).toHaveProperty('disabled', true);
  // Seven of eight: the staff tab is left out for staff, while the printer's is counted, being
  // shown though closed.
  expect(screen.getAllByRole('tab')).toHaveLength(7);
  expect(screen.queryByRole('tab', { name: 'Personel' })).toBeNull();
});

test('settings that could not be saved keep their edits', async () => {
  const { service } = openSettings();
  await screen.findByRole('tab', { name: 'Genel' });
  type('Sunucu Adresi (URL)', 'https://yeni.example.com');
  // Replaced only after the screen has loaded, so reading works and just the saving fails.
  service.answer({
    'settings:set': () => {
      throw new Error('disk full');
    },
  });
  await press('Kaydet');
  await waitFor(() => expect(screen.getByText('Ayarlar kaydedilemedi')).toBeDefined());
  expect(shownIn('Sunucu Adresi (URL)')).toBe('https://yeni.example.com');
});

test('settings of the restaurant that could not be read are no empty ones', async () => {
  // The cloud gets no answer here, so the device's settings can be read while the restaurant's
  // can't.
  const service = fakeBridge({ 'session:get': () => OWNER, 'settings:get': () => STORED });
  render(<Settings initialTab="general" onBack={() => {}} />);
  await openTab('Siparişler');
  expect((await screen.findByRole('alert')).textContent).toMatch(/Sunucuya ulaşılamadı/);
  // Neither the words for an empty list nor a note may show, since both would pass for settings
  // that were read.
  expect(screen.queryByText(/^(Hazır not yok|Acısız)$/)).toBeNull();

  service.answer({ 'api:request': cloud({ 'GET /restaurant/settings': { quickNotes: [] } }) });
  // This push alone makes the screen read again; nobody has to press anything.
  act(() => service.push('dispatch:feed-status', true));
  expect(await screen.findByText('Hazır not yok')).toBeDefined();
  expect(screen.queryByRole('alert')).toBeNull();
});
