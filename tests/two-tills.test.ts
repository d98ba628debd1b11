/*
 * Lets two tills work at the same tables of one practice cloud and compares their boards, the
 * kitchen's papers and the bills. The first test follows one evening with exact sums, the numbered
 * evenings add late, lost and failed answers by chance, and the remaining tests replay single
 * cases of a lost answer. A line is followed by its note from the till to the bill and to the
 * paper, so a line that is missing or doubled shows up in a sorted list of notes. Faults and the
 * silence of the feed are set on the cloud, which is new for each test.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { directDraft } from '@core/menu/product-picker';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { formatKurus } from '@shared/domain/money/kurus';
import type { TablesBoard } from '@shared/records/tables/tables-board';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type PracticePrinter, startPracticePrinter } from '../practice/printer';
import { openBill } from '../practice-cloud/bills/tables-board';
import { type Cloud, startCloud } from '../practice-cloud/cloud';
import type { Fault } from '../practice-cloud/core/faults';
import { paymentsOf } from '../practice-cloud/core/payments';
import { createRandom, type Random } from '../practice-cloud/data/random';
import { dishNamed } from '../practice-cloud/menu/menu';
import { soon } from './soon';
import { startTableTill, type TableTill } from './table-till';

// Two tills serve the same tables. Each line has a note of its own, by which it is found on the bill and in the kitchen.
let cloud: Cloud;
let printer: PracticePrinter;
let ece: TableTill;
let emre: TableTill;
beforeEach(async () => {
  // The tills tell of each lost line.
  for (const level of ['info', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  // Set before the tills start. A cover costs 15 lira a person and service 10% of the dishes, on
  // which the sums of the first test rest.
  cloud.restaurant.settings.tableCharges = { coverPerPersonKurus: 1500, servicePercent: 10 };
  // The awaits inside the array run one after the other, so the second till starts when the first
  // is ready.
  [ece, emre] = [await startTableTill(cloud, printer), await startTableTill(cloud, printer)];
});
afterEach(async () => {
  // The tills go first, while the cloud and the printer they talk to are still there.
  await Promise.all([ece.stop(), emre.stop()]);
  await Promise.all([cloud.close(), printer.turnOff()]);
});

function write({ press }: TableTill, dish: string, note: string) {
  press((service) => service.add({ ...directDraft(dishNamed(cloud.restaurant, dish)), note }));
}
const send = ({ press }: TableTill) => press((service) => service.confirmEntry());

const tableNamed = (tableName: string) => cloud.restaurant.tables.find(({ name }) => name === tableName)!;
/**
 * Looks only for an open bill. Once it is closed, moved or merged away, nothing is found at the
 * table.
 */
const billAt = (tableName: string) => openBill(cloud.restaurant, tableNamed(tableName));

/**
 * Blank lines are dropped, which makes the name of the station the first line of a kitchen paper.
 */
const papers = () =>
  printer.papers.map((paper) => previewEscPos(paper, 48).lines.filter((line) => line.trim() !== ''));
/**
 * A note is printed indented behind an exclamation mark, so '  ! #1' gives '#1'. Other lines give
 * an empty array, which flatMap swallows.
 */
const notesOn = (paper: readonly string[]) => paper.flatMap((line) => /^ +! (.+)$/.exec(line)?.[1] ?? []);
const cooked = () =>
  papers()
    .filter(([station]) => station === 'OCAK' || station === 'SOĞUK')
    .flatMap(notesOn);

/**
 * Goes through the orders of the cloud whether open or not, and leaves out notes that were not
 * written by these tests.
 */
const served = () =>
  cloud.restaurant.orders.flatMap(({ items }) =>
    items.flatMap(({ note }) => (note?.startsWith('#') ? note : [])),
  );

// What the board says of each open table.
const totals = (board: TablesBoard | null) =>
  board?.areas.flatMap(({ tables }) =>
    tables.flatMap(({ name, openOrder }) => (openOrder ? [[name, openOrder.grandTotalKurus]] : [])),
  );

