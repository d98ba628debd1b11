/*
 * Drives a `PrintQueue` over a real database file, with printers that only note what they were
 * given. A test stores jobs, starts the queue and polls until the database shows where they ended;
 * then it compares the paper with the rows. Backoffs go through a `sleep` that a test can replace,
 * so delays of a minute are recorded or held open instead of waited out. The database file and the
 * clock are shared by the queues of one test, which lets a second queue stand for the next start
 * of the program.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type LocalDb, openLocalDb } from '@service/local-db';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type PracticePrinter, startPracticePrinter } from '../../../practice/printer';
import { soon } from '../../../tests/soon';
import { NetworkTransport } from './network-transport';
import { PrintError } from './print-error';
import { PrintQueue } from './print-queue';
import { type PrinterTransport, triedOnce } from './printer-transports';

let folder: string;
let db: LocalDb;
// A file and not a database in memory, because the restart test closes it and opens it again under
// the same path.
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'pos-queue-'));
  db = openLocalDb(join(folder, 'dazazedere.db'));
});
// Closes whatever `db` holds by now, also the one a test has reopened. Queues aren't stopped here:
// they look at `db.open` before they take a job or store a result.
afterEach(() => {
  db.close();
  rmSync(folder, { recursive: true });
});

/**
 * Moves on by a millisecond with every reading, so jobs get different `created_at` values in the
 * order they were enqueued, which is the order the queue prints in.
 */
let clockMs = Date.parse('2026-12-22T18:00:00.000Z');
const now = () => {
  clockMs += 1;
  return clockMs;
};

/**
 * `print` runs before the document reaches `paper`. If it throws or stays pending, the paper isn't
 * listed. Without `untilFree` the transport counts as free, so the queue doesn't rest it after a
 * success.
 */
function aPrinter(print?: (document: string) => void | Promise<void>) {
  const paper: string[] = [];
  const transport: PrinterTransport = {
    kind: 'network',
    async print(bytes) {
      const document = Buffer.from(bytes).toString();
      await print?.(document);
      paper.push(document);
    },
  };
  return { paper, transport };
}

/**
 * `retriable` defaults to false, so a job that meets this printer ends as failed after one
 * attempt, with no backoff.
 */
const notConfigured = () => {
  throw new PrintError('no printer is set up');
};

/**
 * `parts` is spread last and so replaces the defaults. A test that passes no `sleep` gets the
 * queue's real timer.
 */
function aQueue(parts: Partial<ConstructorParameters<typeof PrintQueue>[0]> = {}) {
  const queue = new PrintQueue({
    db,
    now,
    devicePrinter: notConfigured,
    stationPrinter: notConfigured,
    ...parts,
  });
  const receipt = (text: string) => queue.enqueue({ docType: 'receipt', bytes: Buffer.from(text) });
  return { queue, receipt };
}

/**
 * Failed jobs satisfy this too, so tests that care look at the paper or the job afterwards. It
 * can't pass too early: `enqueue` inserts the row before it returns.
 */
const allPrinted = (queue: PrintQueue) =>
  soon(() => expect(queue.queueStatus()).toMatchObject({ pending: 0, printing: 0 }));

// Seven refusals give seven waits: the five steps of the backoff, then its last step twice more.
// The printer comes on during the seventh wait and the eighth try succeeds. A success adds nothing
// to `attempts`, hence 7, and it clears `lastError`. Both receipts go to the device's printer, so
// the second rests along with the first.
test('a printer that is off delays its paper, oldest first, and loses and doubles none', async () => {
  const printer = await startPracticePrinter();
  await printer.turnOff();
  const waits: number[] = [];
  const { queue, receipt } = aQueue({
    devicePrinter: () =>
      new NetworkTransport('192.168.1.50', 9100, { connect: printer.connect, addressOf: async () => '' }),
    async sleep(ms) {
      waits.push(ms);
      if (waits.length === 7) await printer.turnOn();
    },
  });
  const first = receipt('fiş 41');
  receipt('fiş 42');
  queue.start();
  await allPrinted(queue);

  expect(waits).toEqual([1000, 2000, 5000, 15_000, 60_000, 60_000, 60_000]);
  await soon(() => expect(printer.papers.map(String)).toEqual(['fiş 41', 'fiş 42']));
  expect(queue.getJob(first)).toMatchObject({ status: 'done', attempts: 7, lastError: null });
  await printer.turnOff();
});

