/*
 * Runs a till's order service on a database file in a temporary folder, against a loopback cloud
 * whose answers are replaced path by path. Orders come in by create, by push or by a refresh, and
 * the tests then compare the local list, the outbox and the print queue. The map of taken orders
 * plays the cloud's memory, so what the cloud holds can be changed behind the till's back. A
 * restart is played by closing the database and opening a new till on the same folder. Setup and
 * teardown around each test keep these shared variables from leaking into the next one.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate } from 'node:timers/promises';
import { type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import type { CreateOrderInput } from '@shared/domain/orders/create-order';
import type { OrderDto } from '@shared/domain/orders/order';
import Database from 'better-sqlite3';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import { typedOrder } from '../../../tests/fixtures/typed-order';
import { openTill } from './till.fake';

/**
 * Asks for the receipt only; the kitchen tickets come without being asked for.
 */
const RECEIPT = { receipt: true };

let cloud: LoopbackCloud;
let folder: string;
/**
 * Tests that play a restart put a new till in here, so helpers must read this variable at call
 * time and not keep a till of their own.
 */
let till: ReturnType<typeof openTill>;
// What the cloud holds: an id that it knows gets the order that was made first.
const taken = new Map<string, OrderDto>();

const takeOrder = (body: unknown) => {
  const { clientGeneratedId: id, channel } = body as CreateOrderInput;
  // Numbers start at 100, so the cloud's (100, 101) can't be mistaken for the provisional ones the
  // till gives itself, such as 42. A repeated id gets its first order back, number included, which
  // is what makes sending twice harmless.
  const order = taken.get(id) ?? anOrder({ id, channel, status: 'NEW', dailyNumber: 100 + taken.size });
  taken.set(id, order);
  return order;
};

