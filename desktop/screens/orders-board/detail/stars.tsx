/*
 * Draws a rating as five star glyphs and gives screen readers a label in words instead.
 */
import { useTranslation } from 'react-i18next';

const MAX_STARS = 5;

/**
 * Rounds and then clamps to 0 to 5, as repeat throws on a negative count: 3.6 gives ★★★★☆, and 7
 * gives five full stars.
 */
function starGlyphs(stars: number): string {
  const filled = Math.min(MAX_STARS, Math.max(0, Math.round(stars)));
  return '★'.repeat(filled) + '☆'.repeat(MAX_STARS - filled);
}

export function Stars({ label, stars }: { label: string; stars: number }) {
  const { t } = useTranslation();
  return (
    <span
      role="img"
      aria-label={t('home.detail.rating.stars', { label, stars })}
      className="whitespace-nowrap"
    >
      {label} {starGlyphs(stars)}
    </span>
  );
}
