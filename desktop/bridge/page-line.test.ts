/*
 * Plays the service to `openLine`: each answer is built from the last message sent, so that it
 * carries the right `load` and `id`.
 */
import { expect, test } from 'vitest';
import { openLine } from './page-line';
import { type FromPage, toWire } from './wire';

test('who is signed in is asked before anybody wants to know, and anew after news', async () => {
  const asked: FromPage[] = [];
  const { asker, receive } = openLine((message) => asked.push(message));
  const answer = (user: string) => receive(toWire({ ...asked.at(-1), answer: user }));
  const whoIsSignedIn = asker('session:get');

  // The question went out when the line was opened, so this answer is there before the first call.
  answer('Ayşe');
  expect([asked.length, await whoIsSignedIn()]).toEqual([1, 'Ayşe']);

  const later = whoIsSignedIn();
  answer('Burak');
  expect([asked.length, await later]).toEqual([2, 'Burak']);

  const next = openLine((message) => asked.push(message));
  next.receive(toWire({ ...asked.at(-1), answer: 'Burak' }));
  // The news drops the early answer, and `latest` sends a question of its own.
  next.receive(toWire({ push: 'session:changed', payload: 'Ceren' }));
  const latest = next.asker('session:get')();
  next.receive(toWire({ ...asked.at(-1), answer: 'Ceren' }));
  expect(await latest).toBe('Ceren');
});
