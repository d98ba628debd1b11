import { test } from 'vitest';
import { type Cloud, startCloud } from './cloud';
import { signInAt, type Till } from './till';

// A test with a cloud of its own, at which the owner is signed in.
export const cloudTest = test.extend<{ cloud: Cloud; till: Till }>({
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of other fixtures from it
  cloud: async ({}, use) => {
    const cloud = await startCloud();
    await use(cloud);
    await cloud.close();
  },
  till: async ({ cloud }, use) => use(await signInAt(cloud)),
});
