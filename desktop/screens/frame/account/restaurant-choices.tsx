import { Button } from '@screens/kit/button';
import type { SwitchOutcome } from '@shared/device/session';
import type { AccountRestaurantDto } from '@shared/records/accounts/account-restaurants';
import { Check } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { bridge } from '../bridge';
import { useCloudWrite } from '../cloud-write';

const SWITCH = 'switch';

type RestaurantChoicesProps = {
  restaurants: readonly AccountRestaurantDto[];
  onFail: (error: Extract<SwitchOutcome, { ok: false }>['error']) => void;
};

export function RestaurantChoices({ restaurants, onFail }: RestaurantChoicesProps) {
  const { t } = useTranslation();
  const { run, isBusy } = useCloudWrite();

  // After a success the service starts the window afresh in that restaurant.
  async function choose({ id, current }: AccountRestaurantDto) {
    if (current) return;
    const outcome = await run(SWITCH, () => bridge.session.switchRestaurant(id));
    if (outcome?.ok === false) onFail(outcome.error);
  }

  return (
    <ul aria-label={t('switcher.label')}>
      {restaurants.map((restaurant) => (
        <li key={restaurant.id}>
          <Button
            variant="ghost"
            disabled={isBusy(SWITCH)}
            aria-current={restaurant.current || undefined}
            onClick={() => choose(restaurant)}
            className="w-full justify-between px-3 text-ink"
          >
            <span className="truncate">{restaurant.name}</span>
            {restaurant.current && <Check className="text-accent" />}
          </Button>
        </li>
      ))}
    </ul>
  );
}
