/*
 * Lists the given restaurants as full-width buttons and hands the clicked one to `onChoose`. It
 * keeps no state and does not filter: the current restaurant gets a check mark but stays
 * clickable, so the caller has to decide what choosing it means.
 */
import { Button } from '@screens/kit/button';
import type { AccountRestaurantDto } from '@shared/records/accounts/account-restaurants';
import { Check } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type RestaurantChoicesProps = {
  restaurants: readonly AccountRestaurantDto[];
  /**
   * Applies to every row at once, so a caller can block a second choice while a first is still
   * running.
   */
  disabled: boolean;
  onChoose: (restaurant: AccountRestaurantDto) => void;
};

export function RestaurantChoices({ restaurants, disabled, onChoose }: RestaurantChoicesProps) {
  const { t } = useTranslation();
  return (
    <ul aria-label={t('switcher.label')}>
      {restaurants.map((restaurant) => (
        <li key={restaurant.id}>
          <Button
            variant="ghost"
            disabled={disabled}
            aria-current={restaurant.current || undefined}
            onClick={() => onChoose(restaurant)}
            className="h-auto min-h-11 w-full justify-between px-3 py-2 text-left text-ink"
          >
            <span className="min-w-0 wrap-break-word whitespace-normal">{restaurant.name}</span>
            {restaurant.current && <Check className="text-accent" />}
          </Button>
        </li>
      ))}
    </ul>
  );
}
