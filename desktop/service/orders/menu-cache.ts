import { EventEmitter } from 'node:events';
import { NewestAnswer } from '@service/app/cloud/newest-answer';
import type { ServerClient } from '@service/app/cloud/server-client';
import { SharedReading } from '@service/app/cloud/shared-reading';
import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import { type MenuSnapshot, menuSnapshotSchema } from '@shared/domain/menu/menu-snapshot';
import type { Statement } from 'better-sqlite3';

const MENU_CACHE_KEY = 'menu';

// The menu of the last good answer: what orders are checked against while the cloud can't be reached. "changed" tells that
// it is another one now.
export class MenuCache extends EventEmitter<{ changed: [] }> {
  readonly #db: LocalDb;
  readonly #client: Pick<ServerClient, 'request'>;
  readonly #selectFetchedAt: Statement<[string], string>;
  // A menu is large, and every order asks for it.
  #lastRead: { fetchedAt: string; menu: MenuSnapshot | null } | null = null;
  readonly #answers = new NewestAnswer();
  readonly #reading = new SharedReading(() => this.#read());

  constructor(db: LocalDb, client: Pick<ServerClient, 'request'>) {
    super();
    this.#db = db;
    this.#client = client;
    this.#selectFetchedAt = db
      .prepare<[string], string>('SELECT fetched_at FROM menu_cache WHERE key = ?')
      .pluck();
  }

  getCached(): MenuSnapshot | null {
    const fetchedAt = this.#selectFetchedAt.get(MENU_CACHE_KEY);
    if (fetchedAt === undefined) return null;
    if (this.#lastRead?.fetchedAt !== fetchedAt) this.#lastRead = { fetchedAt, menu: this.#readStored() };
    return this.#lastRead.menu;
  }

  async get(refresh = false): Promise<MenuSnapshot | null> {
    const cached = this.getCached();
    if (cached && !refresh) return cached;
    // On a new till it may be on its way already.
    const awaited = cached ? null : await this.#reading.onItsWay;
    const newest = awaited ?? (await (cached ? this.refresh() : this.readOnce()));
    return newest ?? (this.#db.open ? this.getCached() : null);
  }

  refresh(): Promise<MenuSnapshot | null> {
    return this.#reading.anew();
  }

  readOnce(): Promise<MenuSnapshot | null> {
    return this.#reading.once();
  }

  async #read(): Promise<MenuSnapshot | null> {
    const isNewest = this.#answers.ask();
    const { ok, body } = await this.#client.request('GET', '/menu');
    if (!ok || !this.#db.open) return null;
    const answer = menuSnapshotSchema.safeParse(body);
    if (!answer.success) {
      console.warn('[cache] dropped invalid /menu response');
      return null;
    }
    if (!isNewest()) return this.getCached();
    // Some clouds date the menu by its last change. Here the date tells that it was read.
    const menu = { ...answer.data, fetchedAt: new Date().toISOString() };
    try {
      this.#store(menu);
    } catch (error) {
      // On a full disk whoever asked gets it all the same.
      console.error('[cache] could not store the menu', error);
    }
    return menu;
  }

  #store(menu: MenuSnapshot): void {
    const { fetchedAt } = menu;
    const json = JSON.stringify(menu);
    // The time at which it was read makes no other menu.
    const isKnown = JSON.stringify({ ...this.getCached(), fetchedAt }) === json;
    this.#db
      .prepare('INSERT OR REPLACE INTO menu_cache (key, json, fetched_at) VALUES (?, ?, ?)')
      .run(MENU_CACHE_KEY, json, fetchedAt);
    this.#lastRead = { fetchedAt, menu };
    if (!isKnown) this.emit('changed');
  }

  #readStored(): MenuSnapshot | null {
    const json = this.#db
      .prepare<[string], string>('SELECT json FROM menu_cache WHERE key = ?')
      .pluck()
      .get(MENU_CACHE_KEY);
    // The defaults fill in what an older version didn't store yet.
    return menuSnapshotSchema.safeParse(readJson(json ?? '')).data ?? null;
  }
}
