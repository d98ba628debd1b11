import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';
import { lookup } from 'node:dns/promises';
import { connect, type Socket } from 'node:net';
import { type NetworkInterfaceInfo, networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { DesktopShell, type ShellSetup } from '@shell/desktop-shell';
import type { Shell } from '@shell/shell';
import { updateSource } from './app/updates/update-source';

// Everything that the service takes from outside itself. Tests and practice runs hand in another one.
export type World = {
  // An installed build, not a development run.
  packaged: boolean;
  shell: Shell;
  now(): number;
  connect(port: number, host: string): Socket;
  // The first IPv4 address of a machine's name.
  addressOf(host: string): Promise<string>;
  networkInterfaces(): NodeJS.Dict<NetworkInterfaceInfo[]>;
  spawn(program: string, args: readonly string[], options: SpawnOptions): ChildProcess;
};

export function realWorld(practice?: ShellSetup['practice']): World {
  const packaged = import.meta.env.MODE === 'packaged';
  const programFolder = join(import.meta.dirname, '..');
  const updates = packaged ? updateSource(programFolder) : undefined;
  return {
    packaged,
    shell: new DesktopShell({ packaged, programFolder, practice, updates }),
    now: Date.now,
    connect,
    addressOf: async (host) => (await lookup(host, 4)).address,
    networkInterfaces,
    spawn,
  };
}
