import { join, resolve } from 'node:path';
import { build } from 'vite';

// Builds the screens, the bridge script and the service into one folder; whoever runs it there needs nothing else.
export async function buildProgram(folder: string, mode: 'production' | 'packaged' = 'production') {
  // A relative one would be taken as relative to the screens.
  const out = resolve(folder);
  const common = { mode, logLevel: 'warn' as const };
  // Nothing is fetched over a slow line here, so large files are no fault.
  const chunkSizeWarningLimit = 10_000;
  await Promise.all([
    build({ ...common, build: { outDir: join(out, 'screens'), chunkSizeWarningLimit } }),
    build({
      ...common,
      configFile: 'vite.service.config.ts',
      build: { outDir: join(out, 'service'), chunkSizeWarningLimit },
    }),
    build({
      ...common,
      configFile: false,
      resolve: { tsconfigPaths: true },
      build: {
        outDir: join(out, 'bridge'),
        emptyOutDir: true,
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