// Both boards, and the receipt that each till prints, against the cloud.
async function expectAgreement() {
  // Taken from the cloud once, as the measure for both tills. The boards have to list the tables
  // in the same order.
  const open = cloud.restaurant.tables.flatMap(({ name }) => {
    const bill = billAt(name);
    return bill ? [{ name, id: bill.id, totalKurus: bill.grandTotalKurus }] : [];
  });
  for (const till of [ece, emre]) {
    const board = await till.press((service) => service.loadBoard());
    expect(totals(board)).toEqual(open.map(({ name, totalKurus }) => [name, totalKurus]));
    for (const { name, id, totalKurus } of open) {
      await till.sitDown(name);
      await till.press((service) => service.loadBill());
      // The tills print in turn and each receipt is waited for, so the last paper is the one just
      // asked for. A kitchen paper that came in between would upset the count.
      const before = printer.papers.length;
      await till.ask('orders:print', id, ['receipt']);
      await soon(() => expect(printer.papers.length).toBe(before + 1));
      // The paper writes TL behind the sum instead of the sign, so the sign is taken off first.
      const total = formatKurus(totalKurus).replace('₺', '');
      expect(
        papers()
          .at(-1)!
          .find((line) => line.startsWith('TOPLAM')),
      ).toContain(`${total} TL`);
    }
  }
}

test('what one till does at a table, the other till, the paper and the cloud know to the kuruş', async () => {
  // Read from the bill that the till shows, not from the cloud. A till that missed a change would
  // keep the old sum.
  const total = (till: TableTill) => till.state().bill?.grandTotalKurus;
  const line = (till: TableTill, note: string) =>
    till.state().bill!.items.find((item) => item.note === note)!;

  await ece.sitDown('B-1');
  write(ece, 'Lahmacun', '#1');
  write(ece, 'Ayran', '#2');
  await send(ece);
  await emre.sitDown('B-1');
  write(emre, 'Lahmacun', '#3');
  await send(emre);
  // 265 lira with 10% service, and cover for two.
  await soon(() => expect([total(ece), total(emre)]).toEqual([32_150, 32_150]));

  // The Ayran for 45 lira goes and one Lahmacun rises from 110 to 200. Together with the other one
  // that is 310, with service 341, and with 30 for the covers 371.
  await ece.press((service) => service.adjustLine(line(ece, '#2').id, { delta: -1 }));
  await ece.press((service) => service.adjustLine(line(ece, '#1').id, { unitPriceKurus: 20_000 }));
  await soon(() => expect([total(ece), total(emre)]).toEqual([37_100, 37_100]));

  const other = tableNamed('B-2').id;
  emre.press((service) => service.beginSplit());
  // Line ids with the quantity to move. The line is looked up on emre's own bill, although it was
  // ece who changed the others.
  const selection = new Map([[line(emre, '#3').id, 1]]);
  emre.press((service) => service.changeDialog('split', { selection }));
  await emre.press((service) => service.splitTo(other));
  // What stays is the dish for 200 lira: 220 with service and 250 with the covers.
  await soon(() => expect(total(ece)).toBe(25_000));
  await expectAgreement();

  await ece.sitDown('B-1');
  await ece.press((service) => service.moveTo(tableNamed('B-3').id));
  await emre.sitDown('B-2');
  emre.press((service) => service.beginMerge());
  emre.press((service) => service.changeDialog('merge', { targetId: tableNamed('B-3').id }));
  await emre.press((service) => service.merge());
  await ece.sitDown('B-3');
  // Both dishes are together again, so it is 371 lira as before the split, with cover for two and
  // not for four.
  await soon(() => expect(total(ece)).toBe(37_100));
  ece.press((service) => service.beginPrice());
  // Takes 21 lira off the bill, which leaves the 350 that the closing dialog offers below.
  ece.press((service) => service.changeDialog('price', { amountKurus: 2100 }));
  await ece.press((service) => service.applyPrice());
  await expectAgreement();

  // A round that comes while the guests pay is paid too.
  await ece.press((service) => service.beginClose());
  expect(ece.state().dialog).toMatchObject({ parts: [{ amountKurus: 35_000 }], discountKurus: 2100 });
  // Without the feed ece goes on with the old sum and learns of the next round only from the
  // cloud's answer to the closing.
  cloud.feed.isSilent = true;
  await emre.sitDown('B-3');
  write(emre, 'Ayran', '#4');
  await send(emre);
  await ece.press((service) => service.confirmClose());
  // The bill is still open, as the closing was turned down. The dishes are now 355 lira: 390.50
  // with service, 420.50 with the covers, and 399.50 after the discount.
  expect(billAt('B-3')?.grandTotalKurus).toBe(39_950);
  // Staff share out the new sum by hand: 99.50 and 300 make 399.50.
  ece.press((service) =>
    service.changeDialog('close', {
      parts: [
        { method: 'CASH', amountKurus: 9950, mealCardBrand: null, label: null },
        { method: 'MEAL_CARD', amountKurus: 30_000, mealCardBrand: null, label: null },
      ],
    }),
  );
  // Read while the bill is open, since billAt no longer finds it after the closing.
  const { id } = billAt('B-3')!;
  await ece.press((service) => service.confirmClose());
  expect(paymentsOf(cloud.restaurant, cloud.book.find(cloud.restaurant, id))).toMatchObject([
    { paymentMethod: 'CASH', amountKurus: 9950 },
    { paymentMethod: 'MEAL_CARD', mealCardBrand: 'MULTINET', amountKurus: 30_000 },
  ]);
  // B-1 was moved, B-2 merged and B-3 closed, so none of the three may be left on a board.
  await expectAgreement();
  await soon(() => expect(cooked().sort()).toEqual(['#1', '#2', '#3', '#4']));
  expect(ece.told).toEqual(['opened', 'moved', 'priceApplied', 'common.figuresChanged', 'closed']);
});

