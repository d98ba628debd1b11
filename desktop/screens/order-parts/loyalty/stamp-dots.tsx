import { classes } from '@screens/kit/classes';
import { useTranslation } from 'react-i18next';

// More would not be told apart at a glance.
const MAX_STAMP_DOTS = 12;

// True for each stamp that is on the card already.
export const stampDots = (progress: number, needed: number): boolean[] =>
  needed > MAX_STAMP_DOTS ? [] : Array.from({ length: needed }, (_, index) => index < progress);

export function StampDots({ progress, needed }: { progress: number; needed: number }) {
  const { t } = useTranslation();
  const dots = stampDots(progress, needed);
  if (dots.length === 0) return null;
  return (
    <span role="img" aria-label={t('loyalty.progress', { stamps: progress, needed })} className="flex gap-1">
      {dots.map((isFilled, index) => (
        <span
          key={index}
          className={classes('size-2.5 rounded-full border border-ok', isFilled && 'bg-ok-fill')}
        />
      ))}
    </span>
  );
}
