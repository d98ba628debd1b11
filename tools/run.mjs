// node tools/run.mjs TOOL …: sets up what is missing, then runs tools/TOOL.ts.
import './set-up.mjs';

const [name] = process.argv.splice(2, 1);
const { register } = await import('tsx/esm/api');
register();
await import(`./${name}.ts`);