test('a kitchen printer that is off holds back its own tickets only, and then gets them in their order', async () => {
  let turnOn = () => {};
  const isOn = new Promise<void>((resolve) => (turnOn = resolve));
  let isOff = true;
  const grill = aPrinter(() => {
    if (isOff) throw new PrintError('no answer', { retriable: true });
  });
  const device = aPrinter();
  const { queue, receipt } = aQueue({
    devicePrinter: () => device.transport,
    stationPrinter: () => grill.transport,
    // The backoff of the grill lasts until `turnOn` is called. Until then `grill` is among the
    // resting printers and `#nextJob` passes over both tickets, while receipts go by under the
    // empty target.
    sleep: () => isOn,
  });
  const ticket = (text: string) =>
    queue.enqueue({ docType: 'kitchen', bytes: Buffer.from(text), printerTarget: 'grill' });
  queue.start();
  ticket('2x Adana');
  receipt('fiş 41');
  ticket('1x Urfa');
  receipt('fiş 42');
  await soon(() => expect(device.paper).toEqual(['fiş 41', 'fiş 42']));
  // Newest first, so the 1 belongs to '2x Adana'. '1x Urfa' has 0 because it was held back without
  // being tried.
  expect(queue.listJobs().map(({ attempts }) => attempts)).toEqual([0, 0, 0, 1]);

  isOff = false;
  turnOn();
  await allPrinted(queue);
  expect(grill.paper).toEqual(['2x Adana', '1x Urfa']);
});

test('a printer that still prints its last paper holds back no other, and gets the next ones in their order', async () => {
  const [busy, free] = await Promise.all([startPracticePrinter(), startPracticePrinter()]);
  busy.printsMs = 300;
  const at =
    (host: string, { connect }: PracticePrinter) =>
    () =>
      new NetworkTransport(host, 9100, { connect, addressOf: async () => '' });
  // The device's printer, the `grill` station and the trial lead to the same busy printer but rest
  // under three different names. Only `bar` leads to the free one.
  const { queue, receipt } = aQueue({
    devicePrinter: at('192.168.1.60', busy),
    stationPrinter: (station) => (station === 'bar' ? at('192.168.1.61', free) : at('192.168.1.60', busy))(),
  });
  const ticket = (text: string, printerTarget: string) =>
    queue.enqueue({ docType: 'kitchen', bytes: Buffer.from(text), printerTarget });
  receipt('fiş 41');
  ticket('2x Adana', 'grill');
  queue.enqueue({
    docType: 'test',
    bytes: Buffer.from('deneme'),
    transportOverride: () => triedOnce(at('192.168.1.60', busy)()),
  });
  receipt('fiş 42');
  const last = ticket('1x Ayran', 'bar');
  queue.start();
  await soon(() => expect(queue.getJob(last)?.status).toBe('done'));
  // Done are 'fiş 41' and '1x Ayran', though the latter was enqueued last. The other three found
  // the printer busy and were put off before being marked as printing, so they are still pending
  // and no attempt was counted.
  expect(queue.queueStatus()).toMatchObject({ done: 2, pending: 3 });

  await allPrinted(queue);
  await soon(() => expect(busy.papers.map(String)).toEqual(['fiş 41', '2x Adana', 'deneme', 'fiş 42']));
  expect([busy.overlaps, free.papers.map(String)]).toEqual([0, ['1x Ayran']]);
  await Promise.all([busy.turnOff(), free.turnOff()]);
});

