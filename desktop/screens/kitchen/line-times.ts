import { cookedOrders, type LineTimes, noteLineTimes } from '@core/kitchen/tickets';
import { readStored, readStoredJson, writeStored } from '@screens/base/device-storage';
import { todayOrders } from '@screens/base/today-orders';
import * as z from 'zod';

const LINE_TIMES_STORAGE_KEY = 'dazazedere.kitchenLineTimes';

const lineTimesSchema = z.record(z.string(), z.string());

export const readLineTimes = (): LineTimes =>
  lineTimesSchema.safeParse(readStoredJson(LINE_TIMES_STORAGE_KEY)).data ?? {};

// Runs as long as the window does: whoever opens the kitchen's screen later sees how long each table has waited.
export const keepLineTimes = (): (() => void) =>
  todayOrders.store.subscribe(({ orders }) => {
    if (!orders) return;
    const times = JSON.stringify(noteLineTimes(cookedOrders(orders), readLineTimes()));
    if (times !== readStored(LINE_TIMES_STORAGE_KEY)) writeStored(LINE_TIMES_STORAGE_KEY, times);
  });
