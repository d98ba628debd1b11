/**
 * Orders entries by ascending number, optionally only the active ones, without reordering the
 * given array.
 */
type Sorted = { sortOrder: number };

export const bySortOrder = (a: Sorted, b: Sorted) => a.sortOrder - b.sortOrder;

type Listed = Sorted & { active: boolean };

export const activeInOrder = <Entry extends Listed>(entries: readonly Entry[]) =>
  entries.filter(({ active }) => active).sort(bySortOrder);
