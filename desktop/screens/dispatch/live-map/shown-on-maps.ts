import { readStored } from '@screens/base/device-storage';

export const SHOW_ORDER_PINS_KEY = 'dazazedere.dispatch.showOrderPins';
export const SHOW_CUSTOMER_NAMES_KEY = 'dazazedere.dispatch.showCustomerNames';

// Staff choose on this till what its maps show of the orders. Whatever nobody has switched off is shown.
export const readShowOrderPins = () => readStored(SHOW_ORDER_PINS_KEY) !== '0';
export const readShowCustomerNames = () => readStored(SHOW_CUSTOMER_NAMES_KEY) !== '0';
