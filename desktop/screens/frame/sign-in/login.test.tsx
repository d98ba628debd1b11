/*
 * Drives the sign-in screen as staff would, by labels and button names in Turkish, against a fake
 * bridge that answers each channel and records what it was asked. Most tests type, press and then
 * check both the page and the arguments sent. Answers that come late, or without being asked for,
 * are played by holding a promise open or by pushing an event.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { useWindowToast } from '@screens/kit/window-toast';
import type { LoginOutcome } from '@shared/device/session';
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import Login from './login';

// The address that buildIn puts into the head would otherwise reach the next test and change which
// lines the form shows.
afterEach(() => {
  cleanup();
  document.head.innerHTML = '';
});

const user = { id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' } as const;
/**
 * Fresh spies at each call, so that no test counts the calls of another.
 */
const ways = () => ({ onLoggedIn: vi.fn(), onOpenSettings: vi.fn(), onContinueOffline: vi.fn() });

const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const type = (label: string, value: string) => fireEvent.change(field(label), { target: { value } });
/**
 * The async act waits for the promises that the press sets off, so the page has settled when a
 * test looks at it.
 */
const press = (name: string) => act(async () => fireEvent.click(button(name)));

/**
 * The answers given come last and so win over the default, an empty server address.
 */
function till(answers: Parameters<typeof fakeBridge>[0] = {}) {
  return fakeBridge({ 'settings:get': () => ({ serverUrl: '' }) as never, ...answers });
}

function buildIn(address: string) {
  document.head.innerHTML = `<meta name="tarlemo-api-url" content="${address}">`;
}

test('staff sign in at the second attempt, without typing everything again', async () => {
  // Handed out one per attempt by shift: first the refusal, then the success.
  const outcomes: LoginOutcome[] = [
    { ok: false, error: 'invalid' },
    { ok: true, user },
  ];
  const service = till({
    'session:login': async () => {
      // Gives React time to draw the disabled fields before the focus is taken away, in the order
      // a browser would do it.
      await null;
      // Browsers take the focus from a field that gets disabled.
      (document.activeElement as HTMLElement).blur();
      return outcomes.shift() as LoginOutcome;
    },
  });
  const { onLoggedIn, ...others } = ways();
  render(<Login onLoggedIn={onLoggedIn} {...others} />);

  // Blanks alone do not count as a user name, so the button stays shut although a password is
  // there.
  type('E-posta', '   ');
  type('Şifre', ' gizli ');
  expect(button('Devam').disabled).toBe(true);
  type('E-posta', ' kasa ');
  // The tick is set from the start, so this click clears it, and false is what gets sent below.
  fireEvent.click(field('Oturumu açık tut'));
  field('Şifre').focus();
  await press('Devam');

  expect(screen.getByRole('alert').textContent).toBe('Kullanıcı adı veya şifre hatalı.');
  expect(onLoggedIn).not.toHaveBeenCalled();
  // The form has to put the focus back itself once its fields are enabled again.
  expect(document.activeElement).toBe(field('Şifre'));

  await press('Devam');
  expect(screen.queryByRole('alert')).toBeNull();
  expect(onLoggedIn).toHaveBeenCalledOnce();
  const sent = service.asked.filter(({ channel }) => channel === 'session:login').map(({ args }) => args);
  // The user name is sent without its outer blanks, the password with them, since a blank can
  // belong to a password.
  expect(sent).toEqual([
    ['kasa', ' gizli ', false],
    ['kasa', ' gizli ', false],
  ]);
});

test('whoever has gone on without the cloud hears that it refused the sign-in', async () => {
  // Replaced by the real one once the login call has created its promise, so it must not be called
  // before the press.
  let refuse = () => {};
  till({
    'session:login': () =>
      new Promise((resolve) => {
        refuse = () => resolve({ ok: false, error: 'invalid' });
      }),
  });
  const told = vi.fn();
  // Takes the part of the window that shows toasts, which outlives the sign-in screen.
  renderHook(() => useWindowToast(told));
  const { unmount } = render(<Login {...ways()} />);
  type('E-posta', 'kasa');
  type('Şifre', 'gizli');
  await press('Devam');
  // The form is gone before the answer arrives, so the refusal can no longer be shown in it and
  // has to go to the window.
  unmount();
  await act(async () => refuse());
  expect(told).toHaveBeenCalledExactlyOnceWith('Kullanıcı adı veya şifre hatalı.', 'err');
});

test('the form gives way to a sign-in that comes back by itself, but not under the hands of staff', async () => {
  const service = till();
  const { onLoggedIn, ...others } = ways();
  render(<Login onLoggedIn={onLoggedIn} {...others} />);
  const comeBack = () => act(async () => service.push('session:changed', user));

  // A change to no user is no sign-in and must not close the form.
  await act(async () => service.push('session:changed', null));
  type('E-posta', 'k');
  await comeBack();
  // Emptying the field does not make the form untouched again: the credentials are a new object by
  // then, though they read the same as at the start.
  type('E-posta', '');
  await comeBack();
  expect(onLoggedIn).not.toHaveBeenCalled();

  // A new mount starts from the untouched constants, so the same event now goes through.
  cleanup();
  render(<Login onLoggedIn={onLoggedIn} {...others} />);
  await comeBack();
  expect(onLoggedIn).toHaveBeenCalledOnce();
});

