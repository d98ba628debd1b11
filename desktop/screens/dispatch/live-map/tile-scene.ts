import { tourLegs } from '@core/dispatch/dispatch-map';
import { pingFreshness } from '@core/dispatch/dispatch-rules';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { Marker, type Map as TileMap } from 'maplibre-gl';
import { imageMarker } from '../maps/image-marker';
import { keyedShapes } from '../maps/keyed-shapes';
import { SHOP_DISC, shopDiscUrl } from '../maps/pins';
import { addRouteLines, boundsOf } from '../maps/tile-map';
import { courierInitial, type LiveScene, locatedCouriers, membersKey } from './live-scene';
import { readShowOrderPins } from './shown-on-maps';

const FIT = { padding: 60, maxZoom: 15, duration: 400 };
const STALE_DOT_OPACITY = '0.6';

type CourierDot = { position: MapPoint; initial: string; name: string; isStale: boolean };

function courierDot({ initial, name }: CourierDot): Marker {
  const element = document.createElement('span');
  element.className =
    'z-1 flex size-7 items-center justify-center rounded-full bg-ok-fill text-sm font-semibold text-on-fill shadow-card data-stale:bg-dim data-stale:text-panel';
  element.textContent = initial;
  element.title = name;
  return new Marker({ element });
}

function placeDot(dot: Marker, { position, isStale }: CourierDot): Marker {
  dot.getElement().toggleAttribute('data-stale', isStale);
  dot.setOpacity(isStale ? STALE_DOT_OPACITY : '1');
  return dot.setLngLat(position);
}

// Draws on a tile map, again and again, what goes on right now.
export function createTileScene(map: TileMap) {
  const remove = (marker: Marker) => marker.remove();
  const drawDots = keyedShapes<CourierDot, Marker>({
    make: (dot) => placeDot(courierDot(dot), dot).addTo(map),
    change: placeDot,
    remove,
  });
  const drawShop = keyedShapes<MapPoint, Marker>({
    make: (position) => imageMarker(shopDiscUrl(), SHOP_DISC, position).addTo(map),
    change: (marker, position) => marker.setLngLat(position),
    remove,
  });
  let fitted = '';

  function fit(couriers: ReturnType<typeof locatedCouriers>, restaurant: MapPoint | null) {
    const members = membersKey(couriers, restaurant);
    if (couriers.length === 0 || members === fitted) return;
    fitted = members;
    const positions = couriers.map(({ lastPing }) => lastPing);
    map.fitBounds(boundsOf(restaurant ? [...positions, restaurant] : positions), FIT);
  }

  return ({ couriers, restaurant, nowMs }: LiveScene) => {
    const tours = readShowOrderPins() ? tourLegs(couriers, []) : [];
    addRouteLines(
      map,
      'routes',
      tours.map(({ kind, color, polyline: encoded }) => {
        const dashed = kind === 'return';
        return { encoded, color, width: dashed ? 2 : 4, dashed };
      }),
    );
    drawShop(new Map(restaurant && [['shop', restaurant]]));
    const located = locatedCouriers(couriers);
    drawDots(
      new Map(
        located.map((courier) => {
          const isStale = pingFreshness(courier.lastPing, nowMs) === 'stale';
          const { id, name, lastPing: position } = courier;
          return [id, { position, initial: courierInitial(courier), name, isStale }];
        }),
      ),
    );
    fit(located, restaurant);
  };
}
