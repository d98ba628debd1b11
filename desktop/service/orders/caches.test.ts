/*
 * Tests the till's copies of the menu, the customers and the kitchen stations against a cloud on
 * this computer. Each test sets the cloud's answers by path, as functions, so an answer can be
 * held back, changed between requests or cut off. The checks look at what the till gives, at its
 * tables and at the requests that reached the cloud. Cloud, folder and till are new for each test.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate, setTimeout } from 'node:timers/promises';
import { type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { aMenu } from '../../../tests/fixtures/menu';
import { openTill } from './till.fake';

/**
 * Two digits at the end keep the last group at twelve, for numbers up to 99.
 */
const idOf = (number: number) => `019b3f60-5a00-7a10-8c00-0000000001${String(number).padStart(2, '0')}`;
const aCustomer = (number: number, name: string, phone: string) => ({
  id: idOf(number),
  name,
  phone,
  note: null,
  orderCount: 0,
  lastOrderAt: null,
  addresses: [],
});

let cloud: LoopbackCloud;
let folder: string;
let till: ReturnType<typeof openTill>;
beforeEach(async () => {
  cloud = await openLoopbackCloud({});
  folder = mkdtempSync(join(tmpdir(), 'pos-caches-'));
  till = openTill(folder, cloud.url);
  vi.spyOn(console, 'warn').mockReturnValue();
});
afterEach(() => {
  cloud.close();
  // The database is closed before its folder is removed, as Windows does not delete a file that is
  // open.
  till.db.close();
  rmSync(folder, { recursive: true });
  vi.restoreAllMocks();
});

test.each([
  {
    cache: 'menu' as const,
    path: '/menu',
    older: aMenu(),
    newer: { ...aMenu(), categories: [] },
    // A function, because the table is built before beforeEach has opened a till.
    kept: () => till.menu.getCached()?.categories,
  },
  {
    cache: 'customers' as const,
    path: '/customers/snapshot',
    older: [aCustomer(1, 'Can', '1')],
    newer: [],
    kept: () => till.customers.search('can'),
  },
  {
    cache: 'kitchen' as const,
    path: '/kitchen/stations',
    older: { stations: [aStation('Ocak')] },
    newer: { stations: [] },
    kept: () => till.kitchen.getCached(),
  },
])('the $cache stays the newest when an older answer comes after it', async (known) => {
  const { cache, path, older, newer, kept } = known;
  let letOlderCome = () => {};
  const newerIsStored = new Promise<void>((resolve) => {
    letOlderCome = resolve;
  });
  // The first request waits until the newer answer is stored; the second is answered at once.
  cloud.answers[path] = async () => {
    if (cloud.requests.length > 1) return { status: 200, body: newer };
    await newerIsStored;
    return { status: 200, body: older };
  };
  const first = till[cache].refresh();
  // The first request must have arrived before the second is sent, or the two answers could change
  // places.
  await vi.waitFor(() => expect(cloud.requests).toHaveLength(1));
  await till[cache].refresh();
  letOlderCome();
  await first;
  // The newer answer is empty in each case, so anything found here would come from the older one.
  expect(kept()).toEqual([]);
});

