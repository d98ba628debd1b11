/*
 * Crashes the whole till again and again in the middle of work, while the cloud and the printer
 * live on and keep what they received. It also measures the slowest return to an open window.
 */
import { startPracticePrinter } from '../../practice/printer';
import { startCloud } from '../../practice-cloud/cloud';
import { Evening, type Report } from './evening';
import { WindowTill } from './window-till';

const CRASHES = 5;

// Service and browser die together, on a computer that has another name afterwards; staff start the program again at once.
export async function crashOfEverything(built: string): Promise<Report> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  const evening = new Evening(cloud, printer, new WindowTill(built, cloud, printer));
  await evening.open();
  let slowestMs = 0;
  for (let crash = 1; crash <= CRASHES; crash++) {
    await evening.takeOrder();
    evening.acceptOrder();
    // From here until after the kill the cloud cannot be reached, so these orders exist only on
    // the till.
    cloud.cutOff(true);
    await evening.takeOrder();
    // Not awaited, so that the kill comes while this order is still being taken.
    void evening.takeOrder();
    await evening.kill();
    cloud.cutOff(false);
    const startedAt = performance.now();
    await evening.open();
    slowestMs = Math.max(slowestMs, performance.now() - startedAt);
  }
  const what = `${CRASHES} crashes, each time a window to work in within ${(slowestMs / 1000).toFixed(1)} s`;
  return { what, evenings: [await evening.finish()] };
}
