/*
 * Keeps the state behind the quick bar's switches and turns a press into saved settings, calls to
 * platform accounts and messages. The settings and platform health flow in through effects, while
 * an operations store, one per mounted hook, holds the values shown and the open question. Opening
 * or closing the restaurant may take two steps: openRestaurant only asks when there are platform
 * stores to choose from, and confirmStores or cancelStores ends that question. Work that talks to
 * a server runs under a press key, and a platform is touched only after the restaurant's own
 * setting has been saved.
 */
import { nextAutoAdvance } from '@core/board/auto-advance';
import { type ConnectedAccount, connectedAccounts } from '@core/board/platform-accounts';
import { storeSwitchAccounts } from '@core/board/platform-stores';
import { PLATFORM_STORE_POLL_MS } from '@core/board/refresh-times';
import { keepReading } from '@screens/base/keep-reading';
import { changeRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import type { usePress } from '@screens/kit/use-press';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { setAutoAccept, useAccountAlignment } from './account-alignment';
import { createOperations } from './operations';
import { refreshHealth, usePlatformHealth } from './platform-health';
import { followStores, noteStores, setStoresOpen } from './platform-stores';

/**
 * A refusal with this HTTP status is kept quiet for auto-accept: refusals of 403 and 500 together
 * show the error, 403 alone shows none.
 */
const FORBIDDEN = 403;

// The switches of the quick bar: what they show, and what turning them does.
export function useSwitches({ showToast, showError, press, send, isBusy }: ReturnType<typeof usePress>) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const { health, readHealth } = usePlatformHealth();
  const restaurant = useRestaurantSettings();
  // The initialiser runs once, so the effects and handlers below share one store for as long as
  // the hook is mounted.
  const [operations] = useState(() => createOperations(showError));
  const { ops, askedOpen } = useStore(operations.store);
  // Staff get an empty list, so for them no stores are polled and opening or closing saves at once
  // without a question.
  const stores = isOwner ? storeSwitchAccounts(health) : [];
  // The question comes some time after the press.
  const [isAskedLate, setIsAskedLate] = useState(false);

  useEffect(() => void operations.load(), [operations]);
  useEffect(() => {
    if (restaurant) operations.hear(restaurant);
  }, [operations, restaurant]);
  useAccountAlignment(health, ops?.autoAcceptPlatform ?? null);

  // An effect event sees the stores of the latest render, so the poll needs no restart when only
  // their health changes.
  const follow = useEffectEvent(async () => followStores(stores, operations));
  // The list may be a new array on each render, but the joined ids compare by value: accounts a
  // and b give "a,b" until one is added, removed or moved. No stores give an empty string, which
  // stops the polling.
  const storeIds = stores.map(({ accountId }) => accountId).join();
  useEffect(() => {
    if (!storeIds) return;
    follow();
    // The direct call above does not wait for the first interval. What keepReading returns is
    // handed to React as the effect's cleanup.
    return keepReading(follow, { everyMs: PLATFORM_STORE_POLL_MS, onFocus: true });
  }, [storeIds]);

  async function openRestaurant(isOpen: boolean) {
    let known = stores;
    setIsAskedLate(!health);
    // Stores that nobody has read yet would stay as they are.
    if (isOwner && !health) {
      // The stores of this render were worked out without health, so the list is taken from the
      // answer itself. If the reading fails, nothing is asked or saved.
      const read = await send('restaurantOpen', readHealth);
      if (!read) return;
      known = storeSwitchAccounts(read.data);
    }
    // Nothing is saved here when there are stores; the wish waits in the store as askedOpen until
    // the owner confirms.
    if (known.length > 0) operations.ask(isOpen);
    else await press('restaurantOpen', () => operations.save('restaurantOpen', isOpen));
  }

  // The owner has said which stores on the platforms follow, maybe none.
  const confirmStores = (chosen: readonly ConnectedAccount[]) =>
    press('restaurantOpen', async () => {
      // Null means that no question is open; false is a real answer, to close, so a plain
      // truthiness test would lose it.
      if (askedOpen === null) return;
      try {
        // The restaurant goes first: if its setting is not saved, no store on a platform is
        // changed.
        if (!(await operations.save('restaurantOpen', askedOpen))) return;
        const refused = await setStoresOpen(chosen, askedOpen);
        if (refused.length > 0) {
          const names = refused.map(({ label }) => label).join(', ');
          showToast(t('home.platformStores.failed', { names }), 'err');
        } else if (chosen.length > 0) {
          const text = askedOpen ? 'home.platformStores.opened' : 'home.platformStores.closed';
          showToast(t(text, { count: chosen.length }));
        }
      } finally {
        // This runs after success, refusal and early return alike, so the question never stays
        // open. All the stores are noted, not just the chosen ones.
        operations.ask(null);
        noteStores(stores);
      }
    });

  const turnAutoAccept = (isOn: boolean) =>
    press('autoAccept', async () => {
      const accounts = connectedAccounts(health);
      const isSaved = await operations.save('autoAcceptPlatform', isOn);
      // The accounts follow the restaurant, not this computer.
      if (!isSaved || accounts.length === 0) return;
      const refused = await setAutoAccept(accounts, isOn);
      // Staff may turn the switch, but only the owner changes the accounts: his till lets them follow.
      if (refused.some(({ status }) => status !== FORBIDDEN)) showError('home.quickbar.autoAcceptFailed');
      // Read again even after refusals, since some accounts may have changed and others not.
      await refreshHealth();
    });

  const turnAutoAdvance = (enabled: boolean) =>
    press('autoAdvance', async () => {
      if (!restaurant) return;
      // The next value is built from the settings handed to the callback, not from those of this
      // render.
      const answer = await changeRestaurantSettings(({ autoAdvance }) => ({
        autoAdvance: nextAutoAdvance(autoAdvance, { enabled }),
      }));
      if (!answer.ok) showError('settings.saveFailed');
    });

  return {
    ops,
    health,
    isOwner,
    stores,
    askedOpen,
    isAskedLate,
    autoAdvanceOn: restaurant?.autoAdvance.enabled ?? null,
    isSaving: isBusy,
    openRestaurant,
    confirmStores,
    cancelStores: () => operations.ask(null),
    turnAutoAccept,
    isAutoAcceptOn: operations.isAutoAcceptOn,
    turnAutoAdvance,
    setDeliveryMinutes: (minutes: number) =>
      press('avgDelivery', () => operations.save('avgDeliveryMin', minutes)),
  };
}

export type Switches = ReturnType<typeof useSwitches>;
