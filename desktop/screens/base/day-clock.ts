/*
 * Keeps the chosen day clock in device storage for the next start, in the core for date reckoning,
 * and in a store that redraws the screens showing the choice.
 */
import { DAY_CLOCK_KEY, type DayClock, readDayClock, setDayClock } from '@core/day-clock';
import { createStore, useStore } from 'zustand';
import { deviceStorage, writeStored } from './device-storage';

const choice = createStore<{ clock: DayClock }>(() => ({ clock: 'restaurant' }));

/**
 * The core is told first: `setState` notifies its subscribers at once, and they must find the new
 * clock in force.
 */
function putInForce(clock: DayClock) {
  setDayClock(clock);
  choice.setState({ clock });
}

// Before the first screen asks what "today" is.
export const startDayClock = () => putInForce(readDayClock(deviceStorage()));

export const useDayClockChoice = () => useStore(choice).clock;

export function setDayClockChoice(clock: DayClock) {
  writeStored(DAY_CLOCK_KEY, clock);
  putInForce(clock);
}
