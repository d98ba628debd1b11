import { rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import type { OrderDto } from '@shared/domain/orders/order';
import { PATIENCE_MS } from '../../practice/patience';
import { type PracticePrinter, startPracticePrinter } from '../../practice/printer';
import { storePracticeSettings } from '../../practice/settings';
import { type Cloud, startCloud } from '../../practice-cloud/cloud';
import { PRACTICE_USER } from '../../practice-cloud/core/accounts';
import { byStaff } from '../../practice-cloud/core/order-book';
import { phoneOrder } from '../../tests/fixtures/phone-order';
import { namesOfPapers } from './papers';
import { brokenPromises, type Facts } from './promises';
import { type Till, TillDied } from './till';
import { papersInHand, readTill } from './till-database';
import { WindowlessTill } from './windowless-till';

export type Ended = { count: number; settledMs: number };
// `counted`: what the evenings count, unless it is orders.
export type Report = { what: string; evenings: Ended[]; counted?: string };

const STAFF = byStaff({ name: 'Ece Aydın' });

// An evening in the practice restaurant that a fault disturbs. It remembers what staff were told, and compares that with
// what the cloud, the till and the printer have.
export class Evening<Kind extends Till = WindowlessTill> {
  readonly cloud: Cloud;
  readonly printer: PracticePrinter;
  readonly till: Kind;
  readonly #confirmed: string[] = [];
  readonly #refused: string[] = [];
  readonly #accepted: string[] = [];
  readonly #interrupted: string[] = [];
  readonly #provisionalNumbers: Facts['provisionalNumbers'] = [];
  #lost: string[] = [];
  #count = 0;
  #settledMs = 0;

  constructor(cloud: Cloud, printer: PracticePrinter, till: Kind) {
    this.cloud = cloud;
    this.printer = printer;
    this.till = till;
  }

  // As staff begin: the program knows them from the last time, or they sign in.
  async open() {
    await this.till.start();
    if (!(await this.till.call('session:get'))) await this.signIn();
    await this.till.call('menu:get');
  }

  signIn() {
    const { username, password } = PRACTICE_USER;
    return this.till.call('session:login', username, password, true);
  }

  async takeOrder(): Promise<void> {
    const note = this.#nextNote();
    const order = phoneOrder(this.cloud.restaurant, note);
    try {
      const outcome = await this.till.call('orders:create', { order, print: { receipt: true } });
      if (outcome.mode === 'error') return void this.#refused.push(note);
      this.#confirmed.push(note);
      const { orderDate, dailyNumber } = outcome.order;
      if (outcome.mode === 'offline') {
        this.#provisionalNumbers.push({ note, number: `${orderDate} ${dailyNumber}` });
      }
    } catch (error) {
      // Staff saw that it failed, unless nothing was left to tell them.
      if (!(error instanceof TillDied)) this.#refused.push(note);
    }
  }

  // It comes from a platform or from the restaurant's own page, and somebody accepts it on a telephone. Answers how it came
  // and how it was accepted.
  acceptOrder(): [OrderDto, OrderDto] {
    const { restaurant, platformOrders, onlineOrders, book } = this.cloud;
    const note = this.#nextNote();
    const order =
      this.#count % 4 === 0
        ? onlineOrders.arrive(restaurant, restaurant.customers[0]!.id)
        : platformOrders.arrive(restaurant);
    this.#accepted.push(note);
    return [order, book.move(restaurant, order, 'ACCEPTED', STAFF, { note })];
  }

  async kill() {
    await this.till.kill();
    this.rememberPapersInHand();
  }

  // They may come out twice.
  rememberPapersInHand() {
    this.#interrupted.push(...namesOfPapers(papersInHand(this.till.dataFolder)));
  }

  // A printer that fails loses what it had taken over. Answers how many papers that were.
  forgiveLostPapers(): number {
    const printed = new Set(namesOfPapers(this.printer.papers));
    this.#lost = namesOfPapers(readTill(this.till.dataFolder).printed).filter((paper) => !printed.has(paper));
    return this.#lost.length;
  }

  // Until nothing waits and every promise holds, without a press and without a restart.
  async settle(): Promise<void> {
    const startedAt = performance.now();
    await this.nothingWaits();
    let broken = await this.#brokenPromises();
    while (broken.length > 0 && performance.now() - startedAt < PATIENCE_MS) {
      await sleep(500);
      broken = await this.#brokenPromises();
    }
    if (broken.length > 0) throw new Error([...broken.slice(0, 20), this.till.output].join('\n'));
    this.#settledMs = Math.max(this.#settledMs, performance.now() - startedAt);
  }

  async nothingWaits(): Promise<void> {
    const giveUp = performance.now() + PATIENCE_MS;
    for (;;) {
      const { pendingCount } = await this.till.call('sync:status');
      const { pending, printing } = await this.till.call('print:queue:status');
      if (pendingCount + pending + printing === 0) return;
      if (performance.now() > giveUp) {
        throw new Error(`${pendingCount} orders and ${pending + printing} papers wait\n${this.till.output}`);
      }
      await sleep(20);
    }
  }

  async finish(): Promise<Ended> {
    await this.settle();
    await this.till.kill();
    await Promise.all([this.cloud.close(), this.printer.turnOff()]);
    rmSync(dirname(this.till.dataFolder), { recursive: true, force: true, maxRetries: 5 });
    return { count: this.#confirmed.length + this.#accepted.length, settledMs: this.#settledMs };
  }

  async #brokenPromises(): Promise<string[]> {
    const { failed } = await this.till.call('sync:status');
    const { orders, jobs, damage } = readTill(this.till.dataFolder);
    const held = new Map(orders.map((order) => [order.id, order]));
    const numbered = orders.flatMap(({ note, number }) => (note && number ? { note, number } : []));
    const inCloud = this.cloud.restaurant.orders.filter(({ note }) => note);
    // A cloud that took an order and refuses it when it comes again leaves it to staff: until then the till keeps its own copy.
    const leftToStaff = new Set(failed.map(({ orderId }) => orderId));
    return brokenPromises({
      confirmed: this.#confirmed,
      refused: this.#refused,
      accepted: this.#accepted,
      inCloud: inCloud.map(({ note }) => note!),
      failed: failed.map(({ orderId }) => held.get(orderId)?.note ?? ''),
      outdated: inCloud
        .filter((order) => !leftToStaff.has(order.id) && versionOf(order) !== versionOf(held.get(order.id)))
        .map(({ note }) => note!),
      provisionalNumbers: [...this.#provisionalNumbers, ...numbered],
      jobs,
      papers: namesOfPapers(this.printer.papers),
      interrupted: this.#interrupted,
      lost: this.#lost,
      damage,
    });
  }

  #nextNote(): string {
    this.#count += 1;
    return `sipariş ${this.#count}`;
  }
}

// The cloud tells its tills no more than the second.
const versionOf = (order?: Pick<OrderDto, 'updatedAt'> & { status: string }) =>
  order && `${order.status} ${order.updatedAt?.slice(0, -5)}`;

// `disk`: where the till's data folder is made.
export async function beginEvening(built: string, disk = tmpdir()): Promise<Evening> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  const till = new WindowlessTill(built, disk, printer.port);
  storePracticeSettings(till.dataFolder, cloud.address);
  return new Evening(cloud, printer, till);
}