beforeEach(async () => {
  taken.clear();
  cloud = await openLoopbackCloud({
    '/orders': ({ body }) => ({ status: 201, body: takeOrder(body) }),
    '/orders?date=2026-12-22': () => ({ status: 200, body: [...taken.values()] }),
  });
  folder = mkdtempSync(join(tmpdir(), 'pos-orders-'));
  till = openTill(folder, cloud.url);
  till.storeMenu();
  till.storeStations();
});
afterEach(() => {
  cloud.close();
  // The database is closed before its folder goes, since some systems refuse to delete an open
  // file. Tests that closed it themselves get here too, so a second close has to be harmless.
  till.db.close();
  rmSync(folder, { recursive: true });
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const create = (changes?: object) => till.orders.create(typedOrder(changes), RECEIPT);
const printed = () => till.paper().map(({ docType, orderId }) => [docType, orderId]);
/**
 * An answer that says the cloud is unavailable. The string 'cut', used elsewhere, stands for a
 * request that gets no answer at all, so the till can't know whether the order arrived.
 */
const cutOff = () => ({ status: 503 });

describe('an order taken on this till', () => {
  test('gets its number from the cloud, its receipt and a ticket for each kitchen station', async () => {
    const outcome = await create();

    const [order] = [...taken.values()];
    expect(outcome).toEqual({ mode: 'online', order });
    expect(till.orders.listToday()).toEqual([{ order, syncState: 'synced', provisional: false }]);
    // The receipt comes first, then the tickets of two stations. Other tests rely on this order
    // when they read the first paper as the receipt, and on the total of three papers for one
    // order.
    expect(printed()).toEqual([
      ['receipt', order!.id],
      ['kitchen', order!.id],
      ['kitchen', order!.id],
    ]);
    expect(till.outbox.status()).toMatchObject({ pendingCount: 0 });
  });

  // A 404 with a plain text body comes from a gateway and not from the order service, so it must
  // count as out of reach. Taken as a refusal, it would lose the order.
  test.each([
    { name: 'is out of reach', answer: cutOff() },
    { name: 'restarts behind its gateway', answer: { status: 404, body: '404 page not found' } },
  ])('is stored and printed while the cloud $name, and reaches it once', async ({ answer }) => {
    // A known order with number 41 makes the provisional numbers go on with 42 and 43. On an empty
    // till they start at 1.
    till.localOrders.upsertSynced(anOrder({ dailyNumber: 41 }));
    cloud.answers['/orders'] = () => answer;

    const first = await create();
    // A walk-in pickup is ACCEPTED from the start, also offline, while the order before it stays
    // NEW.
    const second = await create({ channel: 'WALK_IN', fulfilmentType: 'PICKUP' });

    expect(first).toMatchObject({
      mode: 'offline',
      order: {
        dailyNumber: 42,
        status: 'NEW',
        grandTotalKurus: 70_000,
        customerPhone: '+905320000000',
        addressDoor: '7',
      },
    });
    // The second doesn't overtake the first, so the cloud was asked once only.
    expect(second).toMatchObject({ mode: 'offline', order: { dailyNumber: 43, status: 'ACCEPTED' } });
    expect(cloud.requests).toHaveLength(1);
    // The mark for a provisional number belongs on the customer's receipt only; the kitchen ticket
    // must not carry it.
    const [receipt, ticket] = till.paper();
    expect(receipt!.lines[0]).toContain('CEVRIMDISI - GECICI NO');
    expect(receipt!.lines.join('\n')).toContain('PAKET NO 42');
    expect(ticket!.lines.join('\n')).not.toContain('CEVRIMDISI');

    cloud.answers['/orders'] = ({ body }) => ({ status: 201, body: takeOrder(body) });
    // The second flush has nothing left to send. If it sent an order again, the list of requests
    // below would be too long.
    await till.outbox.flushNow();
    await till.outbox.flushNow();

    // The cloud numbers orders as they arrive, so 100 and 101 in this sequence show that the
    // outbox sends the oldest first.
    expect([...taken.values()].map(({ dailyNumber }) => dailyNumber)).toEqual([100, 101]);
    // The first request of all was the failed one, hence the slice. The time of taking travels
    // along in placedAt, so a late delivery doesn't change when the order was placed. Matching
    // arrays must be equally long, which also proves that exactly two more requests were made.
    expect(cloud.requests.slice(1).map(({ body }) => body)).toMatchObject([
      { placedAt: '2026-12-22T17:00:00.000Z' },
      { channel: 'WALK_IN' },
    ]);
    // Two orders with three papers each; reaching the cloud later prints nothing new.
    expect(till.paper()).toHaveLength(6);

    const { order } = first as { order: OrderDto };
    // The order is still found by the id it got offline, because the cloud keeps that id. Only the
    // number changed, from 42 to 100, and the reprint shows the new one without the mark.
    await till.orders.printDocs(order.id, ['receipt']);
    const reprint = till.paper().at(-1)!.lines.join('\n');
    expect(reprint).toContain('PAKET NO 100');
    expect(reprint).not.toContain('CEVRIMDISI');
  });

  test('has its customer on its papers also when only the order screen knows them', async () => {
    cloud.answers['/orders'] = cutOff;
    // The item ids of the fixture are borrowed as well-formed ids for a customer and an address.
    const [customerId, addressId] = anOrder().items.map(({ id }) => id);
    const address = { id: addressId, label: null, fullText: 'Moda Cad. 5', district: null, directions: null };
    const shown = { id: customerId, name: 'Ece Kaya', phone: '+905331112233', addresses: [address] };
    // The order names its customer by id only, and the cloud is cut off, so the third argument of
    // create is the sole source of name, phone and address.
    const typed = { ...typedOrder(), customer: undefined, customerId, addressId };
    await till.orders.create(typed, RECEIPT, shown);
    const receipt = till.paper()[0]!.lines.join('\n');
    for (const word of ['Ece Kaya', '+905331112233', 'Moda Cad. 5']) expect(receipt).toContain(word);
  });

  test('whose answer was lost is made once, however often it is sent', async () => {
    // The cloud keeps the order but its answer never arrives, so the till has to treat it as
    // offline although it was taken.
    cloud.answers['/orders'] = ({ body }) => {
      takeOrder(body);
      return 'cut';
    };
    expect(await create()).toMatchObject({ mode: 'offline' });
    // Its push comes while the order still waits in the outbox, and changes nothing.
    const [order] = [...taken.values()];
    expect(till.orders.applyServerOrder(order!)).toMatchObject({ applied: false });

    cloud.answers['/orders'] = ({ body }) => ({ status: 201, body: takeOrder(body) });
    await till.outbox.flushNow();

    // The outbox sends the same clientGeneratedId again, and the cloud answers with the order it
    // already has. A new id for each attempt would make two orders here.
    expect(taken.size).toBe(1);
    expect(till.orders.listToday()).toEqual([{ order, syncState: 'synced', provisional: false }]);
    expect(printed().filter(([docType]) => docType === 'receipt')).toHaveLength(1);
  });

  test('whose push was faster than its answer counts as taken by the cloud', async () => {
    cloud.answers['/orders'] = ({ body }) => {
      // The push is applied inside the handler, so the order is already stored as synced when the
      // request breaks. The till has to look at its own store before it decides that the order is
      // offline.
      till.orders.applyServerOrder(takeOrder(body));
      return 'cut';
    };

    expect(await create()).toEqual({ mode: 'online', order: [...taken.values()][0] });

    // A row left in the outbox would send an order that the cloud is known to have.
    expect(till.outbox.status().pendingCount).toBe(0);
    expect(till.paper()[0]!.lines.join('\n')).not.toContain('CEVRIMDISI');
    expect(printed()).toHaveLength(3);
  });

  test('that the cloud refuses is neither stored nor printed', async () => {
    const issues = [{ path: 'items', message: 'gone' }];
    // A 422 with an error key is a final answer. Queuing the order would only have it refused
    // again, so the key and the issues go back to the caller.
    cloud.answers['/orders'] = () => ({ status: 422, body: { message: 'orders.invalid_item', issues } });

    expect(await create()).toEqual({ mode: 'error', errorKey: 'orders.invalid_item', issues });

    expect([till.orders.listToday(), till.paper(), till.outbox.status().pendingCount]).toEqual([[], [], 0]);
  });

  test('that the cloud took is no failure on a full disk, and is kept and printed when there is room', async () => {
    // Only the timeouts are faked, so the requests to the loopback cloud still run in real time
    // while the retry waits for the fake clock.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    vi.spyOn(console, 'error').mockReturnValue();
    // RAISE(ROLLBACK) ends the whole transaction and not just the one insert. The trigger is TEMP,
    // so it belongs to this connection and never reaches the file.
    till.db.exec(
      `CREATE TEMP TRIGGER disk_full BEFORE INSERT ON orders_local BEGIN SELECT RAISE(ROLLBACK, 'disk full'); END`,
    );

    // The cloud has the order, so the till must report success although it could not store it. An
    // error here would invite staff to type the order in a second time.
    expect(await create()).toMatchObject({ mode: 'online' });
    expect(printed()).toEqual([]);

    till.db.exec('DROP TRIGGER disk_full');
    // The retry stores and prints within the timer's own call, so the result can be read right
    // after the clock moves, without waiting.
    vi.advanceTimersByTime(10_000);
    expect(till.orders.listToday()).toHaveLength(1);
    expect(printed()).toHaveLength(3);
  });

  test('is on disk together with its outbox row and its paper, or not at all', async () => {
    // Signed out, the till goes straight to its outbox, which is why one row is pending at the
    // end.
    till.state.user = null;
    // A second connection sees committed data only, so it shows what would be left if the power
    // failed at that moment.
    const reader = new Database(join(folder, 'till.db'), { readonly: true });
    const onDisk = () =>
      reader
        .prepare(
          `SELECT (SELECT count(*) FROM orders_local), (SELECT count(*) FROM outbox),
            (SELECT count(*) FROM print_jobs WHERE doc_type = 'receipt')`,
        )
        .raw()
        .get();
    const seen: unknown[] = [];
    const { readPrinter } = till.state;
    // The printer settings are read while the receipt is being made, which puts this look at the
    // disk in the middle of saving. The counts must still be zero for orders, outbox and receipts
    // alike; a commit between the steps would show up as something like 1,1,0.
    till.state.readPrinter = () => {
      seen.push(onDisk());
      return readPrinter();
    };

    await create();
    reader.close();

    // Without this, the next check would be worth nothing if the settings were never read.
    expect(seen).not.toHaveLength(0);
    expect(new Set(seen.map(String))).toEqual(new Set(['0,0,0']));
    expect(till.outbox.status().pendingCount).toBe(1);
    expect(printed()).toHaveLength(3);
  });

  test('is kept without paper when its receipt can not be made', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    till.state.user = null;
    // Making the receipt fails inside the saving of the order. That error must not undo the order
    // itself: a missing paper can be printed again, a lost order can't.
    till.state.readPrinter = () => {
      throw new Error('no settings');
    };

    expect(await create()).toMatchObject({ mode: 'offline', order: { dailyNumber: 1 } });
    expect([till.orders.listToday().length, till.paper()]).toEqual([1, []]);
  });

  test('keeps other restaurants out until it is stored', async () => {
    till.tenant.enter('kadıköy');
    const mayEnter: boolean[] = [];
    cloud.answers['/orders'] = ({ body }) => {
      // Asked while the request is under way. Until the answer is stored the till must stay with
      // its restaurant, or the order would be saved under another one.
      mayEnter.push(till.tenant.canEnter('beşiktaş'));
      return { status: 201, body: takeOrder(body) };
    };

    await create();

    expect([...mayEnter, till.tenant.canEnter('beşiktaş')]).toEqual([false, true]);
  });

  test('stops quietly when the program ends while the cloud is asked', async () => {
    const log = vi.spyOn(console, 'error');
    cloud.answers['/orders'] = ({ body }) => {
      // The answer arrives when the database is already closed. The order is the cloud's by then,
      // so the result is still online, and the failed local write must not be logged as an error.
      till.db.close();
      return { status: 201, body: takeOrder(body) };
    };
    expect(await create()).toMatchObject({ mode: 'online' });
    expect(log).not.toHaveBeenCalled();
  });
});

describe('an order that was on its way to the cloud when the program died', () => {
  const pathOf = ({ id }: { id: string }) => `/orders/${id}`;

  // The cloud hears of the order, or never does; the next start finds what was left.
  async function dieWhileSending({ arrives }: { arrives: boolean }): Promise<OrderDto> {
    // Set by the handler, so it is known only after create has sent its request.
    let order: OrderDto | undefined;
    cloud.answers['/orders'] = ({ body }) => {
      order = takeOrder(body);
      // The handler has to run takeOrder to learn the id; clearing the map afterwards makes the
      // cloud forget that it ever saw the order.
      if (!arrives) taken.clear();
      till.db.close();
      return 'cut';
    };
    await create();
    cloud.answers['/orders'] = ({ body }) => ({ status: 201, body: takeOrder(body) });
    till = openTill(folder, cloud.url);
    // The start alone shows and prints nothing. What the till noted on disk before sending is
    // taken up later, by finishInterrupted or a refresh.
    expect([till.orders.listToday(), till.paper()]).toEqual([[], []]);
    return order!;
  }

  test('is printed once when the cloud has it, unless it has ended since', async () => {
    const made = await dieWhileSending({ arrives: true });
    cloud.answers[pathOf(made)] = () => ({ status: 200, body: made });
    // Both run at once because either could finish the order; together they may print it once
    // only. The refresh after them must not print it again.
    await Promise.all([till.orders.finishInterrupted(), till.orders.refreshToday()]);
    await till.orders.refreshToday();

    expect(till.orders.listToday()).toEqual([{ order: made, syncState: 'synced', provisional: false }]);
    expect(printed()).toHaveLength(3);
    expect(till.paper()[0]!.lines.join('\n')).toContain(`PAKET NO ${made.dailyNumber}`);

    taken.clear();
    // Clears the first round from the till, so the counts below belong to the second order alone.
    till.db.exec('DELETE FROM print_jobs; DELETE FROM orders_local');
    // The order was cancelled while the till was off. It is stored so that the list is right, but
    // paper would make the kitchen cook it.
    const ended = { ...(await dieWhileSending({ arrives: true })), status: 'CANCELLED' };
    cloud.answers[pathOf(ended as OrderDto)] = () => ({ status: 200, body: ended });
    await till.orders.finishInterrupted();
    expect([till.orders.listToday().length, till.paper()]).toEqual([1, []]);
  });

  // A clear no and no answer lead to the same step. Queuing is right even if the cloud has the
  // order after all, because it goes out under its old id and can't be made twice.
  test.each([
    { name: 'when the cloud lacks it', answer: { status: 404 } },
    { name: 'when the cloud can not be asked', answer: 'cut' as const },
  ])('is queued and printed $name', async ({ answer }) => {
    const { id } = await dieWhileSending({ arrives: false });
    cloud.answers[pathOf({ id })] = () => answer;
    // Called twice to show that an order already settled isn't queued or printed again.
    await till.orders.finishInterrupted();
    await till.orders.finishInterrupted();

    expect(till.orders.listToday()).toMatchObject([{ order: { id, dailyNumber: 1 }, syncState: 'pending' }]);
    expect(printed()).toHaveLength(3);
    await till.outbox.flushNow();
    expect([[...taken.keys()], till.outbox.unresolvedCount()]).toEqual([[id], 0]);
    expect(printed()).toHaveLength(3);
  });

  test('waits for a sign-in when the cloud wants one, and keeps other restaurants out', async () => {
    till.tenant.enter('kadıköy');
    const made = await dieWhileSending({ arrives: true });
    const { user } = till.state;
    till.state.user = null;
    cloud.answers[pathOf(made)] = () => ({ status: 401 });
    // A 401 says nothing about the order, unlike a 404 or a broken connection. It stays open,
    // without paper, and holds the till to its restaurant until someone signs in.
    await till.orders.finishInterrupted();
    expect([till.paper(), till.tenant.canEnter('beşiktaş')]).toEqual([[], false]);

    till.state.user = user;
    cloud.answers[pathOf(made)] = () => ({ status: 200, body: made });
    // A plain refresh takes up the open order as well, so no restart is needed after the sign-in.
    await till.orders.refreshToday();
    expect([printed().length, till.tenant.canEnter('beşiktaş')]).toEqual([3, true]);
  });

  // Goes through four ends: taken, refused, failed to store, and queued. Each has to remove the
  // note made before sending, otherwise the next start would ask the cloud about an order that is
  // settled.
  test('needs no second look when its end was seen', async () => {
    await create();
    cloud.answers['/orders'] = () => ({ status: 422, body: { message: 'orders.invalid_item' } });
    await create();
    cloud.answers['/orders'] = cutOff;
    till.db.exec(
      `CREATE TEMP TRIGGER disk_full BEFORE INSERT ON orders_local BEGIN SELECT RAISE(ROLLBACK, 'disk full'); END`,
    );
    // Neither the cloud nor the disk has this order, so create must fail loudly. That differs from
    // a full disk after the cloud took it, which is reported as success.
    await expect(create()).rejects.toThrow('disk full');
    till.db.exec('DROP TRIGGER disk_full');
    await create();
    till.db.close();
    till = openTill(folder, cloud.url);
    cloud.requests.length = 0;
    await till.orders.finishInterrupted();
    // No request at all means no note was left. The six papers are those of the first and the last
    // order, three each.
    expect(cloud.paths()).toEqual([]);
    expect(printed()).toHaveLength(6);
  });
});

describe('an order from a platform', () => {
  // The till's clock stands at 17:00 UTC, so this cancellation is three hours old.
  const HOURS_AGO = {
    status: 'CANCELLED',
    cancelledBy: 'PLATFORM',
    cancelledAt: '2026-12-22T14:00:00.000Z',
  } as const;
  const platformOrder = (changes: Partial<OrderDto>) =>
    anOrder({ channel: 'GETIR', platform: 'GETIR', ...changes });
  let announced: [string, string][];
  // Runs after the outer setup, so the till exists. The listeners hang on that till; one opened
  // later in a test announces nothing here.
  beforeEach(() => {
    announced = [];
    till.orders.on('platform-incoming', ({ status }) => announced.push(['incoming', status]));
    till.orders.on('platform-cancelled', ({ status }) => announced.push(['cancelled', status]));
  });

  // The pushes in `seen` arrive in sequence and carry the same id unless one is given. Paper
  // depends on the step and not on the status alone: NEW then PREPARING prints, but PREPARING at
  // first sight doesn't. In the case with the old cancellations, the unknown order stays silent,
  // while the one printed here before is announced, which gives one event and one receipt.
  test.each<{ name: string; seen: Partial<OrderDto>[]; events: string[]; receipts: number }>([
    {
      name: 'is announced once and printed once it is accepted, however often it is pushed',
      seen: [{ status: 'NEW' }, { status: 'NEW' }, { status: 'ACCEPTED' }, { status: 'ACCEPTED' }],
      events: ['incoming'],
      receipts: 1,
    },
    {
      name: 'prints when it was accepted and begun in one step',
      seen: [{ status: 'NEW' }, { status: 'PREPARING' }],
      events: ['incoming'],
      receipts: 1,
    },
    {
      name: 'was printed elsewhere when it is first seen in the kitchen',
      seen: [{ status: 'PREPARING' }, { status: 'READY' }],
      events: [],
      receipts: 0,
    },
    {
      name: 'does not print again when an older copy comes late',
      seen: [{ status: 'ACCEPTED' }, { status: 'PREPARING' }, { status: 'NEW' }, { status: 'ACCEPTED' }],
      events: [],
      receipts: 1,
    },
    {
      name: 'stops the kitchen when its platform cancels it, also when it was never seen',
      seen: [
        { status: 'CANCELLED', cancelledBy: 'PLATFORM' },
        { status: 'CANCELLED', cancelledBy: 'PLATFORM' },
      ],
      events: ['cancelled'],
      receipts: 0,
    },
    {
      name: 'stops no kitchen hours later, unless this one may have begun it before the program was off',
      seen: [{ ...HOURS_AGO, id: '0197c1d0-0000-7000-8000-000000000001' }, { status: 'ACCEPTED' }, HOURS_AGO],
      events: ['cancelled'],
      receipts: 1,
    },
    {
      name: 'is cancelled by staff without a word',
      seen: [{ status: 'ACCEPTED' }, { status: 'CANCELLED', cancelledBy: 'STAFF' }],
      events: [],
      receipts: 1,
    },
  ])('$name', ({ seen, events, receipts }) => {
    for (const changes of seen) till.orders.applyServerOrder(platformOrder(changes));

    expect(announced.map(([event]) => event)).toEqual(events);
    expect(printed().filter(([docType]) => docType === 'receipt')).toHaveLength(receipts);
  });

  test('prints once, also when its restaurant was left for others meanwhile', async () => {
    const [printedOrder, waiting] = [0, 1].map((place) => platformOrder({ id: anOrder().items[place]!.id }));
    till.tenant.enter('kadıköy');
    till.orders.applyServerOrder({ ...printedOrder!, status: 'ACCEPTED' });
    till.orders.applyServerOrder({ ...waiting!, status: 'NEW' });
    // A receipt printed by hand before acceptance must not count as the automatic print, so this
    // order still gets its full set later.
    await till.orders.printDocs(waiting!.id, ['receipt']);
    const before = till.paper().length;

    // Goes through two other restaurants and back. The knowledge of what was printed has to
    // outlast that, or the first order would come out again.
    for (const restaurant of ['beşiktaş', 'moda', 'kadıköy']) till.tenant.enter(restaurant);
    till.storeMenu();
    till.storeStations();
    for (const order of [printedOrder!, waiting!]) {
      till.orders.applyServerOrder({ ...order, status: 'ACCEPTED' });
    }

    expect(printed().slice(before)).toEqual([
      ['receipt', waiting!.id],
      ['kitchen', waiting!.id],
      ['kitchen', waiting!.id],
    ]);
  });

  test('whose stored copy was damaged is whole again with its next push, and does not print twice', () => {
    till.orders.applyServerOrder(platformOrder({ status: 'ACCEPTED' }));
    // A lone brace isn't valid JSON. The list leaves such a row out instead of failing as a whole,
    // so one damaged order can't hide the others.
    till.db.exec("UPDATE orders_local SET payload_json = '{'");
    expect(till.orders.listToday()).toEqual([]);

    till.orders.applyServerOrder(platformOrder({ status: 'ACCEPTED' }));

    expect(till.orders.listToday()).toHaveLength(1);
    // Still the three papers of the first push: that they were printed is known apart from the
    // damaged copy.
    expect(printed()).toHaveLength(3);
  });

  test('that could not be read or stored is read again by itself', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    vi.spyOn(console, 'error').mockReturnValue();
    taken.set('1', platformOrder({ status: 'ACCEPTED' }));
    till.db.exec(
      `CREATE TEMP TRIGGER disk_full BEFORE INSERT ON orders_local BEGIN SELECT RAISE(ROLLBACK, 'disk full'); END`,
    );
    // takePush doesn't throw when storing fails; it leaves the order to a later reading of the
    // cloud's list.
    till.orders.takePush(platformOrder({ status: 'ACCEPTED' }));
    till.db.exec('DROP TRIGGER disk_full');
    cloud.answers['/orders?date=2026-12-21'] = () => ({ status: 503 });

    vi.advanceTimersByTime(30_000);
    // Two requests, one for today and one for yesterday. Today's list is used although yesterday's
    // fails, so the order prints now.
    await vi.waitFor(() => expect(cloud.paths()).toHaveLength(2));
    expect(printed()).toHaveLength(3);

    cloud.answers['/orders?date=2026-12-21'] = () => ({ status: 200, body: [] });
    // The failed day alone is reason enough for another round, which brings the count from two to
    // four.
    vi.advanceTimersByTime(30_000);
    await vi.waitFor(() => expect(cloud.paths()).toHaveLength(4));
  });

  test('that came while this computer was closed is announced and printed by the first refresh', async () => {
    taken.set('1', platformOrder({ status: 'ACCEPTED' }));
    cloud.answers['/orders?date=2026-12-21'] = () => ({
      status: 200,
      body: [{ id: 'damaged' }, platformOrder({ id: anOrder().items[0]!.id, status: 'NEW' })],
    });
    const warning = vi.spyOn(console, 'warn').mockReturnValue();

    await till.orders.refreshToday();
    await till.orders.refreshToday();

    expect(warning).toHaveBeenCalledWith('[orders] dropped invalid order in GET /orders response');
    expect(announced).toEqual([['incoming', 'NEW']]);
    // Only the ACCEPTED order prints. The NEW one is announced and waits for acceptance, and the
    // second refresh adds neither.
    expect(printed().filter(([docType]) => docType === 'receipt')).toHaveLength(1);
  });

  test('that came and went on while this running till had no line is printed once, but not by a till that starts', async () => {
    const [seen, missed, gone, old] = ['1', '2', '3', '4'].map((end) => anOrder().id.slice(0, -1) + end);
    cloud.answers['/orders?date=2026-12-21'] = () => ({ status: 200, body: [] });
    taken.set('seen', platformOrder({ id: seen, status: 'NEW' }));
    // Already in the kitchen at the first reading, so the till takes it as handled elsewhere,
    // although it was created half a minute after the till's clock.
    taken.set('old', platformOrder({ id: old, status: 'PREPARING', createdAt: '2026-12-22T17:00:30.000Z' }));
    await till.orders.refreshToday();

    const since = { createdAt: '2026-12-22T17:10:00.000Z' };
    taken.set('seen', platformOrder({ id: seen, status: 'READY' }));
    taken.set('missed', platformOrder({ id: missed, status: 'ON_THE_WAY', ...since }));
    // Delivered by the time it is first seen, so paper would come too late, while the one still on
    // its way gets its receipt.
    taken.set('gone', platformOrder({ id: gone, status: 'DELIVERED', ...since }));
    const readTwice = async () => {
      await till.orders.refreshToday();
      await till.orders.refreshToday();
      return printed().flatMap(([docType, id]) => (docType === 'receipt' ? id : []));
    };
    // `seen` was NEW here before and `missed` was created while the till was running, so no other
    // start explains them. `old` and `gone` stay without paper.
    expect(await readTwice()).toEqual([seen, missed]);
    expect(announced.map(([, status]) => status)).toEqual(['NEW', 'ON_THE_WAY']);

    till.db.exec('DELETE FROM print_jobs; DELETE FROM orders_local');
    // With its tables emptied and begun anew, the till knows no earlier reading. The same orders
    // then look like work done elsewhere and print nothing.
    till.orders.beginAnew();
    expect(await readTwice()).toEqual([]);
  });

  test('that came and went on while the line was down is printed once by a till that was restarted meanwhile', async () => {
    const [seen, missed, later, old] = ['1', '2', '3', '4'].map((end) => anOrder().id.slice(0, -1) + end);
    cloud.answers['/orders?date=2026-12-21'] = () => ({ status: 200, body: [] });
    taken.set('seen', platformOrder({ id: seen, status: 'NEW' }));
    taken.set('old', platformOrder({ id: old, status: 'NEW' }));
    await till.orders.refreshToday();

    const restart = (hearsPushes: boolean) => {
      // Opens a new till on the same file, so whatever it knows about the time before must come
      // from disk.
      till.db.close();
      till = openTill(folder, cloud.url);
      till.state.hearsPushes = hearsPushes;
      till.orders.beginAnew();
    };
    const receipts = async () => {
      await till.orders.refreshToday();
      return printed().flatMap(([docType, id]) => (docType === 'receipt' ? id : []));
    };
    till.state.hearsPushes = false;
    till.orders.beat(true);
    restart(false);
    const since = { createdAt: '2026-12-22T17:10:00.000Z' };
    taken.set('seen', platformOrder({ id: seen, status: 'READY' }));
    taken.set('missed', platformOrder({ id: missed, status: 'ON_THE_WAY', ...since }));
    // Accepted three and a half hours before the till's clock, long before the line went down, so
    // it doesn't belong to the gap and prints nothing.
    const hoursAgo = { acceptedAt: '2026-12-22T13:30:00.000Z' };
    taken.set('old', platformOrder({ id: old, status: 'READY', ...hoursAgo }));
    expect(await receipts()).toEqual([seen, missed]);

    // The cloud answers, but still tells nothing by itself.
    restart(true);
    // The refresh before this restart was made without pushes and so didn't close the gap. An
    // order first seen as READY therefore still prints.
    taken.set('later', platformOrder({ id: later, status: 'READY', ...since }));
    expect(await receipts()).toEqual([seen, missed, later]);

    restart(true);
    // The last refresh ran with pushes heard, so the gap is closed. An unknown order in the same
    // state now counts as printed elsewhere.
    taken.set('elsewhere', platformOrder({ id: anOrder().items[0]!.id, status: 'READY', ...since }));
    expect(await receipts()).toEqual([seen, missed, later]);
  });

  test('of last night prints nothing in the morning, but what comes now does, also by a clock that is a day fast', async () => {
    const [accepted, missed, now] = ['1', '2', '3'].map((end) => anOrder().id.slice(0, -1) + end);
    for (const day of ['21', '23'])
      cloud.answers[`/orders?date=2026-12-${day}`] = () => ({ status: 200, body: [] });
    await till.orders.refreshToday();
    // Moves the clock to the next morning, so the orders of the 22nd are now yesterday's. Even the
    // one still ACCEPTED must not print.
    till.state.now = Date.parse('2026-12-23T07:00:00.000Z');
    taken.set('accepted', platformOrder({ id: accepted, status: 'ACCEPTED' }));
    taken.set(
      'missed',
      platformOrder({ id: missed, status: 'READY', createdAt: '2026-12-22T17:10:00.000Z' }),
    );
    await till.orders.refreshToday();
    till.orders.takePush(platformOrder({ id: accepted, status: 'PREPARING' }));
    expect([printed(), announced]).toEqual([[], []]);

    // By the till's clock this order is also a day old, like `accepted`. It prints because it
    // arrives as a push, so the age by the local clock can't be what decides.
    till.orders.takePush(platformOrder({ id: now, status: 'ACCEPTED' }));
    expect(printed()[0]).toEqual(['receipt', now]);
  });

  test('whose newest reading failed is read again, also when an older one ends after it', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    let endOlder = () => {};
    const older = new Promise<void>((resolve) => {
      endOlder = resolve;
    });
    // The first request swaps the answer for a failing one and then hangs. The older refresh will
    // thus succeed late, after the newer one has failed.
    cloud.answers['/orders?date=2026-12-21'] = async () => {
      cloud.answers['/orders?date=2026-12-21'] = cutOff;
      await older;
      return { status: 200, body: [] };
    };
    const first = till.orders.refreshToday();
    // Waits until the older refresh has asked for both days; otherwise the newer one could get the
    // hanging answer.
    await vi.waitFor(() => expect(cloud.paths()).toHaveLength(2));
    await till.orders.refreshToday();
    endOlder();
    await first;
    // Emptied so that any request seen from here on comes from the retry. If the late success of
    // the older refresh cancelled it, none would come.
    cloud.requests.length = 0;
    vi.advanceTimersByTime(30_000);
    await vi.waitFor(() => expect(cloud.paths()).not.toEqual([]));
  });

  test('that is of tomorrow by the slow clock of this computer is read all the same', async () => {
    // The order was created at 21:10 UTC, which is 00:10 on the 23rd in Türkiye, while this clock
    // still says 23:10 on the 22nd. Close to midnight the next day has to be read too.
    till.state.now = Date.parse('2026-12-22T20:10:00.000Z');
    const order = platformOrder({ orderDate: '2026-12-23', createdAt: '2026-12-22T21:10:00.000Z' });
    cloud.answers['/orders?date=2026-12-23'] = () => ({ status: 200, body: [order] });

    await till.orders.refreshToday();

    expect(till.orders.listToday()).toMatchObject([{ order }]);
  });
});

