/*
 * Completes the texts after the sign-in screen and switches the language. Loading this module adds
 * the full Turkish catalogue, while `speak` fetches English when it is first asked for.
 */
import i18next from 'i18next';
import { startTexts } from './first-screen';
import { tr } from './tr';

export type Language = 'tr' | 'en';

// The sign-in screen may have set up i18next already; a test that imports this module directly has
// not. The setup is synchronous, so the next line can add to it.
if (!i18next.isInitialized) startTexts();
i18next.addResourceBundle('tr', 'translation', tr);

export async function speak(language: Language) {
  // Turkish is already there, so this branch serves English alone; a third `Language` would need
  // its own import.
  if (!i18next.hasResourceBundle(language, 'translation')) {
    const { en } = await import('./en');
    i18next.addResourceBundle('en', 'translation', en);
  }
  // Comes after the bundle is added, so the screens that redraw find their texts. If the import
  // fails, the language stays as it was.
  await i18next.changeLanguage(language);
}
