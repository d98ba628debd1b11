import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { LeftOut } from './left-out';

const run = (program: string, ...args: string[]) => execFileSync(program, args, { stdio: 'pipe' });

function mount(folder: string, ...options: string[]) {
  try {
    run('mount', ...options, folder);
  } catch (error) {
    throw new LeftOut(`a disk for it can't be mounted here, which takes root on Linux (${error})`);
  }
}

// EXT4_IOC_SHUTDOWN without writing the log first: from then on nothing reaches the disk, not even what was about to.
const SHUT_DOWN =
  'open my $disk, "<", $ARGV[0]; my $how = pack("L", 2); ioctl($disk, 0x8004587d, $how) // die $!';

// A disk of its own for a till, whose power can be cut.
export function openDisk() {
  const place = mkdtempSync(join(tmpdir(), 'tarlemo-disk-'));
  const image = join(place, 'image');
  const folder = join(place, 'mounted');
  mkdirSync(folder);
  run('truncate', '--size=128M', image);
  run('mkfs.ext4', '-q', image);
  const plugIn = () => mount(folder, '-o', 'loop', image);
  plugIn();
  return {
    folder,
    writeAll: () => run('sync', '--file-system', folder),
    cutPower: () => run('perl', '-e', SHUT_DOWN, folder),
    // Only once nobody uses it any more.
    restorePower() {
      run('umount', folder);
      plugIn();
    },
    // Also while a till that failed still holds it.
    remove() {
      run('umount', '--lazy', folder);
      rmSync(place, { recursive: true });
    },
  };
}

// A disk of so many MB. What is on it is gone with it.
export function openSmallDisk(megabytes: number) {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-small-'));
  mount(folder, '-t', 'tmpfs', '-o', `size=${megabytes}m`, 'tmpfs');
  return {
    folder,
    remove() {
      run('umount', '--lazy', folder);
      rmSync(folder, { recursive: true });
    },
  };
}