describe('the menu', () => {
  const menu = { ...aMenu(), fetchedAt: expect.any(String) };

  test('is dated by each reading, though the cloud dates it by its last change', async () => {
    cloud.answers['/menu'] = () => ({ status: 200, body: aMenu() });
    const first = await till.menu.get(true);
    // The dates must differ for the comparison below, so the clock gets time to move on.
    await setTimeout(2);
    const second = await till.menu.get(true);
    expect(second!.fetchedAt > first!.fetchedAt).toBe(true);
    cloud.answers['/menu'] = () => 'cut';
    // The copy keeps the date of its own reading when a later one fails.
    expect(await till.menu.get(true)).toEqual(second);
  });

  test('is shown as it is by now also when the disk is full', async () => {
    // A temporary trigger exists only on this connection and makes each insert into the table fail
    // as a full disk would.
    till.db.exec(`CREATE TEMP TRIGGER full BEFORE INSERT ON menu_cache
      BEGIN SELECT RAISE(FAIL, 'database or disk is full'); END`);
    const noted = vi.spyOn(console, 'error').mockImplementation(() => {});
    cloud.answers['/menu'] = () => ({ status: 200, body: aMenu() });
    expect(await till.menu.get(true)).toEqual(menu);
    expect(noted).toHaveBeenCalledOnce();
  });

  test.each([
    { name: 'is waited for', failures: 0 },
    { name: 'fails and is read once more, for everybody,', failures: 1 },
  ])('$name on a new till while it is on its way', async ({ failures }) => {
    // With one failure the first request gets a 502 and the second the menu; with none the first
    // is already good.
    cloud.answers['/menu'] = () =>
      cloud.requests.length > failures ? { status: 200, body: aMenu() } : { status: 502 };
    void till.menu.refresh();
    // All three ask while the refresh is still under way, the middle one for the newest menu.
    const wanted = [false, true, false].map((isNewest) => till.menu.get(isNewest));
    expect(await Promise.all(wanted)).toEqual([menu, menu, menu]);
    // Four callers share these requests, so nobody starts one of their own.
    expect(cloud.requests).toHaveLength(failures + 1);
  });

  test('is asked for when there is none, and stays when the cloud has no good answer', async () => {
    expect(await till.menu.get()).toBe(null);
    cloud.answers['/menu'] = () => ({ status: 200, body: aMenu() });
    expect(await till.menu.get()).toEqual(menu);
    expect(await till.menu.get()).toEqual(menu);
    // The first request found no menu and the second did. The third call was served from the copy
    // and asked for nothing.
    expect(cloud.paths()).toEqual(['/menu', '/menu']);

    // An empty list of categories would be fine, but the rest of the menu is missing, so this
    // answer is not taken.
    cloud.answers['/menu'] = () => ({ status: 200, body: { categories: [] } });
    expect(await till.menu.get(true)).toEqual(menu);
  });

  test('is gone with the restaurant it belonged to, and none when its copy is damaged', () => {
    till.storeMenu();
    expect(till.menu.getCached()).toEqual(aMenu());
    till.tenant.enter('kadıköy');
    till.tenant.enter('beşiktaş');
    expect(till.menu.getCached()).toBe(null);
    // The copy is not valid JSON; it counts as no menu instead of throwing.
    till.db.exec("INSERT INTO menu_cache VALUES ('menu', '{', 'today')");
    expect(till.menu.getCached()).toBe(null);
  });
});

