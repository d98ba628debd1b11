import { expect, test } from 'vitest';
import { toggleId } from './toggle-id';

test('what is picked twice is not picked', () => {
  expect(toggleId(['r1'], 'r2')).toEqual(['r1', 'r2']);
  expect(toggleId(['r1', 'r2'], 'r1')).toEqual(['r2']);
});
