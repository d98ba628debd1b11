import { tmpdir } from 'node:os';
import { setTimeout as sleep } from 'node:timers/promises';
import { NETWORK_ERROR_KEY, SERVER_ERROR_KEY } from '@core/error-key';
import { directDraft } from '@core/menu/product-picker';
import { splitSelectionTotals } from '@core/orders/split-bill';
import { findTable, tablesOn } from '@core/tables/board-tables';
import { closingPrice } from '@core/tables/closing-price';
import type { TableNews, TableService } from '@screens/tables/service/table-service';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { dominantTenderMethod } from '@shared/records/tables/table-bills';
import type { PracticePrinter } from '../../../practice/printer';
import { storePracticeSettings } from '../../../practice/settings';
import type { Cloud } from '../../../practice-cloud/cloud';
import { PRACTICE_USER } from '../../../practice-cloud/core/accounts';
import type { Random } from '../../../practice-cloud/data/random';
import { dishNamed } from '../../../practice-cloud/menu/menu';
import { TillDied } from '../till';
import { papersInHand } from '../till-database';
import { WindowlessTill } from '../windowless-till';
import type { Deed, Outcome } from './deeds';
import { openTablesPage, type TablesPage } from './tables-page';

const TABLES = ['B-1', 'B-2', 'B-3', 'B-4'];
const PRESSES = 4;
const MANY_LINES = 20;
// Where the screens write down which rounds still have no paper.
const DUE_PAPERS = 'dazazedere.tableDuePapers';
// Whoever is told one of these doesn't know whether it was done.
const UNSURE: readonly string[] = [NETWORK_ERROR_KEY, SERVER_ERROR_KEY];

// As far as the order itself tells it.
export const closingOf = ({ dailyNumber }: OrderDto, method: PaymentMethod | null) =>
  `#${dailyNumber} paid, mostly by ${method}`;

// A press may also be told what became of the bill before, whose answer was lost.
const newsOf = (word: string, dailyNumber: number) => `${word} #${dailyNumber}`;

// Somebody who serves tables at a till of their own, writes down what they did, and presses again where nobody answered.
export class TableStaff {
  readonly till: WindowlessTill;
  // Each with the word that tells it as done.
  readonly deeds: (Deed & { word: string })[] = [];
  // Papers that the till had in hand, and lines that were on their way: they may come out twice.
  readonly inHandWhenKilled: Uint8Array[] = [];
  readonly sentWhenKilled: string[] = [];
  // How many of each line were ordered, by its note: fewer and more where nobody knows.
  readonly ordered = new Map<string, [min: number, max: number]>();
  readonly #name: string;
  readonly #cloud: Cloud;
  readonly #random: Random;
  // What the browser keeps.
  readonly #stored = new Map<string, string>();
  #page: TablesPage | null = null;
  #killed = Promise.resolve();
  #told: string[] = [];
  #count = 0;
  // At the other tills.
  colleagues: readonly TableStaff[] = [];
  // Called at each word that staff are told.
  onTold = (_word: string): unknown => undefined;

  constructor(name: string, built: string, cloud: Cloud, printer: PracticePrinter, random: Random) {
    this.#name = name;
    this.#cloud = cloud;
    this.#random = random;
    this.till = new WindowlessTill(built, tmpdir(), printer.port);
    storePracticeSettings(this.till.dataFolder, cloud.address);
  }

  get isOpen() {
    return this.#page !== null;
  }

