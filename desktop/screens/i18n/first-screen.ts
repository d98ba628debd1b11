import i18next, { type TFunction } from 'i18next';
import { initReactI18next, setI18n } from 'react-i18next';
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
  // Every component that speaks copies all that this object itself has; so it has next to nothing, and inherits the rest.
  setI18n(Object.assign(Object.create(i18next), { getFixedT: speakerOf }));
}

const speakers = new Map<string, TFunction>();

// A screen asks for hundreds of texts when it opens: those without values are looked up once.
function speakerOf(language: string): TFunction {
  const known = speakers.get(language);
  if (known) return known;
  const t = i18next.getFixedT(language);
  const texts = new Map<unknown, string>();
  const speaker = ((...asked: Parameters<typeof t>) => {
    const [key] = asked;
    const text = (asked.length === 1 && texts.get(key)) || t(...asked);
    if (asked.length === 1 && text !== key) texts.set(key, text);
    return text;
  }) as TFunction;
  speakers.set(language, speaker);
  return speaker;
}
