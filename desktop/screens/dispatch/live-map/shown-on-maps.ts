import { readStored, writeStored } from '@screens/base/device-storage';
import { useState } from 'react';

export const SHOW_ORDER_PINS_KEY = 'dazazedere.dispatch.showOrderPins';
export const SHOW_CUSTOMER_NAMES_KEY = 'dazazedere.dispatch.showCustomerNames';

// Staff choose on this till what its maps show of the orders. Whatever nobody has switched off is shown.
const isStoredOn = (key: string) => readStored(key) !== '0';

function useStoredSwitch(key: string) {
  const [isOn, setIsOn] = useState(() => isStoredOn(key));
  function turn(next: boolean) {
    setIsOn(next);
    writeStored(key, next ? '1' : '0');
  }
  return [isOn, turn] as const;
}

// `names` also stands for the initials on the pins.
export function useShownOnMaps() {
  const [pins, showPins] = useStoredSwitch(SHOW_ORDER_PINS_KEY);
  const [names, showNames] = useStoredSwitch(SHOW_CUSTOMER_NAMES_KEY);
  return { pins, showPins, names, showNames };
}

export type ShownOnMaps = ReturnType<typeof useShownOnMaps>;