test('an owner registers a restaurant; both forms keep what was typed', async () => {
  // Both requests fail, so the screen stays and each form can be looked at again after the other.
  const service = till({
    'session:login': () => ({ ok: false, error: 'network' }),
    'session:signup': () => ({ ok: false, error: 'rejected', code: 'signup.email_taken' }),
  });
  render(<Login {...ways()} />);
  type('E-posta', 'kasa');
  type('Şifre', 'gizli');
  await press('Devam');
  await press('Kayıt olun');
  // The failed sign-in must not be held against the form that has just been opened.
  expect(screen.queryByRole('alert')).toBeNull();

  type('Restoranın adı', ' Çınar ');
  type('Adınız soyadınız', 'Deniz Çınar');
  type('Cep telefonu', '+90 532 111 22 33');
  // The country code is dropped from the field, and comes back in what is sent: 532 111 22 33
  // becomes +905321112233.
  expect(field('Cep telefonu').value).toBe('532 111 22 33');
  type('E-posta', 'deniz@example.com');
  type('Şifre', 'uzun şifre');
  // Everything is typed by now; only the terms are still to be accepted.
  expect(button('Kayıt Ol').disabled).toBe(true);
  fireEvent.click(screen.getByRole('checkbox'));
  await press('Kayıt Ol');

  expect(service.asked.at(-1)?.args).toEqual([
    {
      restaurantName: 'Çınar',
      ownerName: 'Deniz Çınar',
      phone: '+905321112233',
      email: 'deniz@example.com',
      password: 'uzun şifre',
      acceptTerms: true,
    },
  ]);
  expect(screen.getByRole('alert').textContent).toContain('Bu e-postayla açılmış bir hesap var');

  await press('Giriş yapın');
  // The sign-up had values of its own for these same two labels, which must not have replaced
  // these.
  expect([field('E-posta').value, field('Şifre').value]).toEqual(['kasa', 'gizli']);
  await press('Kayıt olun');
  expect(field('Restoranın adı').value).toBe(' Çınar ');
});

test('whoever registers sees which field still keeps the button shut', async () => {
  till();
  render(<Login {...ways()} />);
  await press('Kayıt olun');
  const isWrong = () => field('Cep telefonu').getAttribute('aria-invalid') === 'true';
  type('Cep telefonu', '532 111');
  // A number still being typed is not called wrong; leaving the field is what brings the mark, and
  // completing the number removes it at once.
  expect(isWrong()).toBe(false);
  fireEvent.blur(field('Cep telefonu'));
  expect(isWrong()).toBe(true);
  type('Cep telefonu', '532 111 22 33');
  expect(isWrong()).toBe(false);

  type('Şifre', 'kısa');
  // An assertion in itself, since getByText throws when the text is missing.
  screen.getByText('En az 8 karakter');
  type('Şifre', 'uzun şifre');
  expect(screen.queryByText('En az 8 karakter')).toBeNull();
});

test('a digit mended in the middle of the number leaves the cursor beside it', async () => {
  till();
  render(<Login {...ways()} />);
  await press('Kayıt olun');
  type('Cep telefonu', '5321112233');

  const phone = field('Cep telefonu');
  phone.focus();
  // Backspace behind the first 1.
  fireEvent.change(phone, { target: { value: '532 11 22 33', selectionStart: 4, selectionEnd: 4 } });
  // Nine digits are left, 532112233, and are grouped anew as 532 112 23 3. Three of them stood
  // before the cursor at 4, so it now belongs at 3, ahead of the blank.
  expect(phone.value).toBe('532 112 23 3');
  expect(phone.selectionStart).toBe(3);
});

// A blank address counts as none. With a real one the server line is gone, but the way to go on
// offline remains in each case.
test.each([
  { page: 'without an address', address: '', serverLine: true },
  { page: 'with a blank one', address: '  ', serverLine: true },
  { page: 'with its own address', address: 'https://pos.example.com//', serverLine: false },
])('the server is shown on a page $page: $serverLine', async ({ address, serverLine }) => {
  const service = till();
  buildIn(address);
  await act(async () => render(<Login {...ways()} />));
  expect(screen.queryByText('Sunucu adresi ayarlanmamış') !== null).toBe(serverLine);
  // A till that is started while the internet is down takes orders.
  expect(screen.queryByText('Çevrimdışı devam et')).not.toBeNull();
  // Only the server line asks the bridge for something at the start, namely once; without it
  // nothing is asked.
  expect(service.asked.length).toBe(serverLine ? 1 : 0);
});

test('on the web, a page with its own address signs in elsewhere', () => {
  till();
  globalThis.dazazedere = { ...globalThis.dazazedere, platform: 'web' };
  buildIn('https://pos.example.com');
  // Keeps the page where it is and records where it would have gone.
  const replace = vi.spyOn(location, 'replace').mockImplementation(() => {});
  const { container } = render(<Login {...ways()} />);
  // Nothing may flash up before the page is left.
  expect(container.innerHTML).toBe('');
  expect(replace).toHaveBeenCalledExactlyOnceWith('/api/pos');
});
