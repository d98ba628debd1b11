/*
 * Shows whether a member has a PIN, with the ok tone if so.
 */
import { Chip } from '@screens/kit/chip';
import { useTranslation } from 'react-i18next';

export function PinChip({ hasPin }: { hasPin: boolean }) {
  const { t } = useTranslation();
  return hasPin ? (
    <Chip tone="ok">{t('staff_shifts.pin.set')}</Chip>
  ) : (
    <Chip>{t('staff_shifts.pin.none')}</Chip>
  );
}
