import { listOptionGroups, type OptionGroup, withEntry } from '@core/menu/option-groups';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { useCallback, useMemo, useState } from 'react';

type ChangeGroup = (newest: OptionGroup) => OptionGroup;

type KeepGroup = (group: OptionGroup, change: ChangeGroup) => void;

// All groups that the menu tells of, and those without a product that were in hand since the screen opened.
export function useOptionGroups(categories: readonly MenuSnapshotCategory[]) {
  const [kept, setKept] = useState<readonly OptionGroup[]>([]);
  const groups = useMemo(() => listOptionGroups(categories, kept), [categories, kept]);

  const keep: KeepGroup = useCallback((group, change) => {
    setKept((known) => withEntry(known, change(known.find(({ id }) => id === group.id) ?? group)));
  }, []);
  const drop = useCallback((groupId: string) => {
    setKept((known) => known.filter(({ id }) => id !== groupId));
  }, []);

  return { groups, keep, drop };
}

export type OptionGroups = ReturnType<typeof useOptionGroups>;
