/*
 * Lists the steps to each picture of what surrounds the areas: the launcher, its notices, the
 * staff clock, login and sign-up. Much of this can't be brought about by pressing, so the helpers
 * go further in: they call the page's bridge to sign in or out, hand the page a message as the
 * service would, or make the cloud refuse or delay its answers. Each gives a step, so they mix
 * freely with plain names.
 */
import type { Dazazedere } from '@bridge/contract';
import { toWire } from '../../../desktop/bridge/wire';
import type { Program } from '../../../practice/program';
import { PRACTICE_STAFF } from '../../../practice-cloud/core/accounts';
import { initialUpdateStatus, type UpdateStatus } from '../../../shared/device/update-status';
import type { Scenes, Step } from '../scene';

/**
 * Exists only in the page. The declaration gives its type to the functions that evaluate sends
 * there; called in this process, it would be a ReferenceError.
 */
declare const dazazedere: Dazazedere;
declare const receiveFromService: (text: string) => void;

export const signOut: Step = ({ page }) => page.evaluate(() => dazazedere.session.logout());

/**
 * The account is handed over as an argument, because a function sent to the page can't see this
 * module's variables.
 */
export const signInAsStaff: Step = ({ page }) =>
  page.evaluate(({ username, password }) => dazazedere.session.login(username, password), PRACTICE_STAFF);

// As if the service had told the page.
export const hear =
  (push: string, payload: unknown) =>
  async ({ page }: Program) => {
    // Nobody listens before.
    await page.locator('header').first().waitFor();
    // The message is encoded here and crosses as text, since toWire is out of reach in the page.
    await page.evaluate((text) => receiveFromService(text), toWire({ push, payload }));
  };

/**
 * What the scene gives comes last and wins: { state: 'downloaded' } replaces the initial state,
 * and the versions stay 1.4.0 and 1.5.0.
 */
const hearOfUpdate = (status: Partial<UpdateStatus>) =>
  hear('update:changed', { ...initialUpdateStatus('1.4.0', true), nextVersion: '1.5.0', ...status });

/**
 * Gives one step for each key, so the result is spread into a scene: press('1', '2', '3') adds
 * three steps.
 */
const press = (...keys: string[]): Step[] =>
  keys.map(
    (key) =>
      ({ page }) =>
        page.keyboard.press(key),
  );

/**
 * Stays in force for the rest of the scene; the runner clears the faults before the next one.
 */
const fails =
  (call: string, status = 503): Step =>
  ({ cloud }) =>
    cloud.faults.set(call, { fail: { status, message: 'server.error' } });

/**
 * A minute's delay, not a refusal, keeps the page waiting for its answer.
 */
const late =
  (call: string): Step =>
  ({ cloud }) =>
    cloud.faults.set(call, { lateMs: 60_000 });

/**
 * Makes the page start again, so that its first calls meet the fault set in the step before.
 */
const reload: Step = ({ page }) => page.reload();

const SIGNUP: Step[] = [
  signOut,
  'Kayıt olun',
  'Restoranın adı=Çınar Lokantası',
  'Adınız soyadınız=Ayşe Çınar',
  'Cep telefonu=05321234567',
];

/**
 * An empty list pictures what signing in leaves on the screen. Steps that end in waitFor hold the
 * picture back until the answer has come.
 */
export const frame: Scenes = {
  launcher: [],
  'launcher-unreachable': [fails('*'), reload],
  'launcher-slow': [late('*'), reload],
  'launcher-restaurants': ['Restoran değiştir'],
  'launcher-new-restaurant': ['Restoran değiştir', 'Restoran Ekle'],
  'launcher-announcements': [({ page }) => page.getByRole('button', { name: /duyuru/i }).click()],
  'launcher-quit': ['Uygulamayı kapat'],
  'launcher-staff': [signInAsStaff],
  'launcher-clock': [signInAsStaff, 'Personel Mesai'],
  'launcher-clock-pin': [
    signInAsStaff,
    'Personel Mesai',
    ({ page }) => page.getByRole('button', { name: /Ece Aydın/ }).click(),
    ...press('1', '2', '3'),
  ],
  'launcher-clock-wrong-pin': [
    signInAsStaff,
    'Personel Mesai',
    ({ page }) => page.getByRole('button', { name: /Ece Aydın/ }).click(),
    ...press('1', '2', '3', '5', 'Enter'),
    ({ page }) => page.getByText('PIN yanlış.').waitFor(),
  ],
  'launcher-clock-no-pin': [
    signInAsStaff,
    'Personel Mesai',
    ({ page }) => page.getByRole('button', { name: /Emre Polat/ }).click(),
  ],
  'launcher-update-ready': [hearOfUpdate({ state: 'downloaded' })],
  'launcher-update-by-hand': [hearOfUpdate({ state: 'downloading', manualInstall: true })],
  'launcher-cancelled-order': [
    (program) => {
      // Looked up when the step runs, since the program and its orders don't exist while this list
      // is made.
      const order = program.cloud.restaurant.orders.find(({ channel }) => channel === 'TRENDYOL');
      return hear('platform:cancelled', { ...order, cancelReason: 'Müşteri vazgeçti' })(program);
    },
  ],
  login: [signOut],
  'login-refused': [
    signOut,
    'E-posta=deneme@example.com',
    'Şifre=yanlış',
    'Devam',
    ({ page }) => page.getByRole('alert').waitFor(),
  ],
  'login-sign-up': [signOut, 'Kayıt olun'],
  'login-sign-up-refused': [
    ...SIGNUP,
    'E-posta=deneme@example.com',
    'Şifre=deneme-2026',
    ({ page }) => page.getByRole('checkbox').check(),
    'Kayıt Ol',
    ({ page }) => page.getByRole('alert').waitFor(),
  ],
};
