/*
 * Checks what staff are told about message templates: the outcome of a submission, whether
 * anything can still be sent in, the tone of a kind and a sample text. The states are derived from
 * NOT_CONNECTED, so they hold the same rows in the same order.
 */
import { expect, test } from 'vitest';
import {
  canSubmit,
  messageStatus,
  NOT_CONNECTED,
  sampleMessage,
  submittedOutcome,
} from './order-message-templates';

type Status = (typeof NOT_CONNECTED)['templates'][number]['status'];

/**
 * Statuses go to rows by position, and rows past the end of the list are APPROVED. So stateOf() is
 * a connected state with everything approved.
 */
const stateOf = (...statuses: Status[]) => ({
  connected: true,
  templates: NOT_CONNECTED.templates.map((row, index) => ({ ...row, status: statuses[index] ?? 'APPROVED' })),
});

test.each<[string, Status[]]>([
  ['approved', []],
  ['pending', ['PENDING', 'PENDING']],
  ['rejected', ['PENDING', 'REJECTED']],
  ['other', ['PAUSED']],
])('templates that were sent to Meta: %s', (outcome, statuses) => {
  expect(submittedOutcome(stateOf(...statuses))).toBe(outcome);
});

test('what is missing can be sent, once a number is connected', () => {
  expect(canSubmit(NOT_CONNECTED)).toBe(false);
  expect(canSubmit(stateOf())).toBe(false);
  expect(messageStatus(NOT_CONNECTED, 'READY')).toMatchObject({ tone: 'err' });
  expect(messageStatus(stateOf(), 'READY')).toMatchObject({ tone: 'ok' });
  expect(sampleMessage('READY', 'Deniz', null)).toContain(
    'Merhaba Deniz, Restoranımız siparişiniz (No: 128)',
  );
});
