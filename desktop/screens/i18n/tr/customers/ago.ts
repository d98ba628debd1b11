/**
 * Words how long ago something happened; the equal `_one` and `_other` forms give i18next a text
 * for either plural category.
 */
export const ago = {
  days_one: '{{count}} gün önce',
  days_other: '{{count}} gün önce',
  months_one: '{{count}} ay önce',
  months_other: '{{count}} ay önce',
  today: 'bugün',
  years_one: '{{count}} yıl önce',
  years_other: '{{count}} yıl önce',
  yesterday: 'dün',
};
