import { lazyScreen } from '@screens/base/lazy-screen';
import { useRestaurantName } from '@screens/base/restaurant-name';
import { loadMapsConfig, useMapsConfig } from '@screens/maps/maps-config';
import { configTiles, FALLBACK_TILES, tilesKey } from '@screens/maps/tiles';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchBoard } from '@shared/records/dispatch/dispatch-board';
import { useDeferredValue, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';

const DispatchMap = lazyScreen(() => import('../live-map/dispatch-map'));
const GoogleDispatchMap = lazyScreen(() => import('../live-map/google-dispatch-map'));

type LiveMapProps = {
  board: DispatchBoard | null;
  shop: MapPoint | null;
  now: number;
  selectedId: string | undefined;
  isolatedId: string | null;
  onIsolatedChange: (courierId: string | null) => void;
};

const NOTHING: DispatchBoard = { orders: [], couriers: [] };

// Setting up a map takes a moment that the lists beside it don't wait for.
export const LiveMap = (props: LiveMapProps) => useDeferredValue(true, false) && <BoardMap {...props} />;

// The board on whichever kind of map the restaurant has set up. Without one, only the couriers show.
function BoardMap({ board, shop, now, selectedId, isolatedId, onIsolatedChange }: LiveMapProps) {
  const { t } = useTranslation();
  const config = useMapsConfig();
  const restaurantName = useRestaurantName();
  const { orders, couriers } = board ?? NOTHING;
  const tiles = configTiles(config);
  const apiKey = tiles ? null : config?.clientKey;
  const map = apiKey ? `google:${apiKey}` : tilesKey(tiles ?? FALLBACK_TILES);
  // Another kind of map may well be possible.
  const [impossibleMap, setImpossibleMap] = useState<string | null>(null);
  const scene = { couriers, restaurant: shop, nowMs: now, onImpossible: () => setImpossibleMap(map) };

  // The owner may have set it up on another computer.
  useEffect(() => void loadMapsConfig(true), []);

  if (map === impossibleMap) {
    return (
      <p role="status" className="grid h-full place-items-center p-4 text-center text-sm text-dim">
        {t(apiKey ? 'maps.script_failed' : 'maps.incomplete')}
      </p>
    );
  }
  return apiKey ? (
    <GoogleDispatchMap
      key={map}
      {...scene}
      apiKey={apiKey}
      orders={orders}
      restaurantName={restaurantName}
      focusOrderId={selectedId}
      isolatedCourierId={isolatedId}
      onIsolatedChange={onIsolatedChange}
    />
  ) : (
    <DispatchMap key={map} {...scene} tiles={tiles ?? FALLBACK_TILES} orders={tiles ? orders : undefined} />
  );
}
