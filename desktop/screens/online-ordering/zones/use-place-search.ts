/*
 * Looks up places while somebody types and fetches the details of the one picked. `type` marks the
 * text as typed, which lets the effect ask for suggestions after a pause; `pick` loads the place
 * and `reset` closes the search with a new session id. Requests can be overtaken by further
 * typing, so both paths check on return whether their text still counts.
 */
import { autocompletePath, placePath } from '@core/customers/address-search';
import { sendCloud } from '@screens/base/cloud-send';
import { useSend } from '@screens/base/use-send';
import { useLatest } from '@screens/kit/use-latest';
import { useMapsConfig } from '@screens/maps/maps-config';
import {
  type MapsPlaceDto,
  type MapsSuggestionDto,
  mapsPlaceDtoSchema,
  mapsSuggestionDtoSchema,
} from '@shared/records/maps/map-search';
import { useEffect, useRef, useState } from 'react';
import * as z from 'zod';

const DEBOUNCE_MS = 250;
const suggestionList = z.array(mapsSuggestionDtoSchema);

// Places for the text that somebody types, and all about the one that is picked.
export function usePlaceSearch(kind: 'address' | 'neighbourhood', onPick: (place: MapsPlaceDto) => void) {
  const canSearch = useMapsConfig()?.configured ?? false;
  const [text, setText] = useState('');
  // A picked text is searched for no more.
  const [isTyped, setTyped] = useState(false);
  const [suggestions, setSuggestions] = useState<readonly MapsSuggestionDto[]>([]);
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const { send, isBusy } = useSend(setErrorKey);
  // Suggestions and the place that ends them are paid for as one session.
  const session = useRef(crypto.randomUUID());
  const newestText = useLatest(text);

  useEffect(() => {
    const path = canSearch && isTyped ? autocompletePath(text, session.current) : null;
    if (!path) return setSuggestions([]);
    // Clearing the timer stops a request that has not gone out yet. This flag drops the answer of
    // one that has.
    let isNewest = true;
    const timer = setTimeout(async () => {
      const answer = await sendCloud('GET', `${path}&kind=${kind}`, undefined, suggestionList);
      if (!isNewest) return;
      setErrorKey(answer.ok ? null : answer.errorKey);
      setSuggestions(answer.ok ? answer.data : []);
    }, DEBOUNCE_MS);
    return () => {
      isNewest = false;
      clearTimeout(timer);
    };
  }, [text, isTyped, canSearch, kind]);

  function type(next: string) {
    setTyped(true);
    setText(next);
  }

  // With the text no longer typed, the effect empties the suggestions and sends nothing.
  function reset(next = '') {
    setTyped(false);
    setText(next);
    session.current = crypto.randomUUID();
  }

  async function pick({ placeId }: MapsSuggestionDto, keepsText: boolean) {
    const path = placePath(placeId, session.current);
    const found = await send('place', () => sendCloud('GET', path, undefined, mapsPlaceDtoSchema));
    // After a failure the text and the suggestions stay, so another pick is possible.
    if (!found) return;
    setErrorKey(null);
    // Whoever types on already looks for the next place.
    const isNext = newestText.current !== text;
    // `text` is the value from the render in which the pick was made. If the field has moved on,
    // it is left alone. A place that should have stayed in the field is then dropped too, while
    // one that is only handed on (`keepsText` false) still reaches `onPick`.
    if (!isNext) reset(keepsText ? found.data.fullText : '');
    if (!isNext || !keepsText) onPick(found.data);
  }

  const isPicked = text !== '' && !isTyped;
  return { text, isPicked, suggestions, errorKey, isResolving: isBusy('place'), type, reset, pick };
}
