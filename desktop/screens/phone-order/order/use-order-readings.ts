import { bridge } from '@screens/base/bridge';
import type { ShowToast } from '@screens/base/show-toast';
import { useMinuteClock } from '@screens/base/use-minute-clock';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { readCustomer } from './order-customer';
import { readPriceRules, updateMenu } from './order-menu';
import type { OrderPad } from './order-pad';

// What the screen reads when it opens, and again when the menu has changed.
export function useOrderReadings(pad: OrderPad, showToast: ShowToast) {
  const { t } = useTranslation();

  const read = useEffectEvent(async (isOutdated: boolean) => {
    const skipped = await updateMenu(pad, isOutdated);
    if (skipped.length === 0) return;
    showToast(t('order.repeatSkipped', { count: skipped.length, items: skipped.join(', ') }), 'warn');
  });

  // A happy hour begins and ends while the screen is open, and the office may change it at any time.
  const minute = useMinuteClock();
  useEffect(() => {
    pad.change(() => ({}));
    readPriceRules(pad);
  }, [pad, minute]);

  // A parked order reads again when it is resumed: nobody told it of changes meanwhile.
  useEffect(() => {
    read(false);
    // Nor does anybody tell of a new price: the newest menu comes behind the known one.
    read(true);
    return bridge.menu.onChanged(() => void read(false));
  }, []);

  useEffect(() => {
    const { edited } = pad.store.getState();
    if (edited) readCustomer(pad, edited);
  }, [pad]);
}
