/*
 * A search field that suggests places and, if the caller gives `own`, also offers the typed text
 * itself as the last row. `usePlaceSearch` holds the text, the suggestions and the error, and is
 * given `onPick` to deliver the place. A typed row bypasses that: it clears the field and goes
 * straight to `own.onPick`.
 */
import { useErrorText } from '@screens/base/error-text';
import { Hint } from '@screens/kit/hint';
import { SuggestInput } from '@screens/kit/suggest-input';
import type { MapsPlaceDto, MapsSuggestionDto } from '@shared/records/maps/map-search';
import { MapPin, Plus } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { usePlaceSearch } from './use-place-search';

/**
 * Counted after trimming, so " a " offers no row of its own and "ab" does.
 */
const TYPED_MIN = 2;

type PlaceSearchProps = {
  kind: 'address' | 'neighbourhood';
  label: string;
  placeholder: string;
  // The text of the place stays in the field.
  keepsText?: boolean;
  onPick: (place: MapsPlaceDto) => void;
  /**
   * Runs after the search has taken the new text, on each change by typing.
   */
  onType?: () => void;
  // Offers the typed text itself, also where no place can be searched for.
  own?: { label: (typed: string) => string; onPick: (typed: string) => void };
  busyText: string;
};

/**
 * Told apart by the presence of `typed`, so a suggestion must never have a field of that name.
 * There is at most one typed row, which is why a fixed key is enough for it.
 */
type Row = MapsSuggestionDto | { typed: string };

export function PlaceSearch({
  kind,
  label,
  placeholder,
  keepsText = false,
  onPick,
  onType,
  own,
  busyText,
}: PlaceSearchProps) {
  const errorText = useErrorText();
  const { text, isPicked, suggestions, errorKey, isResolving, type, reset, pick } = usePlaceSearch(
    kind,
    onPick,
  );
  const field = useRef<HTMLInputElement>(null);
  const typed = text.trim();
  const rows: Row[] = [...suggestions, ...(own && typed.length >= TYPED_MIN ? [{ typed }] : [])];

  // The next address takes the place of the one that was picked.
  useEffect(() => {
    // Selecting the picked text lets the next keystroke replace it. The focus check keeps this
    // from happening when the user has already moved on to another field.
    if (isPicked && document.activeElement === field.current) field.current?.select();
  }, [isPicked]);

  function choose(row: Row) {
    // `void` drops what `pick` returns, so `choose` itself gives nothing back.
    if (!('typed' in row)) return void pick(row, keepsText);
    // Clearing the field first is harmless to the pick, since `row` holds its own copy of the
    // typed text.
    reset();
    own?.onPick(row.typed);
  }

  return (
    <>
      <SuggestInput
        size="sm"
        ref={field}
        isReplaced={keepsText}
        aria-label={label}
        placeholder={placeholder}
        listLabel={label}
        value={text}
        onChange={(next) => {
          type(next);
          onType?.();
        }}
        suggestions={rows}
        keyOf={(row) => ('typed' in row ? 'typed' : row.placeId)}
        onPick={choose}
        isWaiting={isResolving}
      >
        {(row) =>
          'typed' in row ? (
            <>
              <Plus aria-hidden className="text-dim" />
              {own?.label(row.typed)}
            </>
          ) : (
            <>
              <MapPin aria-hidden className="text-dim" />
              <span>
                <strong className="font-semibold">{row.mainText}</strong>
                {row.secondaryText && <span className="text-dim"> · {row.secondaryText}</span>}
              </span>
            </>
          )
        }
      </SuggestInput>
      {isResolving && <Hint role="status">{busyText}</Hint>}
      {errorKey && (
        <Hint role="alert" className="text-err">
          {errorText(errorKey, 'maps.upstream_failed')}
        </Hint>
      )}
    </>
  );
}
