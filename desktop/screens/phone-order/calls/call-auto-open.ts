import { forgetStored, readStored, writeStored } from '@screens/base/device-storage';
import { createStore, useStore } from 'zustand';

export const CALL_AUTO_OPEN_KEY = 'dazazedere.callAutoOpen';

const ON = '1';

// Whether this till opens an order by itself when the phone rings.
const choice = createStore(() => ({ isOn: readStored(CALL_AUTO_OPEN_KEY) === ON }));

export const useCallAutoOpen = () => useStore(choice).isOn;

export function setCallAutoOpen(isOn: boolean) {
  choice.setState({ isOn });
  if (isOn) writeStored(CALL_AUTO_OPEN_KEY, ON);
  else forgetStored(CALL_AUTO_OPEN_KEY);
}
