import { NewestAnswer } from '@service/app/cloud/newest-answer';
import type { ServerClient } from '@service/app/cloud/server-client';
import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import {
  type KitchenStationDto,
  type KitchenStationsDto,
  kitchenStationsDtoSchema,
} from '@shared/device/kitchen-stations';

const CACHE_KEY = 'kitchenStations';

// A restaurant without kitchen stations is told so in one of these ways.
const NO_STATIONS_STATUSES = [403, 404];

// The kitchen gets its tickets also while the cloud can't be reached.
export class KitchenStationsCache {
  readonly #db: LocalDb;
  readonly #client: Pick<ServerClient, 'request'>;
  readonly #now: () => number;
  readonly #answers = new NewestAnswer();

  constructor(db: LocalDb, client: Pick<ServerClient, 'request'>, now: () => number) {
    this.#db = db;
    this.#client = client;
    this.#now = now;
  }

  getCached(): KitchenStationDto[] {
    return kitchenStationsDtoSchema.safeParse(readJson(this.#stored() ?? '')).data?.stations ?? [];
  }

  // A new till may have a ticket to print before it has read them: without stations there would be none.
  async readFirst(): Promise<void> {
    if (this.#stored() === undefined) await this.refresh();
  }

  async refresh(): Promise<void> {
    const isNewest = this.#answers.ask();
    const { ok, status, body } = await this.#client.request('GET', '/kitchen/stations');
    const hasNone = NO_STATIONS_STATUSES.includes(status);
    if (!this.#db.open || !(ok || hasNone)) return;
    const answer = kitchenStationsDtoSchema.safeParse(hasNone ? { stations: [] } : body);
    if (!answer.success) console.warn('[cache] dropped invalid /kitchen/stations response');
    else if (isNewest()) this.#store(answer.data);
  }

  #stored(): string | undefined {
    return this.#db
      .prepare<[string], string>('SELECT json FROM menu_cache WHERE key = ?')
      .pluck()
      .get(CACHE_KEY);
  }

  #store(list: KitchenStationsDto): void {
    this.#db
      .prepare('INSERT OR REPLACE INTO menu_cache (key, json, fetched_at) VALUES (?, ?, ?)')
      .run(CACHE_KEY, JSON.stringify(list), new Date(this.#now()).toISOString());
  }
}
