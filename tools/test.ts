/*
 * Runs the linter, the type check and two rounds of tests as child processes, prints a line for
 * each and ends with the sums. Each run gives an Outcome: a check counts as one, a round of tests
 * by the numbers in the JSON report that vitest leaves in a temporary folder. The exit code is 1
 * as soon as one thing has failed.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { needBrowser } from './browser';

type Outcome = { passed: number; failed: number };

const reports = mkdtempSync(join(tmpdir(), 'tarlemo-reports-'));

/**
 * A failing program doesn't reject; it answers succeeded: false, also when a signal ended it and
 * the code is null. Waiting for close rather than exit makes sure that the output is complete.
 */
function run(program: string, ...args: string[]): Promise<{ succeeded: boolean; output: string }> {
  return new Promise((resolve) => {
    const child = spawn(join('node_modules', '.bin', program), args, {
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
      env: { ...process.env, NO_COLOR: '1' },
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text: string) => {
        output += text;
      });
    }
    child.on('close', (code) => resolve({ succeeded: code === 0, output }));
  });
}

function tell(name: string, succeeded: boolean, output: string, startedAt: number) {
  const seconds = ((performance.now() - startedAt) / 1000).toFixed(1);
  if (!succeeded) console.log(output);
  console.log(`${succeeded ? '✓' : '✗'} ${name} (${seconds} s)`);
}

async function check(name: string, program: string, ...args: string[]): Promise<Outcome> {
  const startedAt = performance.now();
  const { succeeded, output } = await run(program, ...args);
  tell(name, succeeded, output, startedAt);
  return succeeded ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 };
}

async function tests(name: string, ...projects: string[]): Promise<Outcome> {
  const startedAt = performance.now();
  // Named after the first project, so node.json and program.json don't overwrite each other.
  const report = join(reports, `${projects[0]}.json`);
  const { succeeded, output } = await run(
    'vitest',
    'run',
    ...projects.flatMap((project) => ['--project', project]),
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${report}`,
  );
  tell(name, succeeded, output, startedAt);
  return countTests(report, succeeded);
}

// A file that doesn't load or a set-up that fails has no failed test, but has failed all the same.
function countTests(report: string, succeeded: boolean): Outcome {
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'));
    // With no failed test but a bad exit code this gives 1; with 3 failed tests it stays 3.
    return { passed: numPassedTests, failed: numFailedTests || (succeeded ? 0 : 1) };
  } catch {
    // A report that is absent or can't be parsed counts as one failure, whatever the exit code
    // was.
    return { passed: 0, failed: 1 };
  }
}

needBrowser();
const outcomes = await Promise.all([
  check('format and lint', 'biome', 'ci', '--colors=off', '--error-on-warnings', '.'),
  check('types', 'tsc', '-b'),
  tests('rules, service and screens', 'node', 'page'),
]);
// Last and alone: each of its programs needs a browser, a cloud and time to answer in.
outcomes.push(await tests('the whole program', 'program'));
// Both rounds have read their reports by now.
rmSync(reports, { recursive: true, force: true });

const sum = (key: keyof Outcome) => outcomes.reduce((total, outcome) => total + outcome[key], 0);
const failed = sum('failed');
console.log(`${sum('passed')} passed, ${failed} failed`);
// Setting the code instead of calling exit lets output that is still pending get written.
process.exitCode = failed ? 1 : 0;
