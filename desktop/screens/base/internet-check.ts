import { createStore, useStore } from 'zustand';
import { forgetStored, readStored, writeStored } from './device-storage';

const INTERNET_CHECK_KEY = 'dazazedere.internetCheck';

const readInternetCheck = () => readStored(INTERNET_CHECK_KEY) !== '0';

// Whether this till warns of a lost network; some have none on purpose.
const check = createStore(() => ({ isOn: readInternetCheck() }));

export const useInternetCheck = () => useStore(check).isOn;

export function setInternetCheck(isOn: boolean) {
  if (isOn) forgetStored(INTERNET_CHECK_KEY);
  else writeStored(INTERNET_CHECK_KEY, '0');
  check.setState({ isOn });
}
