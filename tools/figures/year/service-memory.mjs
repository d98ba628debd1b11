// Loaded into the service before its own code: on a signal it says what it holds once all waste is collected.
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

setFlagsFromString('--expose-gc');
const collect = runInNewContext('gc');
const say = (what) => console.log(`[figures] ${JSON.stringify(what)}`);

say({ pid: process.pid });
process.on('SIGUSR2', () => {
  collect();
  collect();
  say(process.memoryUsage());
});