  async open() {
    const { till } = this;
    const killed = this.#killed;
    await killed;
    await till.start();
    const { username, password } = PRACTICE_USER;
    while (!(await till.call('session:get'))) await till.call('session:login', username, password, true);
    if (killed !== this.#killed) throw new TillDied();
    const page = openTablesPage({
      ask: (channel, ...args) => till.call(channel, ...(args as [])),
      stored: this.#stored,
      settings: this.#cloud.restaurant.settings,
      tell: (word, dailyNumber) => {
        this.#told.push(dailyNumber === undefined ? word : newsOf(word, dailyNumber));
        this.onTold(word);
      },
    });
    till.onPush = page.hear;
    this.#page = page;
  }

  // With its page, which hears nothing any more.
  async kill() {
    for (const { sent } of this.#page?.state().drafts.values() ?? []) {
      this.sentWhenKilled.push(...(sent?.lines.map(({ note }) => note) ?? []));
    }
    const due = this.#stored.get(DUE_PAPERS) ?? '';
    const lines = this.#cloud.restaurant.orders.flatMap(({ items }) => items);
    this.sentWhenKilled.push(...lines.flatMap(({ id, note }) => (note && due.includes(id) ? note : [])));
    this.#page?.close();
    this.#page = null;
    this.#killed = this.till.kill();
    await this.#killed;
    this.inHandWhenKilled.push(...papersInHand(this.till.dataFolder));
  }

  // One visit to a table.
  async serve(): Promise<void> {
    const random = this.#random;
    await this.#sitDown(random.pick(TABLES));
    const { entry } = this.#state();
    if (!entry) return;
    // The cloud is asked by table: what is still on its way for the guests before would reach the new ones.
    if (entry.kind === 'open' && this.colleagues.some((other) => other.#serves(entry.tableId))) return;
    if (entry.kind === 'open' || random.chance(45)) return this.#takeRound();
    const bill = await this.#press((service) => service.loadBill());
    if (!bill) return;
    await random.pick([
      () => this.#changeLine(bill),
      () => this.#price(bill),
      () => this.#move(bill),
      () => this.#merge(bill),
      () => this.#split(bill),
      () => this.#close(bill),
      () => this.#close(bill),
      () => this.#void(bill),
    ])();
  }

  // What they find unsent at the end of the evening. Answers what still waits.
  async sendTheRest(): Promise<string[]> {
    for (const tableId of this.#state().drafts.keys()) {
      const table = this.#cloud.restaurant.tables.find(({ id }) => id === tableId)!;
      await this.#sitDown(table.name);
      await this.#press((service) => service.confirmEntry());
    }
    const { pending, printing } = await this.till.call('print:queue:status');
    const waiting = { 'unsent rounds': this.#state().drafts.size, papers: pending + printing };
    return Object.entries(waiting).flatMap(([what, count]) => (count > 0 ? `${count} ${what} wait` : []));
  }

  // What the board says that each open table costs.
  async board(): Promise<string[]> {
    const board = await this.#press((service) => service.loadBoard());
    return tablesOn(board).flatMap(({ name, openOrder }) =>
      openOrder ? `${name} ${openOrder.grandTotalKurus}` : [],
    );
  }

  // Shows a bill there, stands there or waits for an answer.
  #serves(tableId: string): boolean {
    if (!this.#page) return false;
    const { board, entry, drafts } = this.#page.state();
    const bill = findTable(board, tableId)?.openOrder;
    return Boolean(bill || entry?.tableId === tableId || drafts.get(tableId)?.sent);
  }

  #next() {
    this.#count += 1;
    return this.#count;
  }

  #state() {
    if (!this.#page) throw new TillDied();
    return this.#page.state();
  }

  // Rejects when the till dies: its page answers nobody then.
  #press<Answer>(act: (service: TableService) => Promise<Answer>): Promise<Answer> {
    const page = this.#page;
    if (!page) throw new TillDied();
    return Promise.race([page.press(act), this.till.died()]);
  }

  async #sitDown(tableName: string) {
    await this.#press((service) => service.loadBoard());
    const table = this.#cloud.restaurant.tables.find(({ name }) => name === tableName)!;
    this.#page?.press((service) => service.selectTable(table.id, ''));
  }

  async #takeRound() {
    const random = this.#random;
    // While nothing can be sent, nobody goes on typing until the round is too long for the cloud.
    const isFull = this.#state().cart.length > MANY_LINES;
    for (let lines = isFull ? 0 : random.between(1, 3); lines > 0; lines -= 1) {
      const dish = dishNamed(this.#cloud.restaurant, random.pick(['Lahmacun', 'Ayran']));
      const note = `#${this.#name}${this.#next()}`;
      const qty = random.between(1, 3);
      const draft = { ...directDraft(dish), note };
      this.#page?.press((service) => service.changeCart({ type: 'add', draft, qty }));
      // Sooner or later they are sent.
      this.ordered.set(note, [qty, qty]);
    }
    const sent = this.#press((service) => service.confirmEntry());
    // An impatient finger, and staff who go on to the next table.
    if (random.chance(20)) void this.#press((service) => service.confirmEntry()).catch(() => {});
    if (random.chance(30)) this.#page?.press((service) => service.leaveSheet());
    if (random.chance(70)) await sent;
    else sent.catch(() => {});
  }

  // Presses until it is done, refused, or another till was faster.
  async #until(
    { dailyNumber }: OrderDto,
    name: string,
    news: TableNews,
    act: (service: TableService) => Promise<unknown>,
    prepare = (_service: TableService) => {},
  ) {
    const word = newsOf(news, dailyNumber);
    // Otherwise that word may be about an earlier press, whose answer was lost.
    const isClear = !this.deeds.some((deed) => deed.word === word && deed.outcome === 'unsure');
    const deed = { name, word, outcome: 'refused' as Outcome };
    this.deeds.push(deed);
    for (let press = 1; press <= PRESSES; press += 1) {
      this.#told = [];
      const wasUnsure = deed.outcome === 'unsure';
      deed.outcome = 'unsure';
      this.#page?.press(prepare);
      await this.#press(act);
      if (this.#told.includes(word)) {
        if (isClear) deed.outcome = 'done';
        return;
      }
      const isRefused = this.#told.length > 0 && !this.#told.some((word) => UNSURE.includes(word));
      if (isRefused && !wasUnsure) deed.outcome = 'refused';
      if (isRefused || !this.#state().table) return;
      await sleep(50);
    }
  }

  #otherTable({ tableId }: OrderDto) {
    const { tables } = this.#cloud.restaurant;
    return this.#random.pick(tables.filter(({ id, name }) => id !== tableId && TABLES.includes(name)));
  }

