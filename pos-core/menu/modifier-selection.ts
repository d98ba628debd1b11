/*
 * Keeps the options picked for a product, by group, and checks them against each group's limits. A
 * toggle returns a new map and leaves the given one alone, and validation reads such a map without
 * changing it.
 */
import type { MenuSnapshotModifierGroup } from '@shared/domain/menu/menu-snapshot';

// By group id, the ids of the options picked there, in the order of picking.
export type ModifierSelection = ReadonlyMap<string, readonly string[]>;

export type ModifierViolation = { groupId: string } & (
  | { kind: 'duplicate' }
  | { kind: 'under'; required: number }
  | { kind: 'over'; allowed: number }
);

type GroupLimits = Pick<MenuSnapshotModifierGroup, 'id' | 'minSelect' | 'maxSelect'>;

// In a group that allows a single option, picking another one replaces it.
export function toggleModifierSelection(
  selected: ModifierSelection,
  groupId: string,
  modifierId: string,
  single: boolean,
): ModifierSelection {
  const picked = selected.get(groupId) ?? [];
  const left = picked.filter((id) => id !== modifierId);
  // A shorter list means that the option was picked already, so this press takes it off. The group
  // then keeps its entry, even with an empty list.
  if (left.length < picked.length) return new Map(selected).set(groupId, left);
  return new Map(selected).set(groupId, single ? [modifierId] : [...picked, modifierId]);
}

function groupViolations(group: GroupLimits, picked: readonly string[]): ModifierViolation[] {
  const { id: groupId, minSelect, maxSelect } = group;
  // Limits count distinct ids: the same option twice in a group with a maximum of 1 is a
  // duplicate, but not over.
  const distinct = new Set(picked).size;
  const violations: ModifierViolation[] = [];
  if (distinct < picked.length) violations.push({ groupId, kind: 'duplicate' });
  if (distinct < minSelect) violations.push({ groupId, kind: 'under', required: minSelect });
  if (distinct > maxSelect) violations.push({ groupId, kind: 'over', allowed: maxSelect });
  return violations;
}

export const validateModifierSelections = (
  groups: readonly GroupLimits[],
  selectedByGroup: ModifierSelection,
): ModifierViolation[] =>
  groups.flatMap((group) => groupViolations(group, selectedByGroup.get(group.id) ?? []));
