/*
 * Shows the restaurant's name and, for owners or staff with several restaurants, turns it into a
 * button that opens the list. A choice goes through `choose`, which switches at once or first asks
 * about parked carts, and both ways end in `switchTo`. Owners can also open the form for a new
 * restaurant, which reports back through `welcome`. The running switch and the toast belong to
 * this component, so they outlast the popover and the dialogs.
 */
import { useAccountRestaurants } from '@screens/base/account-restaurants';
import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import { Button } from '@screens/kit/button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Popover, PopoverContent, PopoverTrigger } from '@screens/kit/popover';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import type { AccountRestaurantDto } from '@shared/records/accounts/account-restaurants';
import { ChevronDown, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useRoot } from '../root/root';
import { AddRestaurantModal } from './add-restaurant-modal';
import { RestaurantChoices } from './restaurant-choices';

/**
 * `run` and `isBusy` must get the same key, or the list would not be disabled while a switch is
 * running.
 */
const SWITCH = 'switch';

type RestaurantSwitcherProps = { restaurantName: string; isOwner: boolean };

// The restaurant's name; a button where there is something to choose.
export function RestaurantSwitcher({ restaurantName, isOwner }: RestaurantSwitcherProps) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  const { restaurants, reload } = useAccountRestaurants();
  // Here and not beside the list, which staff may close before the answer comes.
  const { run, isBusy } = useRunOnce();
  // One value for both the list and the form, so the two cannot be open together: setting `add`
  // closes the list.
  const [open, setOpen] = useState<'choices' | 'add' | null>(null);
  const parkedCount = useRoot().parkedOrders.length;
  // Where staff want to go, while they are asked about their parked carts.
  const [asked, ask] = useState<AccountRestaurantDto | null>(null);
  // Without an answer the list counts as empty, which leaves staff with the plain name and owners
  // with a popover that only offers adding.
  const list = restaurants ?? [];

  // All hooks are called above this return. The list can grow from one render to the next, and
  // React needs the same hooks in the same order each time.
  if (list.length <= 1 && !isOwner) {
    return restaurantName && <span className="truncate font-semibold">{restaurantName}</span>;
  }

  function choose(restaurant: AccountRestaurantDto) {
    if (restaurant.current) return;
    if (parkedCount === 0) return switchTo(restaurant);
    // The list is closed before the question appears, so declining leads back to the plain
    // launcher and not to an open list.
    setOpen(null);
    ask(restaurant);
  }

  // After a success the service starts the window afresh in that restaurant.
  function switchTo({ id }: AccountRestaurantDto) {
    // Takes the question away before the request starts. When nothing was asked, this changes
    // nothing.
    ask(null);
    run(SWITCH, async () => {
      const outcome = await bridge.session.switchRestaurant(id);
      // The error code completes the translation key: `pending-sync` is looked up as
      // `switcher.error.pending-sync`. A new code therefore needs its own text.
      if (!outcome.ok) showToast(t(`switcher.error.${outcome.error}`), 'err');
    });
  }

  // One that was opened may be missing, since its answer was lost.
  function showChoices(isOpen: boolean) {
    setOpen(isOpen ? 'choices' : null);
    if (isOpen) reload();
  }

  // Closes the form, then reads the list again, because the new restaurant is not added to it
  // here.
  function welcome({ name }: AccountRestaurantDto) {
    setOpen(null);
    showToast(t('switcher.created', { name }));
    reload();
  }

  return (
    <>
      <Popover open={open === 'choices'} onOpenChange={showChoices}>
        <PopoverTrigger asChild>
          <Button
            variant="ghost"
            size="sm"
            aria-label={t('switcher.label')}
            className="min-w-0 shrink text-ink"
          >
            <span className="truncate">{restaurantName}</span>
            <ChevronDown />
          </Button>
        </PopoverTrigger>
        <PopoverContent align="start" aria-label={t('switcher.label')} className="w-75">
          <RestaurantChoices restaurants={list} disabled={isBusy(SWITCH)} onChoose={choose} />
          {isOwner && (
            <>
              {list.length > 0 && <hr className="my-2" />}
              <Button variant="ghost" onClick={() => setOpen('add')} className="w-full justify-start px-3">
                <Plus />
                {t('switcher.add')}
              </Button>
            </>
          )}
        </PopoverContent>
      </Popover>
      {open === 'add' && (
        <AddRestaurantModal known={list} onClose={() => setOpen(null)} onCreated={welcome} />
      )}
      {asked && (
        <ConfirmModal
          title={t('switcher.label')}
          message={t('switcher.losesParked', { count: parkedCount })}
          confirmLabel={t('switcher.label')}
          danger
          onClose={() => ask(null)}
          onConfirm={() => switchTo(asked)}
        />
      )}
      <Toast toast={toast} />
    </>
  );
}
