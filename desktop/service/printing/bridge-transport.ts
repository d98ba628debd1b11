import { join, posix, win32 } from 'node:path';
import type { World } from '@service/world';
import { PrintError } from './print-error';

// Prints on the printer queues of Windows, which is how USB printers are reached.
export const BRIDGE_EXE_NAME = 'print-bridge.exe';

const BRIDGE_TIMEOUT_MS = 20_000;

const CONFIG_EXIT_CODES: readonly (number | null)[] = [2, 3];
// Windows knows no such printer, or doesn't let us print there.
const CONFIG_WIN32_ERROR = /Win32 error (?:1801|5)\b/;

// Never a program from a network share.
export function isBridgeExePath(path: string): boolean {
  if (/^[\\/]{2}/.test(path)) return false;
  if (!win32.isAbsolute(path) && !posix.isAbsolute(path)) return false;
  return win32.basename(path).toLowerCase() === BRIDGE_EXE_NAME;
}

type Ending = { code: number | null; killed: boolean; stderr: string };

export type BridgeWorld = Pick<World, 'spawn'> & { shell: { program: { resourcesFolder: string } } };

export class BridgeTransport {
  readonly kind = 'bridge';
  readonly #queueName: string;
  readonly #bridgePath: string;
  readonly #world: BridgeWorld;
  readonly #timeoutMs: number;

  // Without a path of its own, the helper is the one that ships with the program.
  constructor(queueName: string, bridgePath: string, world: BridgeWorld, timeoutMs = BRIDGE_TIMEOUT_MS) {
    this.#queueName = queueName.trim();
    this.#bridgePath = bridgePath.trim();
    this.#world = world;
    this.#timeoutMs = timeoutMs;
    if (!this.#queueName)
      throw new PrintError('Windows printer queue name is not configured (Settings → Yazıcı)');
  }

  async print(bytes: Uint8Array): Promise<void> {
    const program = this.#resolveExePath();
    const { code, killed, stderr } = await this.#run(program, bytes).catch((cause) => {
      throw startFailure(program, cause);
    });
    const queue = `queue "${this.#queueName}"`;
    if (killed)
      throw new PrintError(`print bridge timed out after ${this.#timeoutMs}ms (${queue})`, {
        retriable: true,
      });
    if (code !== 0) {
      const retriable = !CONFIG_EXIT_CODES.includes(code) && !CONFIG_WIN32_ERROR.test(stderr);
      const text = stderr.trim() || 'no stderr output';
      throw new PrintError(`print bridge exited with code ${code} for ${queue}: ${text}`, { retriable });
    }
  }

  #resolveExePath(): string {
    if (!this.#bridgePath) return join(this.#world.shell.program.resourcesFolder, BRIDGE_EXE_NAME);
    if (isBridgeExePath(this.#bridgePath)) return this.#bridgePath;
    throw new PrintError('bridge path must be a full local path to print-bridge.exe (Settings → Yazıcı)');
  }

  #run(program: string, bytes: Uint8Array): Promise<Ending> {
    return new Promise((resolve, reject) => {
      const helper = this.#world.spawn(program, ['--printer', this.#queueName], {
        stdio: ['pipe', 'ignore', 'pipe'],
        windowsHide: true,
        // Else Windows would end it together with us, and the last paper of the day with it.
        detached: true,
        timeout: this.#timeoutMs,
        killSignal: 'SIGKILL',
      });
      let stderr = '';
      helper.stderr?.setEncoding('utf8').on('data', (text) => {
        stderr += text;
      });
      helper.on('error', reject);
      helper.on('close', (code) => resolve({ code, killed: helper.killed, stderr }));
      // A helper that ends before it has read everything says why with its exit code.
      helper.stdin?.on('error', () => {});
      helper.stdin?.end(bytes);
    });
  }
}

function startFailure(program: string, cause: NodeJS.ErrnoException): PrintError {
  const message =
    cause.code === 'ENOENT'
      ? `bridge exe missing: print-bridge.exe not found at ${program} — build it from spikes/bridge and place it in resources/ or set its path in Settings`
      : `failed to start print bridge at ${program}: ${cause.message}`;
  return new PrintError(message, { cause });
}
