import { EventEmitter } from 'node:events';
import { setTimeout as sleep } from 'node:timers/promises';
import { type LocalDb, storeDurably } from '@service/local-db';
import type { PrintDocType, PrintJob, PrintJobStatus, PrintQueueSummary } from '@shared/device/print-jobs';
import { newId } from '@shared/domain/ids/new-id';
import { PrintError } from './print-error';
import type { PrinterTransport } from './printer-transports';

// After the first failure in a row, the second …; the last one holds from then on.
const BACKOFF_MS = [1000, 2000, 5000, 15_000, 60_000] as const;
const LONGEST_BACKOFF_MS = BACKOFF_MS[4];

const LISTED_JOBS = 50;

// As the screens see a job: without its bytes.
const SELECT_JOB = `
  SELECT id, doc_type AS docType, status, attempts, last_error AS lastError, order_id AS orderId,
    created_at AS createdAt, updated_at AS updatedAt
  FROM print_jobs`;

export type NewPrintJob = {
  docType: PrintDocType;
  bytes: Uint8Array;
  orderId?: string;
  // A kitchen station's printer, as `printerTargetOf` writes it. Without one the device's own printer prints.
  printerTarget?: string;
  // For a test on settings that aren't saved yet. It is forgotten when the job ends.
  transportOverride?: () => PrinterTransport;
};

type WaitingJob = {
  id: string;
  payload: Uint8Array;
  attempts: number;
  lastError: string | null;
  printerTarget: string | null;
};

type Progress = Pick<PrintJob, 'id' | 'status' | 'attempts' | 'lastError'>;

// Made afresh for every attempt, so that a changed setting holds from the next one on.
type Transports = {
  devicePrinter(): PrinterTransport;
  stationPrinter(target: string): PrinterTransport;
};

type Surroundings = Transports & {
  db: LocalDb;
  now(): number;
  sleep?(ms: number): Promise<unknown>;
};

// The only road to paper. A job is stored before it prints, and one that was caught printing when the program died
// prints again: twice is better than never.
export class PrintQueue extends EventEmitter<{ changed: [PrintQueueSummary] }> {
  readonly #db: LocalDb;
  readonly #now: () => number;
  readonly #sleep: (ms: number) => Promise<unknown>;
  readonly #transports: Transports;
  readonly #overrides = new Map<string, () => PrinterTransport>();
  // Printed jobs are kept, hundreds of thousands in time: they are counted once. Null before that.
  #doneCount: number | null = null;
  // Printers that just failed or are still at their last paper, as `printer_target` names them. Each holds back its own
  // papers only. A test on settings that aren't saved yet waits by itself, under its own id.
  readonly #resting = new Set<string>();
  #isStarted = false;
  #isPrinting = false;

  constructor(surroundings: Surroundings) {
    super();
    this.#db = surroundings.db;
    this.#now = surroundings.now;
    this.#sleep = surroundings.sleep ?? sleep;
    this.#transports = surroundings;
    // Every print request of a staff phone listens until its paper is out.
    this.setMaxListeners(0);
  }

