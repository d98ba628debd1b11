import type {
  RestaurantSettingsDto,
  RestaurantSettingsPatch,
} from '@shared/domain/settings/restaurant-settings';

// The settings that a tab owns, each whole; or the text that says what is wrong with what was typed.
export type PatchResult = { ok: true; patch: RestaurantSettingsPatch } | { ok: false; error: string };

// How a tab edits its settings. One object for as long as its rules stay the same, never a new one for each display.
export type DraftSpec<Draft> = {
  fromSettings: (settings: RestaurantSettingsDto) => Draft;
  toPatch: (draft: Draft) => PatchResult;
  // Puts what was typed into what another till has saved meanwhile, where that can't be done field by field: in a list,
  // which would lose their rows, or in hours, whose end says nothing without the rest of the day.
  joins?: {
    [Key in keyof RestaurantSettingsPatch]?: Join<NonNullable<RestaurantSettingsPatch[Key]>>;
  };
};

type Join<Value> = (typed: Value, before: Value, theirs: Value) => Value;

export type DraftState<Draft> = {
  draft: Draft;
  // The draft before somebody typed into it.
  untouched: Draft;
  // The newest settings, as a draft.
  stored: Draft;
  spec: DraftSpec<Draft>;
};

const isBlock = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

// Fields may come in any order.
const stableJson = (value: unknown) =>
  JSON.stringify(value, (_, part) =>
    isBlock(part) ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1))) : part,
  );

const isSame = (value: unknown, other: unknown) => stableJson(value) === stableJson(other);

// A draft that breaks a rule is never the same as another.
const isSamePatch = (result: PatchResult, other: PatchResult) =>
  result.ok && other.ok && isSame(result.patch, other.patch);

export const isDraftDirty = <Draft>({ draft, stored, spec }: DraftState<Draft>): boolean =>
  !isSamePatch(spec.toPatch(draft), spec.toPatch(stored));

export function freshDraft<Draft>(
  settings: RestaurantSettingsDto,
  spec: DraftSpec<Draft>,
): DraftState<Draft> {
  const draft = spec.fromSettings(settings);
  return { draft, untouched: draft, stored: draft, spec };
}

// Other settings have come, or the tab's rules have changed with the day.
export function seedDraft<Draft>(
  known: DraftState<Draft> | null,
  settings: RestaurantSettingsDto,
  spec: DraftSpec<Draft>,
): DraftState<Draft> {
  const fresh = freshDraft(settings, spec);
  if (!known) return fresh;
  const { draft, untouched } = known;
  const { stored } = fresh;
  // Nothing of this tab is different: its fields stay the ones in which the cursor stands.
  if (isSamePatch(spec.toPatch(draft), spec.toPatch(stored)))
    return { draft, untouched: draft, stored, spec };
  const isUntouched = isSamePatch(known.spec.toPatch(draft), known.spec.toPatch(untouched));
  return isUntouched ? fresh : { draft, untouched, stored, spec };
}

// What was typed, put into the newest settings; null when they hold it already.
// What nobody touched here keeps the value that another till has given it meanwhile.
export function changesToSend<Draft>(
  { draft, untouched, spec }: DraftState<Draft>,
  newest: RestaurantSettingsDto,
): RestaurantSettingsPatch | null {
  const stored: Record<string, unknown> = newest;
  const before = valuesOf(spec.toPatch(untouched));
  // As this tab would store them, without an exception for a day that has passed.
  const theirs = { ...stored, ...valuesOf(spec.toPatch(spec.fromSettings(newest))) };
  const joins = spec.joins as Record<string, Join<unknown> | undefined> | undefined;
  const changes = Object.entries(valuesOf(spec.toPatch(draft)))
    .map(([key, typed]) => {
      const join = typed && before[key] && theirs[key] ? joins?.[key] : undefined;
      return [key, (join ?? joinEdits)(typed, before[key], theirs[key])] as const;
    })
    .filter(([key, value]) => !isSame(value, stored[key]));
  return changes.length > 0 ? Object.fromEntries(changes) : null;
}

const valuesOf = (result: PatchResult): Record<string, unknown> => (result.ok ? result.patch : {});

// What means something only as a whole: the last till to change it decides.
export const joinWhole = <Value>(typed: Value, before: Value, theirs: Value): Value =>
  isSame(typed, before) ? theirs : typed;

// The cloud replaces a block whole, so two tills may each have changed another field of it, or of a block within it.
export function joinEdits(typed: unknown, before: unknown, theirs: unknown): unknown {
  if (!isBlock(typed) || !isBlock(before) || !isBlock(theirs)) return joinWhole(typed, before, theirs);
  const fields = Object.entries(typed);
  return Object.fromEntries(
    fields.map(([name, value]) => [name, joinEdits(value, before[name], theirs[name])]),
  );
}

// The rows that were added, changed or removed here, put into the list as another till has left it.
export function joinRows<Row>(
  typed: readonly Row[],
  before: readonly Row[],
  theirs: readonly Row[],
  isSameRow: (row: Row, other: Row) => boolean,
): Row[] {
  const find = (rows: readonly Row[], row: Row) => rows.find((each) => isSameRow(each, row));
  const edited = typed.filter((row) => !isSame(row, find(before, row)));
  const kept = theirs.filter((row) => find(typed, row) || !find(before, row));
  return [...kept.map((row) => find(edited, row) ?? row), ...edited.filter((row) => !find(kept, row))];
}
