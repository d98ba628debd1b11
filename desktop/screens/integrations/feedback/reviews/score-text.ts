/*
 * Formats review scores in the user's language, with at most two decimals: 4 stays '4', without
 * padding.
 */
import { localeOf } from '@screens/base/format';
import { useTranslation } from 'react-i18next';

// 4.25 → "4,25"; "–" where nobody gave a score.
export function useScoreText() {
  const { language } = useTranslation().i18n;
  const format = new Intl.NumberFormat(localeOf(language), { maximumFractionDigits: 2 });
  return (score: number | null) => (score === null ? '–' : format.format(score));
}
