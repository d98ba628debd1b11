/*
 * Checks brokenPromises against one evening in which all holds: each case replaces a few of its
 * facts and names the exact complaints that must follow.
 */
import { expect, test } from 'vitest';
import { brokenPromises, type Facts, paperOf, RECEIPT } from './promises';

const receipt = (note: string) => paperOf(note, RECEIPT);

/**
 * Holds although it looks odd. Receipt 1 came out twice, but was interrupted once, and 2 is not
 * more than 1 + 1. Number 7 is listed twice, but for the same note, so it counts once.
 */
const quietEvening: Facts = {
  confirmed: ['1', '2'],
  refused: ['3'],
  accepted: ['4'],
  inCloud: ['1', '4'],
  failed: ['2'],
  provisionalNumbers: [
    { note: '1', number: '2026-12-22 7' },
    { note: '1', number: '2026-12-22 7' },
    { note: '2', number: '2026-12-22 8' },
  ],
  jobs: ['1', '2', '4'].map(receipt),
  papers: ['1', '1', '2', '4'].map(receipt),
  interrupted: [receipt('1')],
  lost: [],
  outdated: [],
  damage: [],
};

test.each<{ name: string; facts: Partial<Facts>; broken: string[] }>([
  { name: 'nothing', facts: {}, broken: [] },
  {
    name: 'a lost order',
    facts: { failed: [] },
    broken: [
      'confirmed, but neither in the cloud nor among the failed: 2',
      'paper without an order: 2 / receipt',
    ],
  },
  { name: 'a doubled order', facts: { inCloud: ['1', '4', '4'] }, broken: ['made twice: 4'] },
  {
    name: 'a refusal that was none',
    facts: { refused: ['1'] },
    broken: ['refused, and made all the same: 1'],
  },
  {
    name: 'a forgotten paper',
    facts: { jobs: ['1', '2'].map(receipt) },
    broken: ['never given to the printer: 4'],
  },
  {
    name: 'a paper that stayed in the queue',
    facts: { papers: ['1', '2'].map(receipt) },
    broken: ['not printed: 4 / receipt'],
  },
  {
    name: 'a second paper without a cause',
    facts: { interrupted: [] },
    broken: ['printed twice without need: 1 / receipt'],
  },
  {
    name: 'a number for two orders',
    facts: { provisionalNumbers: ['1', '2'].map((note) => ({ note, number: '2026-12-22 7' })) },
    broken: ['provisional number given twice: 2026-12-22 7'],
  },
])('$name is found', ({ facts, broken }) => {
  // The spread replaces whole lists and toEqual wants nothing besides, so a case must name every
  // promise that it breaks: without failed, order 2 is missing and its receipt has no order.
  expect(brokenPromises({ ...quietEvening, ...facts })).toEqual(broken);
});
