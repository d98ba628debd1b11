/*
 * Shows the page for winning customers back: its groups, its message, its campaigns and its runs.
 * Every scene goes through the admin tab 'Geri Kazan', which also resets the WhatsApp account to
 * connected, and most then press, filter or scroll to the part to be pictured.
 */
import type { Scenes, Step } from '../scene';
import { account, adminTab } from './whatsapp';

const OPEN = adminTab('Geri Kazan');

const press =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('button', { name }).first().click();

/**
 * Anchored at the start, so the rest of the button's name is free to change. The name goes into
 * the pattern unescaped: brackets or dots in it would act as pattern signs.
 */
const segment =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('button', { name: new RegExp(`^${name}`) }).click();

/**
 * Nothing is pressed; the first element with this text is only brought into view, and the page
 * stays put if it already is.
 */
const see =
  (text: string): Step =>
  ({ page }) =>
    page.getByText(text).first().scrollIntoViewIfNeeded();

/**
 * The queue scene disconnects after OPEN, since OPEN itself sets the account to connected and
 * would undo an earlier change. For the customer written to lately, the first 'Mesaj gönder'
 * button is looked up anew for the second press.
 */
export const winback: Scenes = {
  winback: OPEN,
  'winback-customers': [...OPEN, see('Son çalışmalar')],
  'winback-message': [...OPEN, see('Durdurma satırı')],
  'winback-returned': [...OPEN, segment('Geri kazanılan')],
  'winback-opted-out': [...OPEN, segment('Mesaj istemeyen')],
  'winback-filtered': [...OPEN, 'Ad ya da telefon=Ay', see('Son çalışmalar')],
  'winback-nobody': [...OPEN, 'Ad ya da telefon=Zzz'],
  'winback-campaign': [...OPEN, press(/^Kampanya: /)],
  'winback-campaign-new': [...OPEN, press(/^Yeni kampanya/)],
  'winback-campaign-delete': [...OPEN, press(/^Kampanya: /), 'Sil'],
  // Before somebody has written to everyone.
  'winback-queue': [...OPEN, account({ status: 'DISCONNECTED' }), 'Şimdi çalıştır'],
  'winback-run': [...OPEN, 'Şimdi çalıştır'],
  'winback-run-under-way': [...OPEN, 'Şimdi çalıştır', 'Gönder', see('Son çalışmalar')],
  'winback-written-lately': [...OPEN, press(/^Mesaj gönder · /), press(/^Mesaj gönder · /)],
  'winback-failed': [
    ({ cloud }) => {
      // The empty entry stands for the base address itself, so the keys run from 'GET
      // /customers/winback' to 'GET /customers/winback/returned'. They are set before OPEN, as the
      // tab asks for its data when it opens.
      for (const path of ['', '/overview', '/queue', '/returned'])
        cloud.faults.set(`GET /customers/winback${path}`, { fail: { status: 503, message: '' } });
    },
    ...OPEN,
  ],
};
