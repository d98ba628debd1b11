/*
 * Appends failures as text to one log file in the data folder. A startup failure is turned into a
 * message once, and the same message goes to the client log and to the file.
 */
import { appendFileSync } from 'node:fs';
import { join } from 'node:path';
import { type ClientLogConfig, sendClientLog } from './client-log';

const STARTUP_LOG_FILENAME = 'startup-error.log';

function describeStartupError(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  // The stack usually opens with name and message already, so these are put together only without
  // one.
  return error.stack ?? `${error.name}: ${error.message}`;
}

// Answers the entry as it stands in the log. A full disk costs the log, never the service.
export function appendToLog(dataFolder: string, context: string, message: string, at: Date): string {
  const entry = `[${at.toISOString()}] ${context}\n${message}\n\n`;
  try {
    appendFileSync(join(dataFolder, STARTUP_LOG_FILENAME), entry);
  } catch {}
  return entry;
}

export function logStartupFailure(
  dataFolder: string,
  clientLog: ClientLogConfig,
  context: string,
  error: unknown,
  at: Date,
): string {
  const message = describeStartupError(error);
  // Not awaited: the entry below is written at once, however long the network takes.
  void sendClientLog(clientLog, { kind: 'error', context, message });
  return appendToLog(dataFolder, context, message, at);
}
