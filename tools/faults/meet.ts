// One fault in a process of its own: the cloud that it runs needs one.
import { FAULTS } from './faults';
import { LeftOut } from './left-out';

const [name, built, seed] = process.argv.slice(2) as [string, string, string];
const title = `${name}=${seed}`;
const startedAt = performance.now();
const seconds = (ms: number) => `${(ms / 1000).toFixed(1)} s`;

try {
  const { what, evenings, counted = 'orders' } = await FAULTS[name]!(built, Number(seed));
  // With no orders every promise holds by itself, so a single evening that counts 0 fails the run,
  // even beside others that have some.
  if (evenings.some(({ count }) => count === 0)) throw new Error(`no ${counted}, so nothing could go wrong`);
  const count = evenings.reduce((sum, evening) => sum + evening.count, 0);
  // The slowest evening speaks for all: 800 ms and 2300 ms are shown as 2.3 s.
  const settledMs = Math.max(...evenings.map((evening) => evening.settledMs));
  const took = seconds(performance.now() - startedAt);
  console.log(`✓ ${title} (${took}): ${what}; ${count} ${counted}, all in order ${seconds(settledMs)} later`);
  process.exit(0);
} catch (error) {
  if (error instanceof LeftOut) {
    console.log(`- ${name} was left out: ${error.message}`);
    // A fault left out ends with 0 like one that passed; only its line of output tells them apart.
    process.exit(0);
  }
  console.error(`✗ ${title}\n`, error);
  process.exit(1);
}
