/*
 * Works through the dialogs of the delivery platforms' stores while answers get lost, platforms
 * refuse and another till changes the same things. The screen is driven through `pressIn` for a
 * store and `pressInDialog` for what opened from it; the outcome is then often read with `read`,
 * which asks the cloud as the other till and so doesn't rely on what this screen believes. Faults
 * are set for a single request each, so that the till's next try gets through. The tests share one
 * program and stay on the accounts tab, so dialogs are closed before the next test.
 */
import type { WeekHours } from '@shared/domain/delivery/opening-hours';
import type { PlatformClaimsPage } from '@shared/records/integrations/platform-claims';
import type { PlatformPricingView } from '@shared/records/integrations/platform-pricing';
import type { PlatformReviewsPage } from '@shared/records/integrations/platform-reviews';
import type {
  PlatformDeliveryAreas,
  PlatformMenu,
  PlatformStoreInfo,
} from '@shared/records/integrations/store-details';
import type { PlatformWorkingHours } from '@shared/records/integrations/store-hours';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { signInAt, type Till } from '../practice-cloud/till';

let program: Program;
let otherTill: Till;
beforeAll(async () => {
  program = await startProgram(inject('built'));
  otherTill = await signInAt(program.cloud);
  // Set before signing in, so that the till finds these hours when it first reads the settings.
  program.cloud.restaurant.settings.onlineHours = SHOP_HOURS;
  await signIn(program);
  const { page } = program;
  await page.getByText('Ayarlar', { exact: true }).click();
  await page.getByRole('button', { name: 'Platformlar Online Sipariş Yönetimi' }).click();
  await page.getByRole('tab', { name: 'Hesaplar' }).click();
  // The state of the store is fetched after the tab opens. Once it shows, the stores' buttons can
  // be used.
  await store('Getir').getByText('Açık', { exact: true }).waitFor();
});
afterAll(() => program?.stop());

/**
 * Closes after midnight: 01:00 belongs to the following day.
 */
const day = { open: '10:00', close: '01:00', allDay: false, closed: false };
/**
 * Five ordinary days, one open around the clock and one closed, so that copying the hours meets
 * each kind.
 */
const SHOP_HOURS: WeekHours = {
  mon: day,
  tue: day,
  wed: day,
  thu: day,
  fri: day,
  sat: { ...day, allDay: true },
  sun: { ...day, closed: true },
};

/**
 * A pattern and not an address: faults are set by method and route, and `:id` stands for whichever
 * account is asked for.
 */
const ACCOUNT = '/integrations/accounts/:id';
const store = (platform: string) =>
  program.page.getByRole('region', { name: platform, exact: true }).getByRole('region', { name: 'Mağaza' });
const pressIn = (platform: string, name: string) =>
  store(platform).getByRole('button', { name, exact: true }).click();
/**
 * The last dialog is the one opened latest, so a question on top of another dialog is the one that
 * gets answered.
 */
const dialog = () => program.page.getByRole('dialog').last();
const pressInDialog = (name: string) => dialog().getByRole('button', { name, exact: true }).first().click();
const says = (text: string | RegExp) => program.page.getByText(text).first().waitFor();

/**
 * Takes the platform as the cloud writes it, such as GETIR, while the screen's helpers take the
 * name as shown, Getir. An unknown platform throws.
 */
function pathOf(platform: string, rest: string): string {
  const account = program.cloud.restaurant.platformAccounts.find((each) => each.platform === platform);
  return `/integrations/accounts/${account!.id}${rest}`;
}
/**
 * The type is the caller's claim about the answer; nothing checks it here.
 */
const read = async <Answer>(platform: string, rest: string) =>
  (await otherTill.ask('GET', pathOf(platform, rest))).body as Answer;

test('a store that closes although the answer gets lost is told as closed', async () => {
  const { cloud } = program;
  // The cloud closes the store, but the till doesn't hear of it and has to find out by asking
  // again.
  cloud.faults.set(`POST ${ACCOUNT}/store/close`, { losesAnswer: true, times: 1 });
  await pressIn('Getir', 'Mağazayı kapat');
  await pressInDialog('30 dk');
  await pressInDialog('Mağazayı kapat');
  await says('Mağaza 30 dk kapatıldı');
  await store('Getir').getByText('Kapalı', { exact: true }).waitFor();
  expect(await read<PlatformStoreInfo>('GETIR', '/store/info')).toMatchObject({ open: false });

  // Nobody can tell whether it has opened, so both stay on offer.
  cloud.faults.set(`POST ${ACCOUNT}/store/open`, { losesAnswer: true, times: 1 });
  // This time the question about the state fails as well, so the till can't know and has to say
  // so.
  cloud.faults.set(`GET ${ACCOUNT}/store/info`, { fail: { status: 502, message: '' }, times: 1 });
  await pressIn('Getir', 'Mağazayı aç');
  await says(/^Sunucuya ulaşılamadı/);
  await store('Getir').getByRole('button', { name: 'Mağazayı kapat' }).waitFor();
  // Both faults are used up by now. The store may be open already, and opening it again must still
  // end well.
  await pressIn('Getir', 'Mağazayı aç');
  await says('Mağaza açıldı');
});

