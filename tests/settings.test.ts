/*
 * Changes settings at two tills that have read the same state, and checks that neither save undoes
 * the other's and that a lost answer neither fails nor doubles a change. Each test first brings
 * both tills to the same tab, lets them change different parts, then looks at the cloud's stored
 * settings or at both screens. The tests share one pair of tills and run in order, so each has to
 * leave them where the next can go on.
 */
import type { StaffUserDto } from '@shared/records/accounts/staff-users';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram, startSecondTill } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { signInAt } from '../practice-cloud/till';

// The owner has the settings open at two tills, and changes them at both.
let counter: Program;
let office: Program;
beforeAll(async () => {
  const built = inject('built');
  counter = await startProgram(built);
  office = await startSecondTill(built, counter);
  await Promise.all(
    tills().map(async (till) => {
      await signIn(till);
      await till.page.getByRole('button', { name: 'Ayarlar' }).click();
      await press(till, 'Restoran Genel Ayarlar');
    }),
  );
});
afterAll(async () => {
  await office?.leave();
  await counter?.stop();
});

/**
 * A function, because both programs are set only in `beforeAll`; a list made here at load would
 * hold two undefined values.
 */
const tills = () => [counter, office];
const stored = () => counter.cloud.restaurant.settings;
/**
 * Asks again until the save has arrived. Objects may have more fields than those named, but a list
 * has to match in length too.
 */
const isStored = (settings: object) => expect.poll(stored).toMatchObject(settings);
const loseAnswer = (call: string) => counter.cloud.faults.set(call, { losesAnswer: true, times: 1 });

/**
 * When a dialog repeats the name of a button behind it, the one later in the page is meant.
 */