test('settings that staff try are tried at once, though the saved printer is off', async () => {
  const typed = aPrinter();
  const off = aPrinter(() => {
    throw new PrintError('no answer', { retriable: true });
  });
  const { queue, receipt } = aQueue({
    devicePrinter: () => off.transport,
    // This backoff doesn't end, so the saved printer rests for the whole test and its receipt
    // stays pending. The trial rests under its own id, if at all, and therefore isn't held back.
    sleep: () => new Promise(() => {}),
  });
  queue.start();
  receipt('fiş 41');
  queue.enqueue({
    docType: 'test',
    bytes: Buffer.from('deneme'),
    transportOverride: () => typed.transport,
  });
  await soon(() => expect(typed.paper).toEqual(['deneme']));
  await soon(() => expect(queue.queueStatus()).toMatchObject({ pending: 1, done: 1 }));
});

test("a job is stored with the caller's transaction or not at all, and prints only after it", async () => {
  const { paper, transport } = aPrinter();
  const { queue, receipt } = aQueue({ devicePrinter: () => transport });
  queue.start();
  const changed = vi.fn();
  queue.on('changed', changed);

  expect(() =>
    db.transaction(() => {
      // The rollback takes the row away, but the microtask that `enqueue` has queued still runs.
      // It reads the database afresh and so doesn't find this job.
      receipt('never taken');
      throw new Error('no number left');
    })(),
  ).toThrow();
  db.transaction(() => {
    receipt('taken');
    // The announcement waits in a microtask, which can't run before this synchronous callback and
    // its commit are over.
    expect(changed).not.toHaveBeenCalled();
  })();
  await allPrinted(queue);

  expect(paper).toEqual(['taken']);
  expect(changed).toHaveBeenLastCalledWith({ pending: 0, printing: 0, done: 1, failed: 0 });
});

test('a job caught printing when the program ends prints again at the next start', async () => {
  let finishPaper = () => {};
  const { transport } = aPrinter(() => new Promise((resolve) => (finishPaper = resolve)));
  const before = aQueue({ devicePrinter: () => transport });
  before.queue.start();
  before.receipt('fiş 42');
  await soon(() => expect(before.queue.queueStatus().printing).toBe(1));
  // Stopping doesn't interrupt the paper in hand. It only keeps the queue from taking another job.
  before.queue.stop();
  db.close();
  // The paper comes out after the database was closed, so `#conclude` returns without storing
  // anything and the row still says printing.
  finishPaper();

  db = openLocalDb(join(folder, 'dazazedere.db'));
  const { paper, transport: printer } = aPrinter();
  const { queue } = aQueue({ devicePrinter: () => printer });
  // A new queue leaves the row as it is until `start` sets it back to pending.
  expect(queue.queueStatus().printing).toBe(1);
  queue.start();
  await allPrinted(queue);
  expect(paper).toEqual(['fiş 42']);
});

test('each job finds its printer; one that is set up wrongly fails at once and can be printed again', async () => {
  const [device, grill, unsaved] = [aPrinter(), aPrinter(), aPrinter()];
  // Read through a closure at every attempt, so the assignment further down holds for the reprints
  // without a new queue.
  let devicePrinter: () => PrinterTransport = notConfigured;
  const { queue, receipt } = aQueue({
    devicePrinter: () => devicePrinter(),
    stationPrinter: (target) => (target === 'grill' ? grill.transport : notConfigured()),
  });
  queue.start();
  const failed = receipt('fiş 42');
  queue.enqueue({ docType: 'kitchen', bytes: Buffer.from('2x Adana'), printerTarget: 'grill' });
  const trial = queue.enqueue({
    docType: 'test',
    bytes: Buffer.from('deneme'),
    transportOverride: () => unsaved.transport,
  });
  await allPrinted(queue);

  expect(queue.getJob(failed)).toMatchObject({
    status: 'failed',
    attempts: 1,
    lastError: 'no printer is set up',
  });
  expect([device.paper, grill.paper, unsaved.paper]).toEqual([[], ['2x Adana'], ['deneme']]);

  devicePrinter = () => device.transport;
  // The trial's override was dropped when its job ended, so its reprint goes to the device's
  // printer, behind 'fiş 42', whose row is older. An unknown id has no row and is refused.
  expect([failed, trial, 'unknown'].map((id) => queue.reprint(id))).toEqual([true, true, false]);
  await allPrinted(queue);
  expect(device.paper).toEqual(['fiş 42', 'deneme']);
});

