import { join } from 'node:path';
import { build } from 'vite';

// Builds the screens, the bridge script and the service into one folder; whoever runs it there needs nothing else.
export async function buildProgram(folder: string, mode: 'production' | 'packaged' = 'production') {
  const quiet = { mode, logLevel: 'warn' as const };
  await Promise.all([
    build({ ...quiet, build: { outDir: join(folder, 'screens') } }),
    build({ ...quiet, configFile: 'vite.service.config.ts', build: { outDir: join(folder, 'service') } }),
    build({
      ...quiet,
      configFile: false,
      resolve: { tsconfigPaths: true },
      build: {
        outDir: join(folder, 'bridge'),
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
