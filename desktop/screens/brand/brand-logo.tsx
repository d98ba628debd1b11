import { classes } from '@screens/kit/classes';
import { useTranslation } from 'react-i18next';
import mark from './mark.svg';

// Fork and knife in an ember tile, as on the receipts.
export const BrandMark = ({ className }: { className?: string }) => (
  <img src={mark} alt="" className={classes('shrink-0 soft:size-9', className)} />
);

// The word takes the colour of the text around it.
export function BrandLogo() {
  const { t } = useTranslation();
  return (
    <svg
      viewBox="0 0 109 36"
      role="img"
      aria-label={t('app.title')}
      className="h-9 w-27.25 shrink-0 fill-current"
    >
      <image href={mark} width="36" height="36" />
      <text x="44" y="18.5" className="text-[16.5px] font-bold tracking-[-0.02em]">
        Tarlemo
      </text>
      <text x="44.5" y="31" className="text-[9.5px] font-semibold tracking-[0.28em]">
        POS
      </text>
    </svg>
  );
}
