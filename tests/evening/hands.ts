/*
 * Works a till through its window, finding things by the names and words on the screen. Tasks such
 * as selling, serving or closing a bill start by going to the launcher, so they can follow one
 * another from any screen; answerCall, closeCall and closePaidBill go on from what already stands
 * there. Where a task changes something, it generally waits for the answer, be it a message, a new
 * row or a dialog that goes away, so that the next one can start at once. The private helpers hold
 * the parts that several tasks share.
 */
import type { Locator, Page } from 'playwright-core';
import type { Program } from '../../practice/program';
import { PRACTICE_RESTAURANT } from '../../practice-cloud/core/accounts';
import { closeCall } from '../close-call';

// What brings an order on, whatever its state.
const STEPS = /^(Onayla|Hazırlığa Al|Yola Çıkar|Teslim Et|Tamamla)$/;
/**
 * finishOrder presses no further button after one of these.
 */
const LAST_STEPS = ['Teslim Et', 'Tamamla'];

// Whoever works at a till, by what they see and press.
export class Hands {
  readonly till: Program;

  constructor(till: Program) {
    this.till = till;
  }

  /**
   * Asked of the till at each use, so that the same hands can go on after the program was killed
   * and started again.
   */
  get page(): Page {
    return this.till.page;
  }

  /**
   * The last one, because the card of an incoming call is a dialog, too, and may be open at the
   * same time.
   */
  get dialog(): Locator {
    return this.page.getByRole('dialog').last();
  }

  /**
   * A string has to be the button's whole name, while a pattern may match a part of it. Of several
   * such buttons the first is pressed.
   */
  press(name: string | RegExp, within: Page | Locator = this.page): Promise<void> {
    return within.getByRole('button', { name, exact: true }).first().click();
  }

  sees(text: string | RegExp): Promise<void> {
    return this.page.getByText(text, { exact: true }).first().waitFor();
  }

