/*
 * Keeps the restaurant's address and pin while they are edited, looks up the address of a moved
 * pin and saves the result. What is shown is layered: edits first, then an address found
 * automatically, then the stored place and last the one kept on this computer. A second view,
 * `chosen`, leaves this computer's place out and decides what is dirty. A save goes to the cloud
 * first and then to the device settings, and a counter keeps late look-ups from overwriting newer
 * edits.
 */
import type { MapPick } from '@core/customers/new-address';
import {
  isShopPlaceChanged,
  pointOf,
  type ShopPin,
  type ShopPlace,
  shopPlacePatch,
  storedPin,
} from '@core/settings/shop-place';
import { useAccountRestaurants } from '@screens/base/account-restaurants';
import { sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { changeRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { useIsOwner } from '@screens/base/session';
import type { ShowToast } from '@screens/base/show-toast';
import { loadMapsConfig } from '@screens/maps/maps-config';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { mapsReverseDtoSchema } from '@shared/records/maps/map-search';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { DeviceForm } from '../use-device-form';

// Where the restaurant is, with the edits that are not saved yet.
export function useShopPlace(device: DeviceForm, showToast: ShowToast) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const isOwner = useIsOwner();
  const stored = useRestaurantSettings();
  const { restaurants } = useAccountRestaurants();
  const { run, isBusy } = useRunOnce();
  const [edited, setEdited] = useState<Partial<ShopPlace>>({});
  // What was filled in by itself for a place without an address.
  const [found, setFound] = useState<ShopPlace | null>(null);
  const [isResolving, setResolving] = useState(false);
  // Number of the latest look-up or edit. It is a ref because running look-ups must see the
  // current number, not the one from their own render.
  const lookUps = useRef(0);

  // The place kept on this computer has coordinates only, so it gets a null city and district
  // below. It is used when the restaurant has no pin.
  const onDevice =
    device.stored && pointOf(device.stored.dispatch.restaurantLat, device.stored.dispatch.restaurantLng);
  const known = stored && (storedPin(stored) ?? (onDevice && { ...onDevice, city: null, district: null }));
  const filledIn = stored?.shopAddress ? null : found;
  // Without what this computer has kept, which may be the place of another restaurant.
  const pin = stored && storedPin(stored);
  // A found address belongs to the restaurant only if the restaurant has a pin. With no stored pin
  // and 40.99 on this computer, the card shows 40.99 while `chosen.pin` stays null, so nothing is
  // dirty.
  const own = (pin && filledIn) ?? { address: stored?.shopAddress ?? '', pin };
  const chosen: ShopPlace = { address: edited.address ?? own.address, pin: edited.pin ?? own.pin };
  const place: ShopPlace = {
    address: edited.address ?? filledIn?.address ?? chosen.address,
    pin: edited.pin ?? filledIn?.pin ?? known,
  };

  function moveOnDevice({ lat, lng }: MapPoint) {
    device.change({ dispatch: { restaurantLat: lat, restaurantLng: lng } });
  }

  // What a look-up still finds, or has found, is of an older place.
  function edit(changes: Partial<ShopPlace>) {
    // Makes running look-ups outdated. They then leave the resolving flag alone, so it has to be
    // cleared here.
    lookUps.current += 1;
    setResolving(false);
    // The found address belonged to the former pin. Typing an address changes no pin, so the found
    // one with its city and district stays.
    if (changes.pin) setFound(null);
    setEdited((current) => ({ ...current, ...changes }));
  }

  // Gives the address for a point, or null if the look-up failed or was overtaken. Callers can
  // therefore apply any non-null result without checking its age.
  async function resolve({ lat, lng }: MapPoint): Promise<ShopPlace | null> {
    lookUps.current += 1;
    const lookUp = lookUps.current;
    setResolving(true);
    const path = `/maps/reverse?lat=${lat}&lng=${lng}`;
    const answer = await sendCloud('GET', path, undefined, mapsReverseDtoSchema);
    // A first move counts to 1 in edit and to 2 here; a second one makes it 3 and 4. The answer to
    // 2 is then dropped silently, and the flag is left to the newer look-up.
    if (lookUp !== lookUps.current) return null;
    setResolving(false);
    if (!answer.ok) {
      const key = answer.status === 200 ? 'maps.reverse_failed' : answer.errorKey;
      showToast(errorText(key, 'maps.upstream_failed'), 'err');
      return null;
    }
    const { fullText, city, district } = answer.data;
    return { address: fullText, pin: { lat, lng, city, district } };
  }

  // Sends one snapshot of the place under the busy key 'save' and gives true only if both the
  // cloud and this computer have kept it. saveChosen turns a missing result into false.
  const send = (next: ShopPlace) =>
    run('save', async () => {
      // After success, an edit is dropped only if it still equals what was sent. Pins are compared
      // by reference, so one moved during the save survives even at equal coordinates.
      const answer = await changeRestaurantSettings(shopPlacePatch(next));
      if (!answer.ok) {
        showToast(errorText(answer.errorKey), 'err');
        return false;
      }
      // What was changed meanwhile is still to be saved.
      setEdited(({ address, pin }) => ({
        ...(address !== next.address && { address }),
        ...(pin !== next.pin && { pin }),
      }));
      // A place without a pin has nothing to store on this computer and counts as kept.
      const { pin } = next;
      const isKept =
        !pin || (await device.save({ dispatch: { restaurantLat: pin.lat, restaurantLng: pin.lng } }));
      await loadMapsConfig(true);
      if (isKept) showToast(t('settings.maps.saved'));
      else showToast(t('settings.saveFailed'), 'err');
      return isKept;
    });

  // A place without an address gets one, once. This computer's own place becomes the restaurant's by itself only where the
  // account has no other restaurant that it could belong to.
  const complete = useEffectEvent(async (point: ShopPin) => {
    // Read before the look-up and the save, which can change what is stored.
    const isNew = stored !== null && storedPin(stored) === null;
    const resolved = await resolve(point);
    setFound(resolved);
    if (resolved && isNew && isOwner && restaurants?.length === 1) await send(resolved);
  });
  // Waits for the list of restaurants too, because the automatic save depends on how many there
  // are.
  const isIncomplete = known !== null && restaurants !== null && !place.address;
  const hasCompleted = useRef(false);
  useEffect(() => {
    if (!isIncomplete || !known || hasCompleted.current) return;
    // Set before the look-up starts, so later renders can't start a second one. A failed look-up
    // isn't repeated either while the hook stays mounted.
    hasCompleted.current = true;
    complete(known);
  }, [isIncomplete, known]);

  return {
    ...place,
    isLoaded: stored !== null,
    isDirty: stored !== null && isShopPlaceChanged(stored, chosen),
    isResolving,
    isSaving: isBusy('save'),
    type: (address: string) => edit({ address }),
    pick({ fullText, lat, lng, city, district }: MapPick) {
      edit({ address: fullText, pin: { lat, lng, city, district } });
      moveOnDevice({ lat, lng });
    },
    async move(point: MapPoint) {
      // City and district stay as they were until the look-up answers, and remain so if it fails.
      edit({ pin: { ...point, city: place.pin?.city ?? null, district: place.pin?.district ?? null } });
      moveOnDevice(point);
      const resolved = await resolve(point);
      // Replaces both edits at once. An address typed meanwhile isn't lost, because typing makes
      // the look-up return null.
      if (resolved) setEdited(resolved);
    },
    // With the other edits of the settings.
    saveChosen: async () => (await send(chosen)) ?? false,
    // As it stands on the card.
    save: () => send(place),
  };
}

export type ShopPlaceState = ReturnType<typeof useShopPlace>;
