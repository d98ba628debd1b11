/*
 * Shows a day's verdict as a coloured chip, or a waiting text while there is none.
 */
import type { DayFigures } from '@core/accounting/day-count';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { useTranslation } from 'react-i18next';

export const VERDICT_TONES = { short: 'err', over: 'warn', even: 'ok' } as const;

const LOOK = 'h-8.5 px-3.5 text-sm font-semibold';

export function VerdictChip({ verdict, differenceKurus }: Pick<DayFigures, 'verdict' | 'differenceKurus'>) {
  const { t } = useTranslation();
  if (!verdict) return <Chip className={LOOK}>{t('dayClose.awaitingCount')}</Chip>;
  // The sign is dropped since the verdict picks the wording: -1500 with short passes the formatted
  // 1500 to its text.
  const amount = formatMoney(Math.abs(differenceKurus));
  return (
    <Chip tone={VERDICT_TONES[verdict]} className={LOOK}>
      {verdict === 'even' ? t('dayClose.even') : t(`dayClose.${verdict}`, { amount })}
    </Chip>
  );
}