describe("an order from the restaurant's own page", () => {
  const online = anOrder({
    channel: 'WHATSAPP',
    status: 'ACCEPTED',
    discountKurus: 5000,
    deliveryFeeKurus: 0,
  });
  // The amounts fit the order above: one line of 5000 for its discount of 5000, and free delivery
  // for its fee of 0. The receipt shows promotions only if they explain the order's price.
  const pricing = {
    orderId: online.id,
    discountLines: [{ kind: 'FIRST_ORDER', amountKurus: 5000, percent: null }],
    deliveryFeeListKurus: 3000,
    freeDelivery: true,
    distanceMeters: null,
    distanceEstimated: false,
    tierUpToMeters: null,
    minBasketKurus: 0,
    creditSpentKurus: 0,
    creditEarnKurus: 0,
    creditEarnedKurus: null,
  };
  const pricingPath = `/orders/${online.id}/pricing`;

  test('prints with its promotions, in its newest version, when they arrive', async () => {
    cloud.answers[pricingPath] = () => {
      // A newer version arrives while the promotions are being fetched. The paper must be made
      // from the order as it stands at printing, or the note would be missing.
      till.orders.applyServerOrder({ ...online, status: 'PREPARING', note: 'Acele' });
      return { status: 200, body: pricing };
    };

    till.orders.applyServerOrder(online);

    // Nothing is printed in the same step, because the receipt waits for its promotions.
    expect(till.paper()).toEqual([]);
    await vi.waitFor(() => expect(printed()).toHaveLength(3));
    const receipt = till.paper()[0]!.lines.join('\n');
    // 5000 kurus are written as 50,00. The delivery line reads as free because the list fee is
    // 3000; with a list fee of 0 it would not be marked so.
    expect(receipt).toMatch(/İlk Sipariş İnd\. +-50,00/);
    expect(receipt).toMatch(/Paket Ücreti +Ücretsiz/);
    expect(receipt).toContain('NOT: Acele');
  });

  test('has its paper at once when they are known', async () => {
    cloud.answers[pricingPath] = () => ({ status: 200, body: pricing });
    till.orders.applyServerOrder({ ...online, status: 'NEW' });
    // Fetches the promotions while the order is still NEW, so acceptance finds them at hand and
    // prints without waiting.
    await till.pricing.ensure(online.id);

    till.orders.applyServerOrder(online);

    expect(printed()).toHaveLength(3);
  });

  test('prints after the next start when the program died while it waited for them', async () => {
    cloud.answers[pricingPath] = () => ({ status: 200, body: pricing });
    till.orders.applyServerOrder(online);
    till.db.close();

    till = openTill(folder, cloud.url);
    // Pushed twice in the same state after the restart. The first must take up the print that was
    // still owed, and the second must not add another.
    till.orders.applyServerOrder(online);
    till.orders.applyServerOrder(online);

    await vi.waitFor(() => expect(printed()).toHaveLength(3));
    // Gives outstanding callbacks one more turn, so that a second print would show before the
    // count is taken again.
    await setImmediate();
    expect(printed()).toHaveLength(3);
  });

  test('leaves no paper to the next restaurant', async () => {
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // The answer is held back until the restaurant has changed twice, so the waiting print wakes
    // up in a place where the order doesn't belong.
    cloud.answers[pricingPath] = async () => {
      await answered;
      return { status: 404 };
    };
    till.orders.applyServerOrder(online);
    till.tenant.enter('kadıköy');
    till.tenant.enter('beşiktaş');
    answer();
    // Waits for the lookup to end and then one turn more; checking sooner would pass even if the
    // paper were still to come.
    await till.pricing.ensure(online.id);
    await setImmediate();

    expect(till.paper()).toEqual([]);
  });
});

