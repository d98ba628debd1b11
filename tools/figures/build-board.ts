// npx tsx tools/figures/build-board.ts: makes dist/figures/board.js, which the yardstick for a changed order takes.
import { resolve } from 'node:path';
import { build } from 'vite';

await build({
  logLevel: 'warn',
  define: { 'process.env.NODE_ENV': '"production"' },
  build: {
    outDir: resolve('dist/figures'),
    lib: { entry: resolve('tools/figures/board.jsx'), formats: ['es'], fileName: () => 'board.js' },
  },
});
