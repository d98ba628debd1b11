/*
 * Checks brokenDeeds against one evening that keeps every promise, then against copies of it with
 * one list replaced. The whole answer is compared, so a case also fails when a second complaint
 * comes along with the expected one.
 */
import { expect, test } from 'vitest';
import { brokenDeeds, type Deed, type DeedFacts } from './deeds';

const done = (name: string): Deed => ({ name, outcome: 'done' });
const refused = (name: string): Deed => ({ name, outcome: 'refused' });
const unsure = (name: string): Deed => ({ name, outcome: 'unsure' });

/**
 * Already holds what is easily taken for a fault: 2 was told as done twice but happened once, 5
 * was refused and later done, and the second paper of 2 is covered by its interruption.
 */
const quietEvening: DeedFacts = {
  deeds: [done('1'), done('2'), done('2'), unsure('3'), refused('4'), refused('5'), done('5')],
  happened: ['1', '2', '3', '5', 'by somebody else'],
  due: ['1', '2'],
  papers: ['1', '2', '2'],
  interrupted: ['2'],
  differences: [],
};

// Where something happened too often, 2 comes twice as well and passes, because two deeds asked
// for it.
test.each<{ name: string; facts: Partial<DeedFacts>; broken: string[] }>([
  { name: 'nothing', facts: {}, broken: [] },
  {
    name: 'something told as done that never happened',
    facts: { happened: ['1', '3', '5'] },
    broken: ['told as done, and missing: 2'],
  },
  {
    name: 'a refusal that was none',
    facts: { happened: ['1', '2', '4', '5'] },
    broken: ['refused, and done all the same: 4'],
  },
  {
    name: 'what happened once more than it was wanted',
    facts: { happened: ['1', '2', '2', '3', '3', '5'] },
    broken: ['done more often than asked for: 3 (2 times)'],
  },
  { name: 'a lost paper', facts: { papers: ['2'] }, broken: ['not printed: 1'] },
  {
    name: 'a second paper without a cause',
    facts: { interrupted: [] },
    broken: ['printed twice without need: 2'],
  },
  {
    name: 'a difference',
    facts: { differences: ['the board of Ece'] },
    broken: ['not the same everywhere: the board of Ece'],
  },
])('$name is found', ({ facts, broken }) => {
  expect(brokenDeeds({ ...quietEvening, ...facts })).toEqual(broken);
});