  start(): void {
    this.#isStarted = true;
    const { changes } = this.#db
      .prepare("UPDATE print_jobs SET status = 'pending', updated_at = ? WHERE status = 'printing'")
      .run(this.#timestamp());
    if (changes > 0) this.#announce();
    void this.#printPending();
  }

  // The job in hand is finished.
  stop(): void {
    this.#isStarted = false;
  }

  // May be called inside a transaction of the caller's: the job is then stored, or not, together with what else is in it.
  enqueue({ docType, bytes, orderId, printerTarget, transportOverride }: NewPrintJob): string {
    const id = newId();
    const now = this.#timestamp();
    this.#db
      .prepare(
        `INSERT INTO print_jobs (id, doc_type, payload, order_id, printer_target, created_at, updated_at)
        VALUES (?, ?, ?, ?, ?, ?, ?)`,
      )
      .run(id, docType, bytes, orderId ?? null, printerTarget ?? null, now, now);
    if (transportOverride) this.#overrides.set(id, transportOverride);
    // A transaction never outlasts the turn it began in, so by then it is over.
    queueMicrotask(() => {
      if (!this.#db.open) return;
      this.#announce();
      void this.#printPending();
    });
    return id;
  }

  // Keeps its place in the order of printing, and its bytes.
  reprint(id: string): boolean {
    const status = this.getJob(id)?.status;
    if (status !== 'failed' && status !== 'done') return false;
    this.#record({ id, status: 'pending', attempts: 0, lastError: null });
    if (status === 'done') this.#countDone(-1);
    this.#announce();
    void this.#printPending();
    return true;
  }

  clearFailed(): number {
    const { changes } = this.#db.prepare("DELETE FROM print_jobs WHERE status = 'failed'").run();
    if (changes > 0) this.#announce();
    return changes;
  }

  queueStatus(): PrintQueueSummary {
    this.#doneCount ??= this.#db
      .prepare<[], number>("SELECT count(*) FROM print_jobs WHERE status = 'done'")
      .pluck()
      .get()!;
    const unprinted = this.#db
      .prepare<[], [PrintJobStatus, number]>(
        `SELECT status, count(*) FROM print_jobs WHERE status IN ('pending', 'printing', 'failed') GROUP BY status`,
      )
      .raw()
      .all();
    const { pending = 0, printing = 0, failed = 0 } = Object.fromEntries(unprinted);
    return { pending, printing, done: this.#doneCount, failed };
  }

  #countDone(change: 1 | -1): void {
    if (this.#doneCount !== null) this.#doneCount += change;
  }

  // The newest first. Ids are made in the order of time, and unlike the times themselves they have an index of their own.
  listJobs(): PrintJob[] {
    return this.#db.prepare<[number], PrintJob>(`${SELECT_JOB} ORDER BY id DESC LIMIT ?`).all(LISTED_JOBS);
  }

  getJob(id: string): PrintJob | null {
    return this.#db.prepare<[string], PrintJob>(`${SELECT_JOB} WHERE id = ?`).get(id) ?? null;
  }

  async #printPending(): Promise<void> {
    if (this.#isPrinting) return;
    this.#isPrinting = true;
    try {
      for (let job = this.#nextJob(); job; job = this.#nextJob()) await this.#attempt(job);
    } catch (error) {
      console.error('[print-queue] processing loop crashed:', error);
      // The database failed, on a full disk for instance. At once it would only fail again.
      await this.#sleep(LONGEST_BACKOFF_MS);
      this.#isPrinting = false;
      return this.#printPending();
    }
    this.#isPrinting = false;
  }

  #nextJob(): WaitingJob | undefined {
    if (!this.#isStarted || !this.#db.open) return undefined;
    return this.#db
      .prepare<[string, string], WaitingJob>(
        `SELECT id, payload, attempts, last_error AS lastError, printer_target AS printerTarget
        FROM print_jobs
        WHERE status = 'pending' AND
          iif(id IN (SELECT value FROM json_each(?)), id, ifnull(printer_target, ''))
          NOT IN (SELECT value FROM json_each(?))
        ORDER BY created_at, id LIMIT 1`,
      )
      .get(JSON.stringify([...this.#overrides.keys()]), JSON.stringify([...this.#resting]));
  }

  async #attempt(job: WaitingJob): Promise<void> {
    const { id, attempts, lastError } = job;
    const name = this.#overrides.has(id) ? id : (job.printerTarget ?? '');
    const printer = this.#printerOf(job);
    if (printer.untilFree) return void this.#rest(name, printer.untilFree);

    this.#record({ id, status: 'printing', attempts, lastError });
    this.#announce();
    const error = await printer.print(job.payload).then(() => null, asPrintError);
    if (!error) return this.#conclude({ id, status: 'done', attempts, lastError: null });

    const failure = { id, attempts: attempts + 1, lastError: error.message };
    await this.#conclude({ ...failure, status: error.retriable ? 'pending' : 'failed' });
    if (error.retriable) void this.#rest(name, this.#sleep(BACKOFF_MS[attempts] ?? LONGEST_BACKOFF_MS));
  }

  async #rest(printer: string, end: Promise<unknown>): Promise<void> {
    this.#resting.add(printer);
    await end;
    this.#resting.delete(printer);
    void this.#printPending();
  }

  #printerOf({ id, printerTarget }: WaitingJob): Omit<PrinterTransport, 'kind'> {
    try {
      const override = this.#overrides.get(id);
      if (override) return override();
      return printerTarget
        ? this.#transports.stationPrinter(printerTarget)
        : this.#transports.devicePrinter();
    } catch (error) {
      // One that is set up wrongly refuses the paper.
      return { print: () => Promise.reject(error) };
    }
  }

  // What became of a paper outlasts a power cut, which would print it again, and is kept in mind while the disk is full.
  async #conclude(progress: Progress): Promise<void> {
    if (progress.status !== 'pending') this.#overrides.delete(progress.id);
    for (;;) {
      // Quitting closes the database at once. The job is found printing at the next start.
      if (!this.#db.open) return;
      try {
        storeDurably(this.#db, () => this.#record(progress));
        break;
      } catch (error) {
        console.error(`[print-queue] could not store that ${progress.id} is ${progress.status}`, error);
        await this.#sleep(LONGEST_BACKOFF_MS);
      }
    }
    if (progress.status === 'done') this.#countDone(1);
    this.#announce();
  }

  #record(progress: Progress): void {
    this.#db
      .prepare(
        `UPDATE print_jobs
        SET status = @status, attempts = @attempts, last_error = @lastError, updated_at = @now WHERE id = @id`,
      )
      .run({ ...progress, now: this.#timestamp() });
  }

  #announce(): void {
    this.emit('changed', this.queueStatus());
  }

  #timestamp(): string {
    return new Date(this.#now()).toISOString();
  }
}

function asPrintError(error: unknown): PrintError {
  if (error instanceof PrintError) return error;
  return new PrintError(error instanceof Error ? error.message : String(error));
}
