import { join, resolve } from 'node:path';
import { build } from 'vite';

// Builds the screens, the bridge script and the service into one folder; whoever runs it there needs nothing else.
export async function buildProgram(folder: string, mode: 'production' | 'packaged' = 'production') {
  // A relative one would be taken as relative to the screens.
  const out = resolve(folder);
  const quiet = { mode, logLevel: 'warn' as const };
  await Promise.all([
    build({ ...quiet, build: { outDir: join(out, 'screens') } }),
    build({ ...quiet, configFile: 'vite.service.config.ts', build: { outDir: join(out, 'service') } }),
    build({
      ...quiet,
      configFile: false,
      resolve: { tsconfigPaths: true },
      build: {
        outDir: join(out, 'bridge'),
        target: 'es2023',
        lib: {
          entry: 'desktop/bridge/page.ts',
          formats: ['iife'],
          name: 'bridge',
          fileName: () => 'page.js',
        },
      },
    }),
  ]);
}
