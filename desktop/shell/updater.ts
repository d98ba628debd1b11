import { EventEmitter } from 'node:events';
import { createWriteStream, readdirSync, rmSync, statfsSync, statSync } from 'node:fs';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { isInstalled } from '@shared/device/program-version';
import { installArchive } from './install-archive';
import { openProgram, startApart } from './launcher';
import type { Updater, UpdaterEvents } from './shell';
import { isIntact, readUpdateFeed, type SignedUpdate } from './update-feed';

// An archive beside the version that comes out of it, in sizes of the archive.
const UNPACKED = 4;

export type UpdateSource = {
  feed: string;
  publicKey: string;
  // Where a downloaded installer waits, also for the next start.
  folder: string;
};

type Program = {
  version: string;
  pid: number;
  // Where its versions lie, and the launcher of the one that opens.
  folder: string;
  quit(): void;
};

// Looks for the next version, downloads it while staff work, and starts its installer when the program ends. Nothing runs
// that its maker didn't sign.
export class FeedUpdater extends EventEmitter<UpdaterEvents> implements Updater {
  autoDownload = false;
  installOnQuit = false;
  readonly #source: UpdateSource;
  readonly #program: Program;
  readonly #request: typeof fetch;
  #downloading: Promise<void> | null = null;
  #downloaded: { update: SignedUpdate; file: string } | null = null;
  #opensAgain = false;

  constructor(source: UpdateSource, program: Program, request = fetch) {
    super();
    this.#source = source;
    this.#program = program;
    this.#request = request;
  }

  async check(): Promise<void> {
    this.emit('checking');
    const { feed, publicKey } = this.#source;
    const update = await readUpdateFeed(feed, publicKey, this.#request);
    if (isInstalled(update.version, this.#program.version)) {
      this.emit('not-available');
      return;
    }
    if (this.autoDownload) {
      await mkdir(this.#source.folder, { recursive: true, mode: 0o700 });
      if (!this.#fits(update)) throw new Error('ENOSPC: no room for the update');
    }
    this.emit('available', update.version);
    if (!this.autoDownload) return;
    this.#downloading ??= this.#fetch(update)
      .catch((error) => void this.emit('error', error))
      .finally(() => {
        this.#downloading = null;
      });
  }

  // On a full disk neither the browser nor the database opens: what can't be installed there any more goes.
  makeRoom(): void {
    const { folder } = this.#source;
    try {
      const files = readdirSync(folder).map((file) => ({ file, size: statSync(join(folder, file)).size }));
      if (!files.every((file) => this.#fits(file))) rmSync(folder, { recursive: true });
    } catch {}
  }

  // What is there of it already needs no more room.
  #fits({ file, size }: Pick<SignedUpdate, 'file' | 'size'>): boolean {
    const { folder } = this.#source;
    const free = [folder, this.#program.folder].map((place) => {
      const { bavail, bsize } = statfsSync(place);
      return bavail * bsize;
    });
    const there = statSync(join(folder, file), { throwIfNoEntry: false })?.size ?? 0;
    return Math.min(...free) + there >= size * UNPACKED;
  }

  async verifyDownload(): Promise<void> {
    const downloaded = this.#downloaded;
    if (downloaded && (await isIntact(downloaded.file, downloaded.update))) return;
    this.#downloaded = null;
    if (downloaded) await rm(downloaded.file, { force: true });
    throw new Error('the downloaded update is damaged');
  }

  quitAndInstall(): void {
    this.#opensAgain = true;
    this.#program.quit();
  }

  // An installer waits for the end of the process that it is told, asks nothing, and opens the program again with "--open".
  // For an archive we do the same ourselves.
  async installAtQuit(): Promise<void> {
    if (!this.#downloaded || !(this.installOnQuit || this.#opensAgain)) return;
    const { file } = this.#downloaded;
    const { folder, pid } = this.#program;
    try {
      await this.verifyDownload();
      if (!file.endsWith('.zip')) {
        return startApart(file, [`--after=${pid}`, ...(this.#opensAgain ? ['--open'] : [])]);
      }
      await installArchive(file, folder);
    } catch (error) {
      // This version works on, and finds the update again.
      console.error('[auto-update]', error);
    }
    if (this.#opensAgain) openProgram(folder);
  }

  async #fetch(update: SignedUpdate): Promise<void> {
    const { folder } = this.#source;
    const file = join(folder, update.file);
    // An earlier run may have downloaded it.
    if (!(await isIntact(file, update))) {
      await this.#download(update, file).catch(async (error) => {
        await rm(file, { force: true });
        throw error;
      });
    }
    this.#downloaded = { update, file };
    await this.verifyDownload();
    await writeFile(join(folder, 'update-info.json'), JSON.stringify({ fileName: update.file }));
    this.emit('downloaded', update.version, file);
  }

  async #download({ file, size }: SignedUpdate, target: string): Promise<void> {
    const reply = await this.#request(new URL(file, this.#source.feed));
    if (!reply.ok || !reply.body) throw new Error(`the update's download answers ${reply.status}`);
    const report = (percent: number) => this.emit('progress', percent);
    const written = createWriteStream(target, { mode: 0o700 });
    // A file that is still being opened would be there again after it was deleted.
    const closed = new Promise<void>((resolve) => written.once('close', resolve));
    await pipeline(
      reply.body,
      async function* measured(chunks: AsyncIterable<Uint8Array>) {
        let received = 0;
        let percent = 0;
        for await (const chunk of chunks) {
          received += chunk.length;
          if (received > size) throw new Error('the update is larger than announced');
          const next = Math.floor((received / size) * 100);
          if (next > percent) report(next);
          percent = next;
          yield chunk;
        }
      },
      written,
    ).finally(() => closed);
  }
}
