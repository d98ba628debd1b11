// What the screens use of this library. Its own types know any key, or take seconds to check each against the catalogue.
declare module 'react-i18next' {
  import type { Translate } from '@core/translate';
  import type { TranslateList } from '@screens/i18n/text-keys';
  import type { i18n, ThirdPartyModule } from 'i18next';

  export const initReactI18next: ThirdPartyModule;
  export function setI18n(speaking: i18n): void;
  export function useTranslation(): { t: TranslateList & Translate; i18n: i18n };
}