// Answers come late or get lost after the cloud has done its work, and some calls fail.
const trouble = (random: Random) => (): Fault => {
  // Half of the calls are only late. A quarter are carried out but the till never hears so, and
  // the rest are split evenly between a failure and no trouble.
  const lateMs = random.below(60);
  if (random.chance(50)) return { lateMs };
  if (random.chance(50)) return { lateMs, losesAnswer: true };
  return random.chance(50) ? { fail: { status: 503, message: 'busy' } } : {};
};

/**
 * The calls that bring lines to the cloud, and the reads by which a till could find out what
 * became of them.
 */
const TROUBLED = ['POST /tables/:id/open', 'POST /tables/:id/rounds', 'GET /orders/:id', 'GET /tables/board'];

async function serveGuests(till: TableTill, name: string, random: Random): Promise<string[]> {
  const notes: string[] = [];
  const writeNext = () => {
    // Numbered by what this till has written so far, so the notes of E and M can't meet.
    notes.push(`#${name}${notes.length + 1}`);
    write(till, random.pick(['Lahmacun', 'Ayran']), notes.at(-1)!);
  };
  for (let round = 0; round < 12; round += 1) {
    await till.sitDown(random.pick(['B-1', 'B-2']));
    // Under trouble a table may not open for entry. Nothing is written then, and no note is
    // recorded that could be missed later.
    if (!till.state().entry) continue;
    for (let lines = random.between(1, 3); lines > 0; lines -= 1) writeNext();
    // Not awaited, so that what follows happens while the round is on its way: a second press,
    // another line, leaving the table.
    const answer = send(till);
    if (random.chance(40)) send(till);
    if (random.chance(30)) writeNext();
    await sleep(random.below(40));
    if (random.chance(40)) till.press((service) => service.leaveSheet());
    // After a reload the old page gets no answers, so waiting for this one could last forever.
    // What was not sent has to come back from the stored drafts.
    if (random.chance(10)) till.reload();
    else if (random.chance(60)) await answer;
  }
  return notes;
}

