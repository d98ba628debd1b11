import { useRestaurantName } from '@screens/base/restaurant-name';
import { BrandLogo } from '@screens/brand/brand-logo';
import { ArrowLeft } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { IconButton } from '../icon-button';

// How the bar of a page with a way back begins.
export function SubBarStart({ onBack }: { onBack: () => void }) {
  const { t } = useTranslation();
  const restaurantName = useRestaurantName();
  return (
    // A long name ends before the title in the middle of the bar.
    <div className="flex max-w-1/3 min-w-0 items-center gap-3">
      <IconButton label={t('common.back')} onClick={onBack}>
        <ArrowLeft />
      </IconButton>
      <BrandLogo />
      <span className="truncate text-sm text-dim">{restaurantName}</span>
    </div>
  );
}
