import { lowerTr } from '@shared/domain/text/lower-tr';

const ADDRESS_SEARCH_MIN_CHARS = 2;
const ADDRESS_SEARCH_MAX_CHARS = 200;

// Half an emoji, left where the text was cut, can't be written into a path.
const withoutBrokenCharacters = (text: string) => text.replace(/\p{Surrogate}/gu, '');

// Null while there is too little to search for.
export function autocompletePath(text: string, session: string): string | null {
  const query = withoutBrokenCharacters(text.trim().slice(0, ADDRESS_SEARCH_MAX_CHARS));
  if (query.length < ADDRESS_SEARCH_MIN_CHARS) return null;
  return `/maps/autocomplete?q=${encodeURIComponent(query)}&session=${encodeURIComponent(session)}`;
}

export const placePath = (placeId: string, session: string) =>
  `/maps/place/${encodeURIComponent(placeId)}?session=${encodeURIComponent(session)}`;

const squash = (text: string) => text.replace(/\s+/g, ' ').trim();

// A door number typed behind the picked street keeps its place on the map, another street doesn't.
export function editKeepsPick(pickedText: string | null, text: string): boolean {
  const picked = squash(pickedText ?? '');
  return picked !== '' && squash(text).startsWith(picked);
}

const STREET_WORDS = new Map([
  ['cad', 'cd'],
  ['caddesi', 'cd'],
  ['sok', 'sk'],
  ['sokak', 'sk'],
  ['sokağı', 'sk'],
  ['bulv', 'blv'],
  ['bulvarı', 'blv'],
  ['mah', 'mh'],
  ['mahallesi', 'mh'],
]);

// "İSTASYON CAD." and "İstasyon Caddesi" are the same street.
export const foldStreet = (address: string) =>
  lowerTr(address)
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)
    .map((word) => STREET_WORDS.get(word) ?? word)
    .join(' ');

// Couriers look for the name on the door: it goes before an address that doesn't say it.
export function withPlaceName(mainText: string, formatted: string): string {
  const name = mainText.trim();
  if (!formatted.trim()) return name;
  return foldStreet(formatted).includes(foldStreet(name)) ? formatted : `${name}, ${formatted}`;
}
