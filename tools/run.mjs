// node tools/run.mjs TOOL …: sets up what is missing, then runs tools/TOOL.ts.
import { setUp } from './set-up.mjs';

setUp();
const [name] = process.argv.splice(2, 1);
const { register } = await import('tsx/esm/api');
register();
await import(`./${name}.ts`);