test('the number of printed papers stays right without being counted anew', async () => {
  const earlier = aQueue({ devicePrinter: () => aPrinter().transport });
  earlier.receipt('fiş 41');
  earlier.queue.start();
  await allPrinted(earlier.queue);
  earlier.queue.stop();

  const { queue, receipt } = aQueue({ devicePrinter: () => aPrinter().transport });
  // The first status of this queue counts the rows in the database and finds the paper of the
  // earlier queue. From here on the number is only adjusted: up to 2 when a paper is done, down to
  // 1 by the reprint, and up to 2 again.
  expect(queue.queueStatus().done).toBe(1);
  const id = receipt('fiş 42');
  queue.start();
  await allPrinted(queue);
  expect(queue.queueStatus().done).toBe(2);
  queue.reprint(id);
  expect(queue.queueStatus().done).toBe(1);
  await allPrinted(queue);
  expect(queue.queueStatus().done).toBe(2);
});

// The two cases fail in different places. Refusing 'printing' throws before the paper, and the
// loop in `#printPending` waits and takes the job again. Refusing 'done' throws after it, and
// `#conclude` repeats only the storing, which is why there is no second paper.
test.each([
  { name: 'before a paper', refused: 'printing' },
  { name: 'while it printed', refused: 'done' },
])(
  'a disk that is full $name delays the queue by a minute, and the paper comes once',
  async ({ refused }) => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const { paper, transport } = aPrinter();
    const waits: number[] = [];
    const { queue, receipt } = aQueue({
      devicePrinter: () => transport,
      async sleep(ms) {
        waits.push(ms);
        // Frees the disk during the first wait. Otherwise each retry would be refused again, and
        // this `sleep` would let them follow one another without a pause.
        db.exec('DROP TRIGGER full_disk');
      },
    });
    db.exec(
      `CREATE TRIGGER full_disk BEFORE UPDATE ON print_jobs WHEN NEW.status = '${refused}'
    BEGIN SELECT RAISE(FAIL, 'database or disk is full'); END`,
    );
    receipt('fiş 42');
    queue.start();
    await soon(() => expect(queue.queueStatus()).toMatchObject({ done: 1 }));

    expect(paper).toEqual(['fiş 42']);
    expect(waits).toEqual([60_000]);
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  },
);

test('the list shows the newest jobs without their bytes; only failed ones can be cleared', async () => {
  const { queue, receipt } = aQueue();
  const ids = Array.from({ length: 51 }, (_, index) => receipt(`fiş ${index}`));
  // One job more than the list holds: the oldest, 'fiş 0', drops out. The queue hasn't started, so
  // the others are still pending.
  expect(queue.listJobs().map(({ id }) => id)).toEqual(ids.slice(1).reverse());
  expect(queue.listJobs()[0]).toEqual({
    id: ids[50],
    docType: 'receipt',
    status: 'pending',
    attempts: 0,
    lastError: null,
    orderId: null,
    createdAt: expect.any(String),
    updatedAt: expect.any(String),
  });

  expect(queue.clearFailed()).toBe(0);
  queue.start();
  await allPrinted(queue);
  // No printer is set up, so all jobs failed once the queue started. Clearing reaches the one
  // beyond the list as well.
  expect(queue.clearFailed()).toBe(51);
  expect(queue.listJobs()).toEqual([]);
});
