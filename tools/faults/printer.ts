import { setTimeout as sleep } from 'node:timers/promises';
import { beginEvening, type Evening, type Report } from './evening';

const ROUNDS = 10;

async function takeOrders(evening: Evening) {
  await evening.takeOrder();
  evening.acceptOrder();
  await sleep(50);
}

// Off and on, resetting at the first byte, and switched off while it prints.
export async function printerTrouble(built: string): Promise<Report> {
  const evening = await beginEvening(built);
  const { printer } = evening;
  await evening.open();
  for (let round = 1; round <= ROUNDS; round++) {
    printer.slowMs = 100;
    await takeOrders(evening);
    await printer.turnOff();
    printer.slowMs = 0;
    await takeOrders(evening);
    await printer.turnOn();
    printer.resetsAtFirstByte = true;
    await takeOrders(evening);
    await sleep(300);
    printer.resetsAtFirstByte = false;
  }
  const lost = evening.forgiveLostPapers();
  return {
    what: `${ROUNDS} times off, resetting, and off while printing; papers lost in it: ${lost}`,
    evenings: [await evening.finish()],
  };
}
