import { lazyScreen } from '@screens/base/lazy-screen';
import { useNow } from '@screens/base/use-now';
import { useMapsConfig } from '@screens/maps/maps-config';
import { configTiles, FALLBACK_TILES } from '@screens/maps/tiles';
import { useShopPoint } from '@screens/maps/use-shop-point';
import type { DispatchBoard } from '@shared/records/dispatch/dispatch-board';
import { useDeferredValue } from 'react';
import { nearCouriers } from './live-summaries';

const DispatchMap = lazyScreen(() => import('@screens/dispatch/live-map/dispatch-map'));
const GoogleDispatchMap = lazyScreen(() => import('@screens/dispatch/live-map/google-dispatch-map'));

const CARD_MAP_RADIUS_KM = 50;

type CourierSceneProps = { board: DispatchBoard; summary: string; onImpossible: () => void };

// The couriers on shift on a map that only decorates: the tile stays one button.
export function CourierScene({ board, summary, onImpossible }: CourierSceneProps) {
  const config = useMapsConfig();
  const restaurant = useShopPoint();
  const onShift = board.couriers.filter((courier) => courier.onShift);
  const scene = {
    couriers: nearCouriers(onShift, restaurant, CARD_MAP_RADIUS_KM),
    restaurant,
    nowMs: useNow(),
    isPreview: true,
    onImpossible,
  };
  // Google is paid for each map, so it draws this one only where it draws them all.
  const tiles = configTiles(config);
  const apiKey = tiles ? null : config?.clientKey;
  // Setting up a map takes a moment that the other tiles don't wait for.
  const hasTime = useDeferredValue(true, false);
  return (
    <span className="relative block flex-1 overflow-hidden rounded-control bg-wash">
      <span inert aria-hidden className="absolute inset-0">
        {hasTime && config && !apiKey && <DispatchMap {...scene} tiles={tiles ?? FALLBACK_TILES} />}
        {hasTime && apiKey && <GoogleDispatchMap {...scene} apiKey={apiKey} orders={board.orders} />}
      </span>
      <span className="absolute top-2 left-2 mr-2 rounded-card bg-panel px-2.5 py-1 text-xs font-medium max-xl:text-2xs">
        {summary}
      </span>
    </span>
  );
}
