import { expect, test } from 'vitest';
import answers from './older-cloud.json';

// What a cloud sends that is older than this program, by the record that reads it and only what that needs. A field that came
// later has a default (or may be missing): without one, the whole list that it belongs to could not be read any more.
test.each(Object.entries(answers))('an older cloud is understood: %s', async (name, answer) => {
  const [file, record] = name.split('#');
  const { [record!]: schema } = await import(`./${file}`);
  expect(schema.safeParse(answer).error?.issues ?? []).toEqual([]);
});
