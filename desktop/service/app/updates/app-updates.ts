/*
 * Turns the updater's events into one status record and decides what a press of the update button
 * does. Each event goes through apply(), which lets the reducer work out the next status and tells
 * listeners only when it differs. The button installs a finished download, opens a page or starts
 * another check, depending on that status.
 */
import { EventEmitter } from 'node:events';
import { initialUpdateStatus, type UpdateStatus } from '@shared/device/update-status';
import type { Updater } from '@shell/shell';
import { reduceUpdate, type UpdateEvent } from './update-progress';

type Setup = {
  // A development run has none.
  updater: Updater | null;
  version: string;
  now: () => number;
  /**
   * These three decide the way of installing: a self-install goes before a manual one, and with
   * neither the updater installs by itself. The download page is only the way out after an error.
   */
  manualInstall?: (() => void) | undefined;
  selfInstall?: ((file: string) => void) | undefined;
  openDownloadPage?: (() => void) | undefined;
};

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

// What staff see of the next version, and the one button that gets it installed.
export class AppUpdates extends EventEmitter<{ changed: [UpdateStatus] }> {
  readonly #setup: Setup;
  #status: UpdateStatus;
  #downloadedFile: string | null = null;
  /**
   * Set while an install is running, so that further presses wait for it and don't start their
   * own.
   */
  #installing: Promise<void> | null = null;

  constructor(setup: Setup) {
    super();
    this.#setup = setup;
    const { updater, version, manualInstall, selfInstall } = setup;
    this.#status = initialUpdateStatus(version, updater !== null, Boolean(manualInstall && !selfInstall));
    if (!updater) return;
    updater.autoDownload = true;
    // The updater may install on quitting only where it does the installing itself.
    updater.installOnQuit = !manualInstall && !selfInstall;
    this.#follow(updater);
  }

  #follow(updater: Updater) {
    updater.on('checking', () => this.apply({ type: 'checking' }));
    updater.on('available', (version) => this.apply({ type: 'available', version }));
    updater.on('not-available', () => this.apply({ type: 'not-available' }));
    updater.on('progress', (percent) => this.apply({ type: 'progress', percent }));
    updater.on('downloaded', (version, file) => {
      // Kept before the status changes, so a listener that installs at once finds the file.
      this.#downloadedFile = file;
      this.apply({ type: 'downloaded', version });
    });
    updater.on('error', (error) => this.apply({ type: 'error', message: messageOf(error) }));
  }

  get(): UpdateStatus {
    return this.#status;
  }

  apply(event: UpdateEvent): void {
    const next = reduceUpdate(this.#status, event, this.#setup.now());
    // The reducer hands back the same record when nothing changes, so comparing identity is enough
    // to keep listeners quiet.
    if (next === this.#status) return;
    this.#status = next;
    this.emit('changed', next);
  }

  /**
   * A failed check doesn't reject; it shows up as an error in the status.
   */
  async check(): Promise<UpdateStatus> {
    try {
      await this.#setup.updater?.check();
    } catch (error) {
      this.apply({ type: 'error', message: messageOf(error) });
    }
    return this.#status;
  }

  async install(): Promise<UpdateStatus> {
    const { updater, manualInstall, openDownloadPage } = this.#setup;
    const { state, nextVersion } = this.#status;
    if (!updater) return this.#status;
    if (state === 'downloaded') {
      // A second press joins the first.
      this.#installing ??= this.#installDownloaded(updater).finally(() => {
        this.#installing = null;
      });
      await this.#installing;
      return this.#status;
    }
    const fallBack = manualInstall ?? openDownloadPage;
    // After an error with version 1.3.0 known, the fallback opens. With no version or no fallback,
    // the press checks again.
    const cannotInstall = state === 'error' || this.#status.manualInstall;
    if (!cannotInstall || nextVersion === null || !fallBack) return this.check();
    fallBack();
    return this.#status;
  }

  async #installDownloaded(updater: Updater): Promise<void> {
    const { manualInstall, selfInstall } = this.#setup;
    try {
      await updater.verifyDownload();
    } catch (error) {
      // Has to be 'damaged': in the state 'downloaded' the reducer ignores a plain 'error', and
      // the broken file would stay on offer.
      return this.apply({ type: 'damaged', message: messageOf(error) });
    }
    if (selfInstall && this.#downloadedFile !== null) selfInstall(this.#downloadedFile);
    else if (manualInstall) manualInstall();
    else updater.quitAndInstall();
  }
}