const press = ({ page }: Program, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
const turn = ({ page }: Program, name: string) => page.getByRole('switch', { name, exact: true }).click();
const fill = ({ page }: Program, name: string, text: string) =>
  page.getByRole('textbox', { name }).fill(text);
const sees = ({ page }: Program, text: string) => page.getByText(text, { exact: true }).first().waitFor();

// From now on each till shows what it has read here, whatever the other one changes.
const openTab = (name: string) =>
  Promise.all(tills().map(({ page }) => page.getByRole('tab', { name, exact: true }).click()));

// Whoever comes back to a tab finds what both have done there.
async function bothSee(tab: string, ...texts: string[]) {
  // Leaving for another tab and coming back makes both tills read the settings afresh.
  await openTab('Bu Cihaz');
  await openTab(tab);
  await Promise.all(tills().flatMap((till) => texts.map((text) => sees(till, text))));
}

test('switches, amounts and notes', async () => {
  await openTab('Siparişler');
  await Promise.all([turn(counter, 'Masadan sipariş'), turn(office, 'Mutfak ekranını kullan')]);
  await isStored({ tableQr: { ordering: false }, kitchenScreen: false });
  // This till has not read that ordering is off by now. If it sent all of `tableQr` as it shows
  // it, ordering would be on again; the end of the test expects both to be off.
  await turn(office, 'Garson çağırma ve hesap isteme');

  await fill(counter, 'Kişi başı kuver', '15');
  await fill(office, 'Servis payı (%)', '10');
  // Both amounts were typed before either is saved, so the office saves while its form still has
  // the old cover charge. The 15 lira must stay stored as 1500 kuruş beside the 10 percent.
  await press(counter, 'Kaydet');
  await isStored({ tableCharges: { coverPerPersonKurus: 1500 } });
  await press(office, 'Kaydet');

  await fill(office, 'Yeni not (ör. Acısız)', 'Bol limonlu');
  await fill(counter, 'Yeni not (ör. Acısız)', 'Közlenmiş');
  // The office's save has to be in before the fault is set, or its answer would be the one that
  // gets lost instead of the note's.
  await isStored({ tableCharges: { coverPerPersonKurus: 1500, servicePercent: 10 } });
  loseAnswer('PATCH /restaurant/settings');
  await press(office, 'Ekle');
  await sees(office, 'Bol limonlu');
  await press(counter, 'Ekle');
  await sees(counter, 'Közlenmiş');
  await bothSee('Siparişler', 'Bol limonlu', 'Közlenmiş');
  expect(stored().quickNotes.slice(-2)).toEqual(['Bol limonlu', 'Közlenmiş']);
  expect(stored().tableQr).toEqual({ ordering: false, calls: false });
});

test('ways to pay', async () => {
  await openTab('Ödeme Yöntemleri');
  await Promise.all([turn(counter, 'Kapıda Kart'), turn(office, 'Multinet')]);
  await isStored({ disabledPaymentMethods: ['CARD_AT_DOOR'], disabledMealCardBrands: ['MULTINET'] });
  // The office hasn't read that the counter turned off card at the door, yet both have to be in
  // the stored list at the end.
  await turn(office, 'Cari (Veresiye)');

  // Both open the same method before either saves. The counter changes its name and the office its
  // scope, so the office's form still holds the old name when it saves, and the result must be
  // "EFT" for tables.
  await Promise.all(tills().map((till) => press(till, 'Havale yöntemini düzenle')));
  await fill(counter, 'Yöntem adı', 'EFT');
  await press(counter, 'Kaydet');
  await press(office, 'Masa');
  await sees(counter, 'EFT');
  await press(office, 'Kaydet');
  await sees(office, 'EFT');

  // Both miss the same one.
  for (const till of tills()) {
    await press(till, 'Yöntem Ekle');
    await fill(till, 'Yöntem adı', 'İkram');
  }
  // The counter's method is stored though its answer is lost, and the counter must still end with
  // it in the list. The same name from the office is a real duplicate and has to be refused.
  loseAnswer('PATCH /restaurant/settings');
  await press(counter, 'Kaydet');
  await sees(counter, 'İkram');
  await press(office, 'Kaydet');
  await sees(office, 'Bu adla bir yöntem zaten var.');
  await press(office, 'Vazgeç');
  await bothSee('Ödeme Yöntemleri', 'EFT', 'İkram');
  expect(stored().disabledPaymentMethods).toEqual(['CARD_AT_DOOR', 'CARI']);
  expect(stored().customPaymentMethods).toMatchObject([
    { name: 'EFT', scope: 'TABLE' },
    { name: 'İkram', scope: 'BOTH' },
  ]);
});

test('what the receipt says', async () => {
  await openTab('Fiş / Yazıcı');
  await fill(counter, 'Fiş Başlığı', 'Vergi No 123');
  await fill(office, 'Fiş Sonu', 'Yine bekleriz');
  // Both save the same form at once, each having filled a different field that the other shows as
  // it was before.
  await Promise.all(tills().map((till) => press(till, 'Kaydet')));
  await isStored({ receiptHeader: 'Vergi No 123', receiptFooter: 'Yine bekleriz' });
  await turn(counter, 'Mesafe');
  await isStored({ receiptSections: { distance: false } });
  // Sent without having read the counter's change, so `distance` must stay false beside it.
  await turn(office, 'Müşteri telefonu');
  await isStored({ receiptSections: { distance: false, customerPhone: false } });
});

test('the restaurant and who works there', async () => {
  await openTab('Genel');
  await fill(counter, 'Restoran Adı', 'Çınar Ocakbaşı');
  await fill(office, 'Telefon', '0216 111 22 33');
  loseAnswer('PATCH /restaurant/profile');
  // One till after the other, so the lost answer falls to the counter. The office then saves a
  // form that still has the old restaurant name.
  for (const till of tills()) {
    await press(till, 'Restoran Bilgilerini Kaydet');
    await sees(till, 'Restoran bilgileri kaydedildi');
  }
  expect(counter.cloud.restaurant.profile).toMatchObject({ name: 'Çınar Ocakbaşı', phone: '0216 111 22 33' });

  await openTab('Personel');
  // The office opens the user before the counter renames her. Its later save only takes away the
  // sign-in, so the new name has to survive it.
  await Promise.all([turn(counter, 'Müşteriler'), press(office, 'Ece Aydın düzenle')]);
  await press(counter, 'Ece Aydın düzenle');
  await fill(counter, 'Ad Soyad', 'Ece Kaya');
  await turn(office, 'Giriş yapabilir');
  await press(counter, 'Kaydet');
  await sees(counter, 'Ece Kaya');
  await press(office, 'Kaydet');
  await sees(office, 'Ece Kaya');

  await press(office, 'Kullanıcı Ekle');
  await fill(office, 'Ad Soyad', 'Ali Can');
  await fill(office, 'Kullanıcı adı', 'ali.can');
  await office.page.getByLabel('Şifre').fill('gizli-2026');
  loseAnswer('POST /restaurant/users');
  await press(office, 'Kullanıcıyı Aç');
  await sees(office, 'Kullanıcı açıldı');
  // The counter turned off the customers earlier in this test, which the office hasn't read; both
  // must end as false.
  await turn(office, 'MasaTakip');
  await expect.poll(() => stored().staffAccess).toEqual({ customers: false, tables: false });
  await bothSee('Personel', 'Ece Kaya', 'Ali Can', 'Pasif');
  const { ask } = await signInAt(counter.cloud);
  const { body } = await ask('GET', '/restaurant/users');
  // The first user is left out. The rest must be exactly these four, so a user opened twice after
  // the lost answer would fail here.
  expect((body as StaffUserDto[]).slice(1)).toMatchObject([
    { name: 'Ece Kaya', active: false },
    { name: 'Emre Polat' },
    { name: 'Zehra Koç' },
    { name: 'Ali Can', username: 'ali.can' },
  ]);
});

test('the PIN before the printers', async () => {
  const typePin = async ({ page }: Program, label: string) => {
    // The keys go to whatever has the focus, so typing before the question is there would lose
    // them.
    await page.getByRole('group', { name: label }).waitFor();
    await page.keyboard.type('4821');
    await page.keyboard.press('Enter');
  };
  await press(counter, 'PIN Belirle');
  loseAnswer('PUT /restaurant/manager-pin');
  await typePin(counter, "Yeni Yönetici PIN'i");
  await typePin(counter, "PIN'i tekrar girin");
  await sees(counter, 'PIN kaydedildi');

  await openTab('Fiş / Yazıcı');
  // Only the office answers. The counter is left at the question, which shows that one till's PIN
  // entry doesn't open the tab at the other.
  await typePin(office, "Yönetici PIN'i");
  await sees(office, 'Fişte basılanlar');
  await counter.page.getByRole('group', { name: "Yönetici PIN'i" }).waitFor();

  await openTab('Personel');
  loseAnswer('DELETE /restaurant/manager-pin');
  await press(office, 'Kaldır');
  // The first press asks for confirmation under the same name, and this one gives it.
  await press(office, 'Kaldır');
  await sees(office, 'PIN kaldırıldı');
  // The counter, which never gave the PIN for this tab, gets in as well now that there is none.
  await bothSee('Fiş / Yazıcı', 'Fişte basılanlar');
});

test('where the restaurant delivers', async () => {
  // Leaves the settings for the screen with the zones. Both tills add a fourth tier to the same
  // three before either saves.
  await Promise.all(
    tills().map(async (till) => {
      await press(till, 'Geri');
      await till.page.getByRole('button', { name: 'Whatsapp Yönetimi' }).click();
      await till.page.getByRole('tab', { name: 'Bölgeler' }).click();
      await press(till, 'Kademe ekle');
    }),
  );
  // Nearer than the third one.
  await fill(counter, '4. kademe mesafesi (km)', '5');
  await press(counter, 'Kaydet');
  await fill(office, '4. kademe mesafesi (km)', '10');
  await fill(office, '1. kademe minimum sepet', '250');
  // Waits until the counter's tier is stored, so that the office surely saves on top of a list it
  // hasn't read.
  await expect.poll(() => stored().deliveryTiers).toHaveLength(4);
  await press(office, 'Kaydet');
  // Both new tiers are kept and sorted by distance: the counter's 5 km goes before the old third
  // at 6 km, the office's 10 km to the end. The 250 lira for the first tier are 25 000 kuruş.
  await isStored({
    deliveryTiers: [
      { upToMeters: 1500, minBasketKurus: 25_000 },
      { upToMeters: 3500 },
      { upToMeters: 5000 },
      { upToMeters: 6000 },
      { upToMeters: 10_000 },
    ],
  });
});
