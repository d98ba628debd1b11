/*
 * Lets an owner set the restaurant's address and its pin on the map. The card keeps no state of
 * its own: typing, picking a suggestion, moving the pin and saving all go to the ShopPlaceState it
 * is given, and the new place comes back through the same object. The maps configuration decides
 * only the wording and whether the pin hint appears.
 */
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { InvalidFieldsContext } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { SettingsCard } from '@screens/kit/settings-card';
import { AddressAutocomplete } from '@screens/maps/address-search/address-autocomplete';
import { useMapsConfig } from '@screens/maps/maps-config';
import { PinMap } from '@screens/maps/pin-map/pin-map';
import { configTiles } from '@screens/maps/tiles';
import { useContext, useId } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShopPlaceState } from './use-shop-place';

type ShopPlaceCardProps = { place: ShopPlaceState; ownerOnly: boolean };

// Address search, distances and the dispatch maps begin at this place.
export function ShopPlaceCard({ place, ownerOnly }: ShopPlaceCardProps) {
  const { t } = useTranslation();
  const addressId = useId();
  const config = useMapsConfig();
  // The address waits for its place on the map.
  const { count: unready } = useContext(InvalidFieldsContext);
  const isMapbox = config?.provider === 'mapbox';
  // Either tiles or a client key is enough for a map. PinMap is rendered in both cases; this only
  // keeps the hint about moving the pin from showing where there is no map.
  const hasMap = configTiles(config) !== null || Boolean(config?.clientKey);
  const { pin } = place;

  // The order matters: after a move the pin already has its new coordinates but still the former
  // city and district, so the resolving text has to come before them. Coordinates are shown with
  // five decimals, 40.98 as 40.98000, and an unknown city or district as a dash.
  function status() {
    if (place.isResolving) return t('maps.resolving');
    if (!pin) return t('settings.maps.shopHint');
    return t('settings.maps.shopResolved', {
      city: pin.city ?? '—',
      district: pin.district ?? '—',
      lat: pin.lat.toFixed(5),
      lng: pin.lng.toFixed(5),
    });
  }

  // Saving waits until the stored settings are loaded, no save is running and no field in the
  // surrounding form is marked invalid. Staff see the same card with its controls disabled.
  return (
    <SettingsCard
      title={t(isMapbox ? 'settings.maps.titleMapbox' : 'settings.maps.title')}
      description={t(isMapbox ? 'settings.maps.introMapbox' : 'settings.maps.intro')}
    >
      <div className="flex flex-col gap-3 py-2.5">
        <Field id={addressId} label={t('settings.maps.shopAddress')}>
          <AddressAutocomplete
            id={addressId}
            value={place.address}
            disabled={ownerOnly}
            onChange={place.type}
            onPick={place.pick}
          />
        </Field>
        <Hint role="status">{status()}</Hint>
        <PinMap point={pin} label={t('settings.maps.pinLabel')} disabled={ownerOnly} onMove={place.move} />
        {hasMap && <Hint>{t('settings.maps.pinHint')}</Hint>}
        <Button
          variant="outline"
          size="sm"
          className="self-end"
          disabled={ownerOnly || !place.isLoaded || place.isSaving || unready > 0}
          onClick={place.save}
        >
          {t('settings.maps.save')}
        </Button>
      </div>
    </SettingsCard>
  );
}