  // What a press is answered with. The same words may still stand there from the last one.
  async #isTold(words: RegExp, press: () => Promise<void>) {
    const answer = this.page.getByText(words).first();
    // Passes at once when no such words are there. The press comes as a function so that it cannot
    // happen before this.
    await answer.waitFor({ state: 'detached' });
    await press();
    await answer.waitFor();
  }

  get #call(): Locator {
    return this.page.getByRole('dialog', { name: 'Gelen Arama' });
  }

  // Somebody else has taken it.
  closeCall = (customer: string) => closeCall(this.page, customer);

  // From wherever they are.
  async #goToLauncher() {
    const home = this.page.getByRole('button', { name: 'Ana Menü' }).first();
    const launcher = this.page.getByRole('button', { name: 'Restoran değiştir' });
    // isVisible does not wait, so one of the two buttons has to be there before it is asked.
    await home.or(launcher).first().waitFor();
    if (await launcher.isVisible()) return;
    await home.click();
    await launcher.waitFor();
  }

  /**
   * The further names are buttons pressed in turn: open('Ön Muhasebe', 'Gün Sonu', 'Kaydet')
   * presses two after the tile.
   */
  async open(tile: string, ...then: string[]) {
    await this.#goToLauncher();
    await this.page.getByText(tile, { exact: true }).first().click();
    for (const name of then) await this.press(name);
  }

  async workAt(restaurant: string) {
    await this.#goToLauncher();
    await this.press('Restoran değiştir');
    await this.press(restaurant, this.dialog);
    // The comma before and the full stop behind the name tell 'Çınar Kebap' from 'Çınar Kebap
    // Moda'.
    await this.page.getByRole('heading', { name: new RegExp(`, ${restaurant}\\.$`) }).waitFor();
  }

  async #choose(dishes: readonly string[]) {
    const search = this.page.getByPlaceholder(/^Ürün ara…/);
    for (const dish of dishes) {
      await search.fill(dish);
      await search.press('Enter');
    }
  }

  /**
   * Any of the three answers means the order was taken, so this also works while the cloud is away
   * or the printer is off.
   */
  async #takeOrder(dishes: readonly string[], note: string) {
    await this.#choose(dishes);
    await this.page.getByPlaceholder('Sipariş Notu').fill(note);
    await this.#isTold(/#\d+ (alındı|olarak kaydedildi|· Yazdırma kuyruğuna)/, () =>
      this.page.keyboard.press('Control+Enter'),
    );
  }

  async sellAtCounter(dishes: readonly string[], note: string) {
    await this.open('Online Sipariş', 'Yeni Sipariş', 'Tezgah');
    await this.#takeOrder(dishes, note);
  }

  async answerCall(customer: string, dishes: readonly string[], note: string) {
    // The call has to be ringing already, and the name makes sure that it is this customer's.
    await this.#call.getByText(customer).first().waitFor();
    await this.press('Siparişe Git', this.#call);
    await this.#takeOrder(dishes, note);
  }

  // The board shows the owner's other restaurants, too.
  async #orderRow(number: number, restaurant = PRACTICE_RESTAURANT.name): Promise<Locator> {
    await this.open('Online Sipariş');
    // Matched exactly, so that #7 does not find #71. The restaurant is needed as well, for a daily
    // number may stand on the board once for each of them.
    return this.page
      .getByRole('listitem')
      .filter({ has: this.page.getByText(`#${number}`, { exact: true }) })
      .filter({ has: this.page.getByText(restaurant, { exact: true }) });
  }

  async cancelOrder(number: number, reason: string) {
    await this.press('İptal Et', await this.#orderRow(number));
    await this.dialog.getByRole('textbox').fill(reason);
    await this.press('Siparişi İptal Et', this.dialog);
    await this.dialog.waitFor({ state: 'detached' });
  }

  // Until nothing is left to do for it.
  async finishOrder(number: number, courier: string, restaurant?: string) {
    const row = await this.#orderRow(number, restaurant);
    const steps = row.getByRole('button', { name: STEPS });
    let step = '';
    // An order that offers 'Hazırlığa Al', 'Yola Çıkar' and 'Teslim Et' goes round three times and
    // ends after the last, which is one of LAST_STEPS.
    while (!LAST_STEPS.includes(step)) {
      // The button of the step before stays until the board has the answer, and the whole row may be out of sight meanwhile.
      step = await steps.filter({ hasNotText: step }).innerText();
      const button = row.getByRole('button', { name: step, exact: true });
      // A button that cannot be pressed within three seconds is no failure here: the order may
      // have moved on, and the next round reads its button anew.
      const isPressed = await button.click({ timeout: 3000 }).then(
        () => true,
        () => false,
      );
      // Whoever accepted it brought it on by more than one step.
      if (!isPressed) step = '';
      // Sending out is the one step that asks for a courier. A press that failed also turns back
      // here.
      if (step !== 'Yola Çıkar') continue;
      await this.press(new RegExp(`^${courier}`), this.dialog);
      await this.dialog.waitFor({ state: 'detached' });
    }
    // The order leaves the board when it is done, which proves that the last press was taken.
    await row.waitFor({ state: 'detached' });
  }

  async sitDown(table: string) {
    await this.open('MasaTakip');
    // The name may stand at the start or after a space, and a space has to follow it, so that B-1
    // does not find B-12.
    await this.press(new RegExp(`(^| )${table} `));
  }

  async serve(table: string, dishes: readonly string[], note: string) {
    await this.sitDown(table);
    await this.#choose(dishes);
    // The note goes on each dish, not on the bill, because a bill gathers rounds with different
    // notes. all() does not wait; it relies on the lines being there once the dishes are chosen.
    for (const line of await this.page.getByPlaceholder(/^Kalem notu/).all()) await line.fill(note);
    // The first round opens the table and later ones are added to it. Both buttons and both
    // answers are accepted, so the caller need not know which it is.
    await this.#isTold(/^(Masa açıldı|Tur eklendi)/, () => this.press(/^(Masayı Aç|Turu Ekle)/));
  }

  async moveGuests(from: string, to: string) {
    await this.sitDown(from);
    await this.press('Masa Taşı');
    await this.press(to, this.dialog);
    await this.sees(/^Masa taşındı/);
  }

  async joinGuests(from: string, to: string) {
    await this.sitDown(from);
    await this.press('Birleştir');
    await this.press(new RegExp(`^${to} `), this.dialog);
    // The bracket tells the button in the dialog from the one that opened it.
    await this.press(/^Birleştir \(/, this.dialog);
    await this.sees(/birleştirildi/);
  }

  async splitBill(from: string, dish: string, to: string) {
    await this.sitDown(from);
    await this.press('Ayır');
    await this.press(new RegExp(`× ${dish}`), this.dialog);
    await this.press('Devam', this.dialog);
    await this.press(new RegExp(`^${to} `), this.dialog);
    await this.sees('Adisyon ayrıldı');
  }

  async discount(table: string, lira: string) {
    await this.sitDown(table);
    await this.press('Fiyat Güncelle');
    await this.dialog.getByRole('textbox', { name: 'İndirim' }).fill(lira);
    await this.press('Uygula', this.dialog);
    await this.dialog.waitFor({ state: 'detached' });
  }

  // In cash, or the given part of it; the rest by card.
  async closeBill(table: string, cashLira?: string) {
    await this.sitDown(table);
    await this.press('Fişi Yazdır');
    await this.press('Hesabı Kapat');
    // With '10', ten lira go in as a cash part of their own before the bill is closed.
    if (cashLira) {
      await this.dialog.getByRole('textbox', { name: 'Nakit', exact: true }).fill(cashLira);
      await this.press('+ Parça Ekle', this.dialog);
    }
    await this.#isTold(/^Hesap kapatıldı/, () => this.press(/^Kapat ve Öde/, this.dialog));
  }

  // The guests show their phone, and the card takes off what they have earned.
  async redeemReward(table: string, phone: string) {
    await this.sitDown(table);
    await this.press('Hesabı Kapat');
    await this.dialog.getByRole('textbox', { name: 'Müşteri telefonu' }).fill(phone);
    await this.press('Karta bağla', this.dialog);
    await this.press(/^Ödülü kullan/, this.dialog);
    await this.sees(/^Ödül kullanıldı/);
    // Leaves the dialog but not the reward, which is already on the bill. The bill itself stays
    // open and has to be closed later.
    await this.press('Vazgeç', this.dialog);
  }

  /**
   * Leaves the dialog open, for closePaidBill goes on in it. Nothing else may be opened at this
   * till between the two.
   */
  async sendToRegister(table: string) {
    await this.sitDown(table);
    await this.press('Hesabı Kapat');
    await this.press('Yazarkasaya gönder', this.dialog);
    await this.sees(/^Cihazda bekliyor/);
  }

  async closePaidBill() {
    // Appears once the register's payment has come in, so somebody has to have paid there before.
    await this.sees(/^Ödendi · Fiş/);
    await this.press(/^Kapat ve Öde/, this.dialog);
    await this.sees('Hesap kapatıldı');
  }

  async answerMessage(customer: string, text: string) {
    await this.open('WhatsApp');
    await this.press(new RegExp(customer));
    await this.page.getByRole('textbox', { name: 'Mesaj' }).fill(text);
    await this.page.keyboard.press('Enter');
    // Looked for under the customer's name, so that the same words in another chat do not count.
    await this.page.getByRole('region', { name: customer }).getByText(text).waitFor();
  }

  async bookTable(name: string, table: string) {
    await this.open('Rezervasyon', 'Rezervasyon Ekle');
    await this.dialog.getByLabel('Telefon').fill('0532 111 22 33');
    await this.dialog.getByLabel('Ad Soyad').fill(name);
    await this.dialog.getByLabel('Alan', { exact: true }).selectOption('SALON');
    await this.dialog.getByLabel('Masa', { exact: true }).selectOption(table);
    await this.press('Kaydet', this.dialog);
    await this.page.getByRole('row').filter({ hasText: name }).waitFor();
  }

  async seat(name: string) {
    await this.open('Rezervasyon');
    await this.press('Oturt', this.page.getByRole('row').filter({ hasText: name }));
    await this.press('Oturt', this.dialog);
    await this.dialog.waitFor({ state: 'detached' });
  }

  // The house pays: it takes everything off the bill, and asks for neither cover nor service.
  async inviteGuests(table: string) {
    await this.sitDown(table);
    await this.press('Fiyat Güncelle');
    const total = await this.page.locator('dt:text-is("Toplam") + dd').innerText();
    // Only digits and the comma are typed: ₺1.234,50 becomes 1234,50.
    await this.dialog.getByRole('textbox', { name: 'İndirim' }).fill(total.replace(/[^\d,]/g, ''));
    await this.press('Uygula', this.dialog);
    await this.dialog.waitFor({ state: 'detached' });
    await this.press('Hesabı Kapat');
    await this.press('Kuver / servisi kaldır', this.dialog);
    // The amount is part of the button's name, so this finds it only if the bill really came down
    // to nothing.
    await this.press('Kapat ve Öde (₺0,00)', this.dialog);
    await this.sees('Hesap kapatıldı');
  }

  async acceptGuestOrder() {
    await this.open('MasaTakip', 'İncele');
    await this.press('Onayla', this.dialog);
    await this.dialog.waitFor({ state: 'detached' });
  }

  async bookExpense(category: string, lira: string, what: string) {
    await this.open('Ön Muhasebe', 'Gider Ekle');
    await this.dialog.getByLabel('Kategori').selectOption(category);
    await this.dialog.getByLabel('Tutar').fill(lira);
    await this.dialog.getByLabel('Açıklama').fill(what);
    await this.press(/^Kaydet \(/, this.dialog);
    await this.dialog.waitFor({ state: 'detached' });
  }

  async countMorningCash() {
    // Saves the form as it stands, without typing an amount.
    await this.open('Ön Muhasebe', 'Gün Sonu', 'Kaydet');
    await this.sees('Sabah açılışı kaydedildi');
  }

  // Whatever each has to hand in.
  async takeCouriersCash() {
    await this.open('Ön Muhasebe', 'Gün Sonu');
    const handIn = this.page.getByRole('button', { name: /nakit teslim al$/ });
    await handIn.first().waitFor();
    // all() gives the buttons by their position, which relies on each staying in its row after the
    // cash is handed in.
    for (const courier of await handIn.all()) {
      const due = await courier.locator('xpath=ancestor::tr/td[2]').innerText();
      // This courier has nothing to hand in.
      if (due === '₺0,00') continue;
      await courier.click();
      // The field gets the amount without sign and dots, 1234,50 for ₺1.234,50, while the button
      // and the message below carry it as it was shown.
      await this.dialog
        .getByRole('textbox', { name: 'Teslim alınacak tutar' })
        .fill(due.replace(/[₺.]/g, ''));
      await this.press(`${due} teslim al`, this.dialog);
      await this.sees(`${due} teslim alındı`);
    }
  }

  // Counts what should be there.
  async closeDay() {
    await this.open('Ön Muhasebe', 'Gün Sonu');
    for (const name of ['Kasadaki nakit', 'Kasa POS toplamı']) {
      // The second cell of the field's own row says what should be there. The same amount is typed
      // in as counted, so that no difference arises.
      const field = this.page.getByRole('textbox', { name, exact: true });
      const due = await field.locator('xpath=ancestor::tr/td[2]').innerText();
      await field.fill(due.replace(/[₺.]/g, ''));
    }
    await this.press('Günü Kapat');
    await this.sees('Gün sonu kaydedildi');
  }
}