describe('customers', () => {
  // The promise tells whether the list was taken over.
  const know = (body: unknown) => {
    cloud.answers['/customers/snapshot'] = () => ({ status: 200, body });
    return till.customers.refresh();
  };
  const namesFor = (query: string) => till.customers.search(query).map(({ name }) => name);

  // Numbers are found by their digits, whether stored with +90 or with 0 and however they are
  // typed. The dotless ı is a letter of its own, so isik does not find Işık. The underscore stands
  // for itself: as a wildcard of LIKE it would find Alim too. Blanks find nobody rather than
  // everybody.
  test.each([
    ['0532 123 45 67', ['Işık']],
    ['(0212) 555-12-34', ['ALİ_VELİ']],
    ['4567', ['Işık', 'Zeynep']],
    ['0850 123 45 67', ['Zeynep']],
    ['ışık', ['Işık']],
    ['isik', []],
    ['ali_', ['ALİ_VELİ']],
    ['   ', []],
  ])('the search for "%s" finds %j', async (query, names) => {
    await know([
      aCustomer(1, 'Zeynep', '08501234567'),
      aCustomer(2, 'Işık', '+905321234567'),
      aCustomer(3, 'ALİ_VELİ', '+902125551234'),
      aCustomer(4, 'Alim', '-'),
    ]);
    expect(namesFor(query)).toEqual(names);
  });

  test('come in order of their names, twenty at most', async () => {
    // The names are sent from Can 99 down to Can 75, so the first twenty in order are Can 75 to
    // Can 94.
    await know(
      Array.from({ length: 25 }, (_, index) => aCustomer(index, `Can ${99 - index}`, '+905320000000')),
    );
    const expected = Array.from({ length: 20 }, (_, index) => `Can ${75 + index}`);
    expect([namesFor('can'), namesFor('532')]).toEqual([expected, expected]);
  });

  test('are replaced by a good answer only', async () => {
    // One damaged customer is left out without spoiling the rest of the list.
    await know([aCustomer(1, 'Can', '1'), { id: 'damaged' }, aCustomer(2, 'Cem', '2')]);
    // This is no list at all, so the customers known so far stay.
    expect(await know({ customers: [] })).toBe(false);
    expect(namesFor('c')).toEqual(['Can', 'Cem']);

    expect(await know([aCustomer(2, 'Cemal', '2'), aCustomer(3, 'Cansu', '3')])).toBe(true);
    expect([namesFor('c'), till.customers.getById(idOf(1))]).toEqual([['Cansu', 'Cemal'], null]);
    // An empty list is a good answer and does empty the copy.
    expect(await know([])).toBe(true);
    expect(namesFor('c')).toEqual([]);
  });

  test('are looked for on a new till once they were read, also when that fails at first', async () => {
    cloud.answers['/customers/snapshot'] = () => 'cut';
    const failing = till.customers.refresh();
    // The failing request must have reached the cloud before the answer is changed for the next
    // one.
    await vi.waitFor(() => expect(cloud.paths()).toHaveLength(1));
    cloud.answers['/customers/snapshot'] = () => ({ status: 200, body: [aCustomer(1, 'Can', '1')] });
    const letters = ['c', 'ca', 'can'];
    // Three searches come while the first reading is failing, and together they cause a single
    // further request.
    await Promise.all(letters.map(() => till.customers.readFirst()));
    expect([await failing, namesFor('can')]).toEqual([false, ['Can']]);
    // Once the customers were read, this asks for nothing, so the count stays at two.
    await till.customers.readFirst();
    expect(cloud.paths()).toHaveLength(2);
  });

  describe('by the thousand', () => {
    const many = (name: string) =>
      Array.from({ length: 2000 }, (_, index) => ({
        ...aCustomer(0, name, '1'),
        id: `019b3f60-5a00-7a10-8c00-${String(index).padStart(12, '0')}`,
      }));
    const names = () =>
      till.db.prepare('SELECT DISTINCT name FROM customers_cache ORDER BY name').pluck().all();
    // Returns as soon as the first rows are there, while the rest of the list is still to be
    // stored. It gives way to the event loop in between, or the storing could not go on.
    async function untilSomeAreStored(name: string) {
      while (!names().includes(name)) await setImmediate();
    }

    test('let other work in between, and stop when another restaurant signs in', async () => {
      till.tenant.enter('kadıköy');
      const refresh = know(many('Can'));
      await untilSomeAreStored('Can');
      till.tenant.enter('beşiktaş');
      expect(await refresh).toBe(false);
      // The rows that were stored before the switch are gone as well.
      expect(names()).toEqual([]);
    });

    test('are looked for on a new till in the whole of the newest list', async () => {
      const older = know(many('Can'));
      // The names are read the moment readFirst is over. Finding only Ece shows that it waited for
      // the newer list and not for a part of the older one.
      const search = till.customers.readFirst().then(names);
      await untilSomeAreStored('Can');
      const newer = know(many('Ece'));
      expect([await search, await older, await newer]).toEqual([['Ece'], false, true]);
    });

    test('give way to a newer list', async () => {
      const older = know(many('Can'));
      await untilSomeAreStored('Can');
      const newer = know([aCustomer(1, 'Ece', '1')]);
      expect(await Promise.all([older, newer])).toEqual([false, true]);
      // The newer list has a single customer, so any row left over from the older one would show.
      expect(names()).toEqual(['Ece']);
    });
  });
});