// What staff find unsent at the end of the evening.
const sendTheRest = (till: TableTill) =>
  soon(async () => {
    // A round that fails leaves its draft behind. The expectation then throws, and soon goes
    // through the remaining drafts again.
    for (const tableId of till.state().drafts.keys()) {
      await till.sitDown(cloud.restaurant.tables.find(({ id }) => id === tableId)!.name);
      await send(till);
    }
    expect(till.state().drafts.size).toBe(0);
  });

test.each([1, 2, 3, 4])(
  'on bad evening %i the kitchen gets each line once, and each is on a bill',
  async (evening) => {
    const random = createRandom(evening);
    // The tills share this source of faults, and each has its own for what staff do. One till's
    // timing thus doesn't change what the other one writes.
    for (const call of TROUBLED) cloud.faults.set(call, trouble(random));
    cloud.feed.lateMs = random.below(100);
    // On even evenings the tills hear nothing of each other and depend on what they ask for.
    cloud.feed.isSilent = evening % 2 === 0;
    const written = await Promise.all([
      serveGuests(ece, 'E', createRandom(evening * 10)),
      serveGuests(emre, 'M', createRandom(evening * 10 + 1)),
    ]);
    // Must come before the rest is sent, or the leftovers could fail again.
    cloud.faults.clear();
    await sendTheRest(ece);
    await sendTheRest(emre);

    const notes = written.flat().sort();
    expect(served().sort()).toEqual(notes);
    // Waited for before the boards are compared, because that part counts papers and a late one
    // from the kitchen would disturb it.
    await soon(() => expect(cooked().sort()).toEqual(notes));
    await expectAgreement();
  },
);

test('an opening that was given up for lost and arrives after all loses nothing that was added since', async () => {
  // The first opening is on its way for longer than the till waits; the second overtakes nothing.
  let arrive = async () => {};
  emre.onLine = async (call, sendIt) => {
    if (!call.endsWith('/open')) return sendIt();
    // Replaces itself at the first opening, so only that one is held back. The next one lets the
    // held call through first and is then sent itself.
    emre.onLine = async (next, sendNext) => {
      if (next.endsWith('/open')) await arrive();
      return sendNext();
    };
    arrive = async () => void (await sendIt());
    // What a till gets when nobody answers. The opening is not lost, though: arrive still holds
    // it.
    return { ok: false, status: 0, body: null };
  };
  await emre.sitDown('B-1');
  write(emre, 'Lahmacun', '#1');
  expect(await send(emre)).toBeNull();
  write(emre, 'Ayran', '#2');
  await send(emre);
  // The first opening has brought '#1' to the table by now. '#2' was not part of it and has to
  // stay in the cart until the next press sends it.
  expect(emre.state().cart).toMatchObject([{ note: '#2' }]);
  await send(emre);

  expect(served()).toEqual(['#1', '#2']);
  await soon(() => expect(cooked()).toEqual(['#1', '#2']));
});

