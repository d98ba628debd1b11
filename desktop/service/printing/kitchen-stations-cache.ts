import { EventEmitter } from 'node:events';
import { isGatewayAlone } from '@service/app/cloud/cloud-reply';
import { NewestAnswer } from '@service/app/cloud/newest-answer';
import type { ServerClient } from '@service/app/cloud/server-client';
import { SharedReading } from '@service/app/cloud/shared-reading';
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
export class KitchenStationsCache extends EventEmitter<{ read: [] }> {
  readonly #db: LocalDb;
  readonly #client: Pick<ServerClient, 'request'>;
  readonly #now: () => number;
  readonly #answers = new NewestAnswer();
  readonly #reading = new SharedReading(() => this.#read());

  constructor(db: LocalDb, client: Pick<ServerClient, 'request'>, now: () => number) {
    super();
    this.#db = db;
    this.#client = client;
    this.#now = now;
  }

  // Null until they were read once: that isn't to say that there are none.
  getCached(): KitchenStationDto[] | null {
    const json = this.#db
      .prepare<[string], string>('SELECT json FROM menu_cache WHERE key = ?')
      .pluck()
      .get(CACHE_KEY);
    return kitchenStationsDtoSchema.safeParse(readJson(json ?? '')).data?.stations ?? null;
  }

  // Answers whether the cloud told them.
  refresh(): Promise<boolean> {
    return this.#reading.anew();
  }

  readOnce(): Promise<boolean> {
    return this.#reading.once();
  }

  async #read(): Promise<boolean> {
    const isNewest = this.#answers.ask();
    const reply = await this.#client.request('GET', '/kitchen/stations');
    const { ok, status, body } = reply;
    const hasNone = NO_STATIONS_STATUSES.includes(status);
    if (!this.#db.open || !(ok || hasNone)) return false;
    // Orders that are taken while the cloud restarts are cooked, too.
    if (isGatewayAlone(reply) && this.getCached()?.length) return false;
    const answer = kitchenStationsDtoSchema.safeParse(hasNone ? { stations: [] } : body);
    if (!answer.success) console.warn('[cache] dropped invalid /kitchen/stations response');
    else if (isNewest()) this.#store(answer.data);
    return answer.success;
  }

  #store(list: KitchenStationsDto): void {
    this.#db
      .prepare('INSERT OR REPLACE INTO menu_cache (key, json, fetched_at) VALUES (?, ?, ?)')
      .run(CACHE_KEY, JSON.stringify(list), new Date(this.#now()).toISOString());
    this.emit('read');
  }
}
