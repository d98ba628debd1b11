import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';
import { tr } from './tr';

export type Language = 'tr' | 'en';

// The catalogue is there before the first screen is drawn. React escapes what it draws, so values go in as they are.
i18next.use(initReactI18next).init({
  lng: 'tr',
  fallbackLng: 'tr',
  initAsync: false,
  resources: { tr: { translation: tr } },
  interpolation: { escapeValue: false },
});

export async function speak(language: Language) {
  if (!i18next.hasResourceBundle(language, 'translation')) {
    const { en } = await import('./en');
    i18next.addResourceBundle('en', 'translation', en);
  }
  await i18next.changeLanguage(language);
}