describe('looking up an order', () => {
  const order = anOrder();
  const path = `/orders/${order.id}`;

  test('asks the cloud for what this computer does not have, once', async () => {
    cloud.answers[path] = () => ({ status: 200, body: order });
    const found = { order, syncState: 'synced', provisional: false };
    expect(await till.orders.getOrder(order.id)).toEqual(found);
    // The second lookup is served from the till's own store, which is why only one request is
    // recorded.
    expect(await till.orders.getOrder(order.id)).toEqual(found);
    expect(cloud.paths()).toEqual([path]);
  });

  test('finds nothing signed out or when the cloud has none', async () => {
    // The id is encoded as one path segment, so its slash can't lead the request to another
    // address of the cloud.
    expect(await till.orders.getOrder('../menu')).toBe(null);
    till.state.user = null;
    expect(await till.orders.getOrder(order.id)).toBe(null);
    // Only the first lookup appears here: signed out, the till doesn't ask at all.
    expect(cloud.paths()).toEqual(['/orders/..%2Fmenu']);
  });
});

test("a table's round prints its own lines only, and none for an empty choice", async () => {
  const order = anOrder({ channel: 'TABLE', fulfilmentType: 'DINE_IN', tableName: 'Bahçe 3' });
  till.orders.applyServerOrder(order);

  // An empty choice and no choice differ: the empty list prints nothing, while leaving it out
  // prints the whole order, here for two stations.
  expect(await till.orders.printKitchen(order.id, [])).toEqual([]);
  expect(await till.orders.printKitchen(order.id, [order.items[2]!.id])).toHaveLength(1);
  expect(await till.orders.printKitchen(order.id)).toHaveLength(2);
  // The first paper is the ticket of the single chosen line, as the table's order printed nothing
  // when it was applied.
  expect(till.paper()[0]!.lines.join('\n')).not.toContain('Adana');
});

test('a round that another till has split up just now fails whole: each of its lines is looked for, and cooked once', async () => {
  const bill = anOrder({ channel: 'TABLE', fulfilmentType: 'DINE_IN' });
  // The till's copy lacks the first line, as if another till had moved it to a different bill,
  // while the round still names all of them.
  till.orders.applyServerOrder({ ...bill, items: bill.items.slice(1) });
  const round = bill.items.map(({ id }) => id);
  await expect(till.orders.printKitchen(bill.id, round)).rejects.toThrow();
  // The lines that were found aren't printed either. A partial ticket would be cooked, and then
  // cooked again when the round is repeated.
  expect(till.paper()).toEqual([]);
});
