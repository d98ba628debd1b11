import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';
import { app } from './tr/app';
import { auth } from './tr/auth';
import { common } from './tr/common';
import { login } from './tr/login';
import { signup } from './tr/signup';

// What the sign-in screen says. It is there before the first screen is drawn; all other texts come with the screens after
// that, from `start`. React escapes what it draws, so values go in as they are.
export function startTexts() {
  i18next.use(initReactI18next).init({
    lng: 'tr',
    fallbackLng: 'tr',
    initAsync: false,
    resources: { tr: { translation: { app, auth, common, login, signup } } },
    interpolation: { escapeValue: false },
  });
}
