import { setImmediate } from 'node:timers/promises';
import { NewestAnswer } from '@service/app/cloud/newest-answer';
import type { ServerClient } from '@service/app/cloud/server-client';
import { SharedReading } from '@service/app/cloud/shared-reading';
import type { TenantGuard } from '@service/app/session/tenant-guard';
import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import { type CustomerDto, customerDtoSchema } from '@shared/domain/customers/customer';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';

const CUSTOMER_SEARCH_LIMIT = 20;
// Thousands at once would hold up whatever staff do meanwhile.
const CUSTOMERS_AT_ONCE = 250;

// Part of a phone number, however it was typed; null for anything else.
function phoneNeedle(query: string): string | null {
  const digits = query.replace(/[\s()+\-.]/g, '');
  return /^\d+$/.test(digits) ? (normalizeTurkishPhone(query).e164 ?? digits) : null;
}

// Every customer of the restaurant, so that a caller is found while the cloud can't be reached.
export class CustomersCache {
  readonly #db: LocalDb;
  readonly #client: Pick<ServerClient, 'request'>;
  readonly #tenant: Pick<TenantGuard, 'current'>;
  readonly #answers = new NewestAnswer();
  readonly #reading = new SharedReading(() => this.#read());
  // Until all were read once, a customer who isn't found may be one all the same.
  #isWhole: boolean;

  constructor(db: LocalDb, client: Pick<ServerClient, 'request'>, tenant: Pick<TenantGuard, 'current'>) {
    this.#db = db;
    this.#client = client;
    this.#tenant = tenant;
    this.#isWhole = !this.#isEmpty();
    // The database itself knows no Turkish letters.
    db.function('lower_tr', { deterministic: true }, (text) => lowerTr(String(text)));
  }

  // Answers whether the cache has become this answer's list.
  refresh(): Promise<boolean> {
    if (this.#db.open && this.#isEmpty()) this.#isWhole = false;
    return this.#reading.anew();
  }

  readOnce(): Promise<boolean> {
    return this.#reading.once();
  }

  // To be awaited before a search, so that on a new till nobody passes for a new customer.
  async readFirst(): Promise<void> {
    if (!this.#isWhole) await this.#reading.onItsWay;
    if (!this.#isWhole) await this.readOnce();
  }

  #isEmpty(): boolean {
    return this.#db.prepare('SELECT 1 FROM customers_cache LIMIT 1').get() === undefined;
  }

  async #read(): Promise<boolean> {
    const isNewest = this.#answers.ask();
    const { ok, body } = await this.#client.request('GET', '/customers/snapshot');
    if (!ok || !Array.isArray(body) || !this.#db.open || !isNewest()) return false;
    const restaurant = this.#tenant.current();
    const known = new Set<string>();
    for (let place = 0; place < body.length; place += CUSTOMERS_AT_ONCE) {
      for (const { id } of this.#store(body.slice(place, place + CUSTOMERS_AT_ONCE))) known.add(id);
      await setImmediate();
      if (!isNewest() || !this.#db.open || this.#tenant.current() !== restaurant) return false;
    }
    this.#db
      .prepare('DELETE FROM customers_cache WHERE id NOT IN (SELECT value FROM json_each(?))')
      .run(JSON.stringify([...known]));
    this.#isWhole = true;
    return true;
  }

  getById(id: string): CustomerDto | null {
    const json = this.#db
      .prepare<[string], string>('SELECT json FROM customers_cache WHERE id = ?')
      .pluck()
      .get(id);
    return json === undefined ? null : this.parseRow(json);
  }

  search(query: string): CustomerDto[] {
    const trimmed = query.trim();
    if (trimmed === '') return [];
    const phone = phoneNeedle(trimmed);
    return phone === null ? this.#find('lower_tr(name)', lowerTr(trimmed)) : this.#find('phone', phone);
  }

  parseRow(json: string): CustomerDto | null {
    return customerDtoSchema.safeParse(readJson(json)).data ?? null;
  }

  #find(where: 'phone' | 'lower_tr(name)', needle: string): CustomerDto[] {
    return this.#db
      .prepare<[string, number], string>(
        `SELECT json FROM customers_cache WHERE instr(${where}, ?) > 0 ORDER BY name LIMIT ?`,
      )
      .pluck()
      .all(needle, CUSTOMER_SEARCH_LIMIT)
      .map((json) => this.parseRow(json))
      .filter((customer) => customer !== null);
  }

  // Writes only those that changed, and answers all that are valid.
  #store(entries: readonly unknown[]): CustomerDto[] {
    const customers = entries.flatMap((entry) => {
      const { data } = customerDtoSchema.safeParse(entry);
      if (!data) console.warn('[cache] dropped invalid customer in /customers/snapshot');
      return data ?? [];
    });
    const write = this.#db.prepare(
      `INSERT INTO customers_cache (id, phone, name, json, updated_at) VALUES (@id, @phone, @name, @json, @now)
      ON CONFLICT (id) DO UPDATE SET phone = @phone, name = @name, json = @json, updated_at = @now
      WHERE json <> @json`,
    );
    const now = new Date().toISOString();
    this.#db.transaction(() => {
      for (const customer of customers) {
        const { id, phone, name } = customer;
        write.run({ id, phone, name, json: JSON.stringify(customer), now });
      }
    })();
    return customers;
  }
}
