import type { EventEmitter } from 'node:events';
import type { Handlers, Pushes } from '@bridge/contract';

// Everything that the service asks of the operating system and of the window.
export interface Shell extends EventEmitter<ShellEvents> {
  readonly computer: { platform: NodeJS.Platform; arch: string; osVersion: string };
  readonly program: { version: string; executable: string; resourcesFolder: string; pid: number };
  readonly appDataFolder: string;
  // May be changed until this instance is claimed.
  dataFolder: string;
  memoryBytes(): number;

  // False when another instance has this data folder; that one is told. One that is ending is waited for. Otherwise the browser
  // starts at once.
  claimInstance(options: { devtoolsPort: string | undefined }): Promise<boolean>;
  // Before anything connects. Ends when `secrets` knows whether it is available.
  prepare(): Promise<void>;
  // Once, before the window exists.
  answerCalls(handlers: Handlers): void;
  openWindow(options: WindowOptions): ShellWindow;

  // Resolves when it was dismissed.
  showError(title: string, text: string): Promise<void>;
  openOutside(url: string): Promise<void>;
  // `null` when staff cancelled.
  chooseFile(proposedName: string, filter: FileFilter): Promise<ChosenFile | null>;
  listPrinters(): Promise<OsPrinter[]>;
  readonly secrets: StringEncryption;
  readonly updater: Updater | null;

  quit(): void;
  // At once, without the event "quit".
  exit(code: number): void;
}

export type ShellEvents = {
  'second-instance': [];
  'all-windows-closed': [];
  activate: [];
  power: [event: 'suspend' | 'resume' | 'shutdown'];
  'session-end': [];
  'helper-gone': [type: string, reason: string];
  // Without a listener these end the program, as in any other.
  'uncaught-exception': [error: unknown];
  'unhandled-rejection': [reason: unknown];
  // Once, whoever asked. Nothing that its listeners begin is awaited.
  quit: [];
};

export type Area = { x: number; y: number; width: number; height: number };
export type WindowBounds = Area & { minWidth: number; minHeight: number; maximize: boolean };

// The address of the page that ships with the program.
export const SHIPPED_PAGE = 'https://pos.tarlemo.invalid/';

export type WindowOptions = {
  page: string;
  contentPolicy: string;
  boundsIn(workArea: Area): WindowBounds;
  isInApp(target: string, current: string): boolean;
  // The page asked for another window, or for a page that is not in the application. It gets neither.
  onLeave(url: string): void;
};

export type WindowState = { visible: boolean; minimized: boolean; focused: boolean; bounds: Area };

export interface ShellWindow extends EventEmitter<WindowEvents> {
  // As last heard of; asking never waits.
  readonly state: WindowState;
  // Brings the window to the front, restored when it was minimised.
  show(): void;
  reload(): void;
  push<Channel extends keyof Pushes>(channel: Channel, payload: Pushes[Channel]): void;
  // With the page's backgrounds and its own page size.
  printToPdf(): Promise<Uint8Array>;
}

export type WindowEvents = {
  ready: [];
  'load-failed': [code: string, description: string, url: string];
  'page-gone': [reason: string, exitCode: number];
  unresponsive: [];
  responsive: [];
  focus: [];
  closed: [];
};

export type FileFilter = { name: string; extension: string };
export type ChosenFile = { name: string; write(data: Uint8Array): Promise<void> };

export type OsPrinter = { name: string; displayName?: string; description?: string; isDefault?: boolean };

export type StringEncryption = {
  isAvailable(): boolean;
  encrypt(text: string): Uint8Array;
  decrypt(bytes: Uint8Array): string;
};

export interface Updater extends EventEmitter<UpdaterEvents> {
  autoDownload: boolean;
  installOnQuit: boolean;
  check(): Promise<void>;
  // Rejects when what was downloaded is not, or no longer, what its maker signed.
  verifyDownload(): Promise<void>;
  quitAndInstall(): void;
}

export type UpdaterEvents = {
  checking: [];
  available: [version: string];
  'not-available': [];
  progress: [percent: number];
  downloaded: [version: string, file: string];
  error: [error: unknown];
};