test('a brand is connected and removed once, also when the answers to that get lost', async () => {
  const { cloud, page } = program;
  // Describes where to look and looks anew at each use, so it can be written down before the brand
  // exists.
  const removal = page
    .getByRole('form', { name: 'Sahil Kebap' })
    .getByRole('button', { name: 'Markayı Kaldır' });
  // If the till simply tried again, the brand would be made twice. `removal` would then match two
  // buttons, and clicking it would fail.
  cloud.faults.set('POST /integrations/accounts', { losesAnswer: true, times: 1 });
  await page.getByRole('button', { name: 'Migros Yemek · Marka Ekle' }).click();
  await page.getByLabel('Marka Adı').last().fill('Sahil Kebap');
  await page.getByLabel('Platform Restoran Kimliği').last().fill('S-1');
  await pressInDialog('Bağla');
  await says('Marka bağlandı');

  cloud.faults.set(`DELETE ${ACCOUNT}`, { losesAnswer: true, times: 1 });
  await removal.click();
  await pressInDialog('Markayı Kaldır');
  await says('Marka kaldırıldı');
  // The cloud had removed the brand when the answer was lost, so the form must go and not stay
  // with an error.
  await removal.waitFor({ state: 'detached' });
});

test('what is changed in a store’s dialogs reaches the platform', async () => {
  const { page } = program;
  await pressIn('Getir', 'Teslimat bölgeleri');
  // Takes effect on being chosen; the smallest basket below has to be saved with a button.
  await page.getByLabel('Fenerbahçe teslimat süresi').selectOption('30-40');
  await says('Fenerbahçe: süre 30-40 dk');
  // Written with a comma as in Turkish and sent as a number: 199,90 arrives as 199.9.
  await page.getByLabel('Fenerbahçe min. sepet (₺)').fill('199,90');
  await pressInDialog('Kaydet');
  await says('Fenerbahçe: min. sepet ₺199,9');
  await page.getByRole('switch', { name: 'Fenerbahçe bölgesi açık' }).click();
  await says('Fenerbahçe bölgesi kapatıldı');
  expect((await read<PlatformDeliveryAreas>('GETIR', '/store/delivery-areas')).areas.at(-1)).toMatchObject({
    eta: '30-40',
    minBasket: 199.9,
    active: false,
  });
  await pressInDialog('Kapat');

  await pressIn('Getir', 'Ödeme yöntemleri');
  await pressInDialog("İşyeri Yemek Çeki Getir'e ekle");
  await says('İşyeri Yemek Çeki eklendi');
  await dialog().getByRole('switch', { name: 'İşyeri Yemek Çeki' }).waitFor();
  await pressInDialog('Kapat');

  await pressIn('Getir', 'Platform ürünleri');
  // Presses the first such button in the list, which belongs to the first product of the first
  // category; that one is looked up below.
  await pressInDialog('Bugün kapalı');
  await says(/: Bugün kapalı$/);
  const { categories } = await read<PlatformMenu>('GETIR', '/store/menu');
  expect(categories[0]?.products[0]?.status).toBe('DAILY_INACTIVE');
  await pressInDialog('Kapat');

  // In the store this button is for the restaurant's own couriers. In the dialogs above, the same
  // word merely closed them.
  await pressIn('Getir', 'Kapat');
  await pressInDialog('15 dk');
  await pressInDialog('Kapat');
  await says('Restoran kuryesi 15 dk kapatıldı');
  expect(await read<PlatformStoreInfo>('GETIR', '/store/info')).toMatchObject({ courierAvailable: false });
});