describe('what nobody has answered', () => {
  const linesAt = (tableName: string) => billAt(tableName)?.items.map(({ qty, note }) => `${qty} ${note}`);
  const lineOf = ({ state }: TableTill, note: string) =>
    state().bill!.items.find((line) => line.note === note)!;
  // The cloud does it, doesn't say so, and can't be asked either.
  function loseAnswer(call: string) {
    // Both faults stay until they are cleared. With only the first, the till could read the bill
    // and see that the call was carried out.
    cloud.faults.set(`POST /tables/:id/${call}`, { losesAnswer: true });
    cloud.faults.set('GET /orders/:id', { fail: { status: 503, message: 'busy' } });
  }

  test('a round that another till has merged away since is served once', async () => {
    // Neither till hears of the other one's bill.
    cloud.feed.isSilent = true;
    for (const [till, tableName, note] of [
      [ece, 'B-1', '#1'],
      [emre, 'B-2', '#2'],
    ] as const) {
      await till.sitDown(tableName);
      write(till, 'Ayran', note);
      await send(till);
    }
    write(ece, 'Ayran', '#3');
    loseAnswer('rounds');
    await send(ece);
    ece.press((service) => service.leaveSheet());
    cloud.faults.clear();
    const [from, into] = ['B-1', 'B-2'].map((name) => tableNamed(name).id);
    // Asked for directly and not by way of emre's screen. Since the feed is silent, ece still
    // takes B-1 for the table of its round.
    await emre.ask('api:request', 'POST', `/tables/${from}/merge`, { intoTableId: into });
    // Now ece can't look for where its bill has gone. It has to report the failure and keep the
    // round rather than send it blindly.
    cloud.faults.set('GET /orders', { fail: { status: 503, message: 'busy' } });
    await ece.sitDown('B-1');
    await send(ece);
    expect(ece.told.at(-1)).toBe('common.serverError');
    cloud.faults.clear();
    await send(ece);
    // B-1 has no bill any more. '#3' is on B-2 once, although ece has pressed three times for it.
    expect([linesAt('B-1'), linesAt('B-2')]).toEqual([undefined, ['1 #2', '1 #1', '1 #3']]);
    expect(ece.state().drafts.size).toBe(0);
    await soon(() => expect(cooked().sort()).toEqual(['#1', '#2', '#3']));
  });

  test('a round that the bill shows is served once, also when staff change one of its lines at once', async () => {
    await ece.sitDown('B-1');
    write(ece, 'Ayran', '#1');
    await send(ece);
    write(ece, 'Ayran', '#2');
    write(ece, 'Lahmacun', '#3');
    loseAnswer('rounds');
    await send(ece);
    cloud.faults.clear();
    await ece.press((service) => service.loadBill());
    // The line changes before the round is pressed again, so the round on the bill no longer looks
    // like the one in the draft. '#3' must end at 2, and not at 3 or on a second line.
    await ece.press((service) => service.adjustLine(lineOf(ece, '#3').id, { delta: 1 }));
    await send(ece);
    expect(linesAt('B-1')).toEqual(['1 #1', '1 #2', '2 #3']);
    expect(ece.state().drafts.size).toBe(0);
    await soon(() => expect(cooked().sort()).toEqual(['#1', '#2', '#3']));
  });

  test('a split that is pressed again is done once, and a line shows its change at once', async () => {
    await ece.sitDown('B-1');
    write(ece, 'Ayran', '#1');
    write(ece, 'Lahmacun', '#2');
    await send(ece);
    // The bill can't be read again after the change, so the 2 below can't come from such a read.
    cloud.faults.set('GET /orders/:id', { fail: { status: 503, message: 'busy' } });
    await ece.press((service) => service.adjustLine(lineOf(ece, '#1').id, { delta: 1 }));
    expect(lineOf(ece, '#1').qty).toBe(2);

    ece.press((service) => service.beginSplit());
    const selection = new Map([[lineOf(ece, '#1').id, 1]]);
    ece.press((service) => service.changeDialog('split', { selection }));
    loseAnswer('split');
    await ece.press((service) => service.splitTo(tableNamed('B-2').id));
    cloud.faults.clear();
    await ece.press((service) => service.loadBill());
    // Pressed again with the selection still in the dialog. One of the two Ayran has already
    // moved, and a second split would take the other one as well.
    await ece.press((service) => service.splitTo(tableNamed('B-2').id));
    expect([linesAt('B-1'), linesAt('B-2')]).toEqual([['1 #1', '1 #2'], ['1 #1']]);
    expect(ece.told.at(-1)).toBe('splitDone');
  });

  test('the kitchen hears of a round although its window ended with the word that it was sent', async () => {
    await ece.sitDown('B-1');
    write(ece, 'Ayran', '#1');
    // The page goes away in the very moment it tells the first word, so whatever it still had to
    // do is cut off there. The 0 is only there because push returns a number.
    ece.told.push = () => {
      ece.reload();
      return 0;
    };
    // Not awaited, because the page that would get the answer is gone by then.
    void send(ece);
    await soon(() => expect(cooked()).toEqual(['#1']));
  });
});
