import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import type { OsPrinter } from './shell';

// A print service that hangs must not hold up the search for printers.
const LIMITS = { timeout: 10_000, windowsHide: true };

// One queue a line. Without the first part, Turkish names arrive in the console's own code page.
const WINDOWS_QUEUES = `[Console]::OutputEncoding = [Text.Encoding]::UTF8;
Get-CimInstance Win32_Printer | ForEach-Object { $_ | Select-Object Name, Comment, Default | ConvertTo-Json -Compress }`;

type Run = (program: string, args: readonly string[]) => Promise<string>;

async function runProgram(program: string, args: readonly string[]): Promise<string> {
  const env = { ...process.env, LC_ALL: 'C' };
  const { stdout } = await promisify(execFile)(program, args, { ...LIMITS, env });
  return stdout;
}

export async function listPrinters(platform = process.platform, run: Run = runProgram): Promise<OsPrinter[]> {
  if (platform !== 'win32') return readCupsQueues(await run('lpstat', ['-l', '-p', '-d']));
  const script = ['-NoProfile', '-NonInteractive', '-Command', WINDOWS_QUEUES];
  return readWindowsQueues(await run('powershell', script));
}

function readCupsQueues(listing: string): OsPrinter[] {
  const defaultName = /^system default destination: (\S+)/m.exec(listing)?.[1];
  const queues = listing.matchAll(/^printer (\S+).*?^\tDescription: ([^\n]*)$/gms);
  return Array.from(queues, ([, name = '', description]) => ({
    name,
    description,
    isDefault: name === defaultName,
  }));
}

function readWindowsQueues(listing: string): OsPrinter[] {
  // This also takes off the mark that some consoles put in front.
  const lines = listing.split('\n').map((line) => line.trim());
  return lines.filter(Boolean).map((line) => {
    const queue: { Name: string; Comment: string | null; Default: boolean } = JSON.parse(line);
    return { name: queue.Name, description: queue.Comment ?? '', isDefault: queue.Default };
  });
}
