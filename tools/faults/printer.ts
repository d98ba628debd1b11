/*
 * Troubles the printer in two ways: six rounds of turning it off between orders, where no paper
 * may be missing, and six of failing in the middle of one, where papers may be lost.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { beginEvening, type Evening, type Report } from './evening';

const ROUNDS = 6;

async function takeOrders(evening: Evening) {
  await evening.takeOrder();
  evening.acceptOrder();
  await sleep(50);
}

async function turnOffAndOn(evening: Evening) {
  await evening.printer.turnOff();
  await takeOrders(evening);
  await evening.printer.turnOn();
  await takeOrders(evening);
  await evening.settle();
}

// A printer that fails with a paper in its hands loses it, since it never says what it has printed.
async function failWhilePrinting(evening: Evening) {
  const { printer } = evening;
  printer.resetsAtFirstByte = true;
  await takeOrders(evening);
  printer.resetsAtFirstByte = false;
  // Slow printing makes it likely that turning off hits a paper halfway.
  printer.slowMs = 100;
  await takeOrders(evening);
  await printer.turnOff();
  printer.slowMs = 0;
  await printer.turnOn();
}

export async function printerTrouble(built: string): Promise<Report> {
  const evening = await beginEvening(built);
  await evening.open();
  for (let round = 1; round <= ROUNDS; round++) await turnOffAndOn(evening);
  for (let round = 1; round <= ROUNDS; round++) await failWhilePrinting(evening);
  // Must come after the last failure and before finish, which would report these papers as not
  // printed. Orders taken later are not forgiven.
  const lost = evening.forgiveLostPapers();
  await takeOrders(evening);
  const what = `${ROUNDS} times off and on; ${ROUNDS} times failing with papers in its hands, which lost ${lost}`;
  return { what, evenings: [await evening.finish()] };
}