test('a list that the platform withholds says why, and never looks empty', async () => {
  const { cloud, page } = program;
  const fail = { status: 429, message: 'integrations.platform_rate_limited' };
  cloud.faults.set(`GET ${ACCOUNT}/store/delivery-areas`, { fail, times: 1 });
  await pressIn('Trendyol', 'Teslimat bölgeleri');
  await says(/^Platform 30 sn'de bir okumaya izin veriyor/);
  // Without its list this dialog goes away, since an empty one would look like a store that
  // delivers nowhere.
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  cloud.faults.set(`GET ${ACCOUNT}/store/menu`, { fail, times: 1 });
  await pressIn('Trendyol', 'Platform ürünleri');
  // The menu's dialog stays open with the reason in it, and can be asked again. The fault is used
  // up by then, so the second try brings the dishes.
  await dialog().getByRole('alert').waitFor();
  await pressInDialog('Yenile');
  await dialog().getByText('Adana Dürüm').first().waitFor();
  await pressInDialog('Kapat');
});

test('lunch breaks are lost only when the owner says so', async () => {
  await pressIn('Trendyol', 'Çalışma saatleri');
  await dialog()
    .getByText(/^Öğle arası olan günler: Salı, Cuma\./)
    .waitFor();
  const send = dialog().getByRole('button', { name: 'Saatleri gönder' });
  // The form has one opening and one closing time for a day, so sending it would wipe out the
  // breaks. Until that is agreed to, the button stays off.
  expect(await send.isDisabled()).toBe(true);
  await pressInDialog('Kasa saatlerinden kopyala');
  // Monday is switched off after the copying, which would otherwise have opened it again.
  await dialog().getByRole('switch', { name: 'Pazartesi · Açık' }).click();
  await dialog().getByRole('switch', { name: 'Öğle aralarını silerek gönder' }).click();
  await send.click();
  await says('Çalışma saatleri gönderildi');
  const { days, splitDays } = await read<PlatformWorkingHours>('TRENDYOL', '/store/working-hours');
  expect(splitDays).toBeUndefined();
  // Monday, Saturday and Sunday. A closed day keeps its times, and a day around the clock is sent
  // as 00:00 to 23:59.
  expect([days[0], days[5], days[6]]).toEqual([
    { day: 'mon', open: '10:00', close: '01:00', closed: true },
    { day: 'sat', open: '00:00', close: '23:59', closed: false },
    { day: 'sun', open: '10:00', close: '01:00', closed: true },
  ]);
});

test('a review is answered once, also when the answer to that gets lost', async () => {
  const { cloud, page } = program;
  cloud.faults.set(`POST ${ACCOUNT}/store/reviews/:part/answer`, { losesAnswer: true, times: 1 });
  await pressIn('Trendyol', 'Değerlendirmeler');
  await pressInDialog('Cevapla');
  // The spaces around the text are there to be dropped: the answer arrives without them.
  await page.getByLabel('Cevap', { exact: true }).fill('  Afiyet olsun.  ');
  await pressInDialog('Devam');
  await pressInDialog('Cevabı gönder');
  await says('Cevap gönderildi; platform onayından sonra yayınlanır');
  // The answer was given although the till didn't hear so. It must show as waiting, and not be
  // offered for answering again.
  await dialog().getByText('Onay bekliyor').waitFor();
  const { reviews } = await read<PlatformReviewsPage>('TRENDYOL', '/store/reviews');
  expect(reviews[0]?.answer).toMatchObject({ text: 'Afiyet olsun.' });
  await pressInDialog('Kapat');
});

test('a claim that another till has accepted can’t be rejected here', async () => {
  const { page } = program;
  await pressIn('Trendyol', 'İadeler');
  await pressInDialog('Reddet');
  await page.getByLabel('Ret nedeni').selectOption('Gönderdiğim ürünlerde eksik yok');
  const { claims } = await read<PlatformClaimsPage>('TRENDYOL', '/store/claims');
  const [{ id, items }] = claims as [PlatformClaimsPage['claims'][number]];
  // Accepted in full by the other till while the form for rejecting is open here, so this screen
  // still holds the old state.
  await otherTill.ask('PUT', pathOf('TRENDYOL', `/store/claims/${id}/accept`), {
    claimItemIds: items.map((item) => item.id),
  });
  await pressInDialog('İadeyi reddet');
  await says('Platform isteği kabul etmedi');
  // After the refusal the list must show what has really become of the claim, or staff would try
  // the same again.
  await dialog().getByText('Kabul edildi').first().waitFor();

  await pressInDialog('Kabul et');
  await pressInDialog('İadeyi kabul et');
  await says(/^İade kabul edildi · #/);
  await dialog().getByText('Bu dönemde iade yok').waitFor();
  await pressInDialog('Kapat');
});

test('two tills change one price rule, and both changes stay', async () => {
  const { page } = program;
  await pressIn('Trendyol', 'Menü fiyatları');
  // Typed but not saved yet, so the other till's change comes in between.
  await page.getByLabel('Komisyon', { exact: true }).fill('20');
  const { rule } = await read<PlatformPricingView>('TRENDYOL', '/pricing');
  // Sends the whole rule with two fields changed. The form here was opened before that and still
  // holds their old values.
  await otherTill.ask('PUT', pathOf('TRENDYOL', '/pricing'), { ...rule, paymentFeePct: 2, enabled: true });
  // Must bring over the commission alone. Saving the form as it stands would set the payment fee
  // and the switch back.
  await pressInDialog('Kaydet');
  await says('Fiyat kuralı kaydedildi');
  expect((await read<PlatformPricingView>('TRENDYOL', '/pricing')).rule).toMatchObject({
    commissionPct: 20,
    paymentFeePct: 2,
    enabled: true,
  });
  await pressInDialog('Fiyatları gönder');
  // The same words twice: the first press asks for the sending, the second confirms it in the
  // dialog that has opened on top.
  await pressInDialog('Fiyatları gönder');
  await dialog().getByText('Gönderildi', { exact: true }).first().waitFor();
});
