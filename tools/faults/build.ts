/*
 * Builds everything the fault trials run: the whole program, and a bundle of the service for Node
 * in the subfolder "windowless".
 */
import { join, resolve } from 'node:path';
import { build } from 'vite';
import { buildProgram } from '../build';

// The program, and beside it its service without a window.
export async function buildForFaults(folder: string) {
  // The two external packages are native modules, whose binaries cannot be bundled into the
  // script.
  await Promise.all([
    buildProgram(folder),
    build({
      configFile: false,
      logLevel: 'warn',
      resolve: { tsconfigPaths: true },
      ssr: { noExternal: true, external: ['better-sqlite3', '@napi-rs/keyring'] },
      build: {
        ssr: 'tools/faults/windowless-service.ts',
        outDir: resolve(join(folder, 'windowless')),
        target: 'node20',
        sourcemap: true,
        chunkSizeWarningLimit: 10_000,
      },
    }),
  ]);
}
