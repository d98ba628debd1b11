import { autocompletePath, editKeepsPick, placePath, withPlaceName } from '@core/customers/address-search';
import type { MapPick } from '@core/customers/new-address';
import { apiRequest } from '@screens/base/api';
import { sendCloud } from '@screens/base/cloud-send';
import { useLatest } from '@screens/kit/use-latest';
import {
  type MapsSuggestionDto,
  mapsPlaceDtoSchema,
  mapsSuggestionDtoSchema,
} from '@shared/records/maps/map-search';
import { useEffect, useRef, useState } from 'react';
import * as z from 'zod';
import { useMapsConfig } from '../maps-config';

const DEBOUNCE_MS = 250;
// Saving waits for the place of a pick, but not for a map that hangs.
const PLACE_MS = 5000;

export type PickedPlace = MapPick;

export type AddressText = {
  value: string;
  onChange: (text: string) => void;
  // A suggestion was picked and its place on the map is known.
  onPick?: (place: PickedPlace) => void;
  // The text is no longer that of a pick, if it ever was.
  onPickLost?: () => void;
};

type Found = { suggestions: readonly MapsSuggestionDto[]; errorKey: string | null };

async function search(path: string): Promise<Found> {
  const answer = await apiRequest('GET', path);
  if (!answer.ok) return { suggestions: [], errorKey: answer.errorKey };
  const { data = [] } = z.array(mapsSuggestionDtoSchema).safeParse(answer.body);
  return { suggestions: data, errorKey: null };
}

// Suggestions for the address that staff type, and the place on the map of the one they pick.
export function useAddressSearch(address: AddressText) {
  const { value } = address;
  const owner = useLatest(address);
  const config = useMapsConfig();
  const canSearch = config?.configured ?? false;
  const [found, setFound] = useState<Found>({ suggestions: [], errorKey: null });
  const [isSearching, setSearching] = useState(false);
  // The pick whose place is looked up.
  const [resolving, setResolving] = useState<string | null>(null);
  // Suggestions and the place that ends them are paid for as one session.
  const session = useRef(crypto.randomUUID());
  const pickedText = useRef<string | null>(null);
  // Since the last pick, whose text is never searched for.
  const edits = useRef(0);

  const forgetSuggestions = () => setFound(({ errorKey }) => ({ suggestions: [], errorKey }));

  useEffect(() => {
    if (!canSearch || edits.current === 0) return;
    const path = autocompletePath(value, session.current);
    if (!path) return forgetSuggestions();
    let isNewest = true;
    const timer = setTimeout(async () => {
      const answer = await search(path);
      if (!isNewest) return;
      setFound(answer);
      setSearching(false);
    }, DEBOUNCE_MS);
    setSearching(true);
    return () => {
      isNewest = false;
      clearTimeout(timer);
      setSearching(false);
    };
  }, [value, canSearch]);

  function edit(text: string) {
    edits.current += 1;
    if (!editKeepsPick(pickedText.current, text)) {
      pickedText.current = null;
      setResolving(null);
      address.onPickLost?.();
    }
    address.onChange(text);
  }

  // The suggested text stands at once, so that staff can go on; its place on the map follows.
  async function pick({ placeId, mainText, fullText }: MapsSuggestionDto) {
    const suggested = withPlaceName(mainText, fullText);
    const path = placePath(placeId, session.current);
    session.current = crypto.randomUUID();
    pickedText.current = suggested;
    edits.current = 0;
    forgetSuggestions();
    address.onPickLost?.();
    address.onChange(suggested);

    const endWaiting = () => setResolving((newest) => (newest === suggested ? null : newest));
    setResolving(suggested);
    const patience = setTimeout(endWaiting, PLACE_MS);
    const answer = await sendCloud('GET', path, undefined, mapsPlaceDtoSchema);
    clearTimeout(patience);
    endWaiting();
    // Another text has no place, a door number behind this one changes nothing.
    if (!answer.ok || pickedText.current !== suggested) return;
    const { district, city, lat, lng, fullText: found } = answer.data;
    const isEdited = edits.current > 0;
    const text = isEdited ? owner.current.value : withPlaceName(mainText, found || fullText);
    if (!isEdited) {
      pickedText.current = text;
      owner.current.onChange(text);
    }
    owner.current.onPick?.({ fullText: text, district, city, lat, lng });
  }

  return {
    ...found,
    canSearch,
    isSearching,
    hasShop: Boolean(config?.shop),
    isResolving: resolving !== null,
    edit,
    pick,
  };
}