  #move(bill: OrderDto) {
    const target = this.#otherTable(bill);
    return this.#until(bill, `#${bill.dailyNumber} to ${target.name}`, 'moved', (service) =>
      service.moveTo(target.id),
    );
  }

  #merge(bill: OrderDto) {
    const targetId = this.#otherTable(bill).id;
    return this.#until(
      bill,
      `#${bill.dailyNumber} merged`,
      'merged',
      (service) => service.merge(),
      (service) => {
        service.beginMerge();
        service.changeDialog('merge', { targetId });
      },
    );
  }

  async #split(bill: OrderDto) {
    const line = this.#ownLine(bill);
    if (!line || bill.items.length < 2) return;
    const target = this.#otherTable(bill);
    const selection = new Map([[line.id, this.#random.between(1, line.qty)]]);
    const { units } = splitSelectionTotals(bill.items, selection);
    await this.#until(
      bill,
      `${units} ${line.productName} from #${bill.dailyNumber} to ${target.name}`,
      'splitDone',
      (service) => service.splitTo(target.id),
      (service) => {
        service.beginSplit();
        service.changeDialog('split', { selection });
      },
    );
  }

  // Another till may not know yet that its own are on the bill.
  #ownLine = ({ items }: OrderDto) =>
    this.#random.pick(items.filter(({ note }) => note && this.ordered.has(note)));

  // One more or one less of a line, until the bill shows it.
  async #changeLine(bill: OrderDto) {
    const line = this.#ownLine(bill);
    if (!line) return;
    const delta = this.#random.pick([1, -1] as const);
    const [min, max] = this.ordered.get(line.note!)!;
    this.ordered.set(line.note!, [Math.min(min, min + delta), Math.max(max, max + delta)]);
    const isShown = () => {
      const { bill: shown } = this.#state();
      const now = shown?.items.find(({ id }) => id === line.id);
      return shown?.id === bill.id && (now?.qty ?? 0) === line.qty + delta;
    };
    for (let press = 1; press <= PRESSES && !isShown(); press += 1) {
      this.#told = [];
      await this.#press((service) => service.adjustLine(line.id, { delta }));
      if (this.#told.some((word) => !UNSURE.includes(word))) return;
    }
    if (isShown()) this.ordered.set(line.note!, [min + delta, max + delta]);
  }

  async #price(bill: OrderDto) {
    const amountKurus = this.#random.between(1, 9999);
    await this.#until(
      bill,
      `#${bill.dailyNumber} discount ${amountKurus}`,
      'priceApplied',
      (service) => service.applyPrice(),
      (service) => {
        service.beginPrice();
        service.changeDialog('price', { mode: 'discount', amountKurus });
      },
    );
  }

  // In cash, by card, or half and half.
  async #close(bill: OrderDto) {
    await this.#press((service) => service.beginClose());
    const { dialog, bill: shown } = this.#state();
    if (dialog?.kind !== 'close' || shown?.id !== bill.id) return;
    const { dueKurus } = closingPrice(shown, dialog);
    const cashKurus = this.#random.pick([0, dueKurus, Math.floor(dueKurus / 2)]);
    const tender = (method: PaymentMethod, amountKurus: number) => ({
      method,
      amountKurus,
      mealCardBrand: null,
      label: null,
    });
    const parts = [tender('CASH', cashKurus), tender('CARD_IN_STORE', dueKurus - cashKurus)].filter(
      ({ amountKurus }) => amountKurus > 0,
    );
    if (parts.length === 0) return;
    await this.#until(
      bill,
      closingOf(bill, dominantTenderMethod(parts)),
      'closed',
      (service) => service.confirmClose(),
      (service) => service.changeDialog('close', { parts }),
    );
  }

  async #void(bill: OrderDto) {
    const reason = `${this.#name}${this.#next()}`;
    await this.#until(
      bill,
      `#${bill.dailyNumber} void`,
      'voided',
      (service) => service.confirmVoid(),
      (service) => {
        service.beginVoid();
        service.changeDialog('void', { reason });
      },
    );
  }
}
