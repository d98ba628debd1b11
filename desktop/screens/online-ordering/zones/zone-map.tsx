/*
 * Shows the zones in a card and chooses how: a tile map if the config yields tiles, a Google map
 * if it has just a client key, and a plain drawing otherwise. A map that reports itself impossible
 * is replaced by the drawing, with a message in the header. All three get the same tiers and ring
 * texts.
 */
import { lazyScreen } from '@screens/base/lazy-screen';
import { Card, CardTitle } from '@screens/kit/card';
import { useMapsConfig } from '@screens/maps/maps-config';
import { configTiles } from '@screens/maps/tiles';
import type { BlockedNeighbourhood } from '@shared/domain/delivery/delivery-zones';
import { formatDistanceTr } from '@shared/domain/delivery/distance';
import { formatKurus } from '@shared/domain/money/kurus';
import type { DeliveryTier } from '@shared/domain/pricing/delivery-fees';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { GoogleZoneMap } from './google-zone-map';
import { ZoneDrawing } from './zone-drawing';

const TileZoneMap = lazyScreen(() => import('./tile-zone-map'));

type ZoneMapCardProps = { tiers: readonly DeliveryTier[]; blocked: readonly BlockedNeighbourhood[] };

export function ZoneMap({ tiers, blocked }: ZoneMapCardProps) {
  const { t } = useTranslation();
  const config = useMapsConfig();
  // Nothing here sets it back, so a failed map is not tried again until the card is mounted anew.
  const [isImpossible, setImpossible] = useState(false);
  const choice = configTiles(config);
  // Without a config both are null, so the drawing shows; the header stays silent until a config
  // is there.
  const { shop = null, clientKey = null } = config ?? {};
  const isSetUp = shop !== null && (choice !== null || clientKey !== null);
  const canDraw = isSetUp && !isImpossible;
  const failure = choice ? 'maps.incomplete' : 'maps.script_failed';

  // Kept stable because the tile map's label effect depends on it. A new function with each render
  // would rebuild all the markers each time.
  const ringText = useCallback(
    ({ upToMeters, minBasketKurus }: DeliveryTier) =>
      t('whatsapp.admin.zones.map.ring', {
        distance: formatDistanceTr(upToMeters),
        amount: formatKurus(minBasketKurus),
      }),
    [t],
  );

  // Called as a plain function and not used as a component: a component defined in here would be a
  // new type on each render, and React would mount the map afresh.
  function map() {
    if (!canDraw) return <ZoneDrawing tiers={tiers} ringText={ringText} />;
    const given = {
      shop,
      tiers,
      blocked,
      ringText,
      label: t('whatsapp.admin.zones.map.label'),
      onImpossible: () => setImpossible(true),
    };
    // Without a tile choice `canDraw` implies a client key, so the fallback below just satisfies
    // the type.
    return choice ? (
      <TileZoneMap {...given} tiles={choice} />
    ) : (
      <GoogleZoneMap {...given} apiKey={clientKey ?? ''} />
    );
  }

  return (
    <Card className="min-h-80 gap-0 overflow-clip py-0">
      <header className="flex min-h-11 flex-wrap items-center gap-x-3 border-b px-4 py-2">
        <CardTitle>{t('whatsapp.admin.zones.map.title')}</CardTitle>
        {config && !canDraw && (
          <span className="text-sm text-dim">{t(isSetUp ? failure : 'whatsapp.admin.zones.map.noMaps')}</span>
        )}
      </header>
      <div className="relative min-h-0 flex-1">{map()}</div>
    </Card>
  );
}
