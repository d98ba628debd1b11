// When the selected address is removed, the first of the others takes its place.
export function withoutAddress<Address extends { id: string }>(
  addresses: readonly Address[],
  selectedId: string | null,
  removedId: string,
) {
  const left = addresses.filter(({ id }) => id !== removedId);
  return { addresses: left, selectedId: selectedId === removedId ? (left[0]?.id ?? null) : selectedId };
}
