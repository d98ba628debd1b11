import { classes } from '@screens/kit/classes';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

// The restaurant's own sign: fork and knife in an ember tile, the same as on its receipts.
export function BrandMark({ className, ...mark }: ComponentProps<'svg'>) {
  return (
    <svg viewBox="0 0 36 36" aria-hidden className={classes('shrink-0 soft:size-9', className)} {...mark}>
      <rect width="36" height="36" rx="10" className="fill-poster-accent-fill" />
      <path
        d="M9.5 9v5.5a3.5 3.5 0 0 0 7 0V9M13 9v18M26 27V9c-2.8.8-4.5 3.8-4.5 7.5V20H26"
        className="fill-none stroke-on-fill stroke-2 [stroke-linecap:round] [stroke-linejoin:round]"
      />
    </svg>
  );
}

// The word takes the colour of the text around it.
export function BrandLogo({ className }: { className?: string }) {
  const { t } = useTranslation();
  return (
    <svg
      viewBox="0 0 109 36"
      role="img"
      aria-label={t('app.title')}
      className={classes('h-9 w-27.25 shrink-0 fill-current', className)}
    >
      <BrandMark width="36" height="36" />
      <text x="44" y="18.5" className="text-[16.5px] font-bold tracking-[-0.02em]">
        Tarlemo
      </text>
      <text x="44.5" y="31" className="text-[9.5px] font-semibold tracking-[0.28em]">
        POS
      </text>
    </svg>
  );
}
