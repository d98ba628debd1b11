/*
 * Decides how a route is shown: on a tile map if tiles are configured, on Google's if there is
 * only a client key, and otherwise as a hint.
 */
import type { CourierOnOrder } from '@core/dispatch/courier-on-order';
import { lazyScreen } from '@screens/base/lazy-screen';
import { Hint } from '@screens/kit/hint';
import type { MapsRouteDto } from '@shared/records/maps/map-search';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMapsConfig } from '../maps-config';
import { configTiles } from '../tiles';
import { GoogleRouteMap } from './google-route-map';
import type { DistantAddress } from './measure-route';
import { destinationOf, sceneLines } from './route-scene';

/**
 * Fetched only when first rendered, so a shop on Google's map never loads the tile code.
 */
const MapboxRouteMap = lazyScreen(() => import('./mapbox-route-map'));

type RouteMapProps = {
  route: MapsRouteDto;
  address: DistantAddress;
  courier: CourierOnOrder | null;
  restaurantId?: string;
};

export function RouteMap({ route, address: { lat, lng }, courier, restaurantId }: RouteMapProps) {
  const { t } = useTranslation();
  const config = useMapsConfig(restaurantId);
  // Once a map reports that it cannot be drawn, the hint stays for as long as this component is
  // mounted.
  const [isPossible, setIsPossible] = useState(true);
  const shop = config?.shop;
  // Both maps redraw whenever the scene object changes, so it is kept until its contents do.
  // Latitude and longitude are listed singly because a new address object with the same pin should
  // not count as a change. Without shop or destination there is no scene.
  const scene = useMemo(() => {
    const to = destinationOf(route, { lat, lng });
    return shop && to && { shop, to, courier, lines: sceneLines(route, courier) };
  }, [shop, route, lat, lng, courier]);

  const tiles = configTiles(config);
  const apiKey = config?.clientKey;
  if (!scene || !isPossible || !(tiles || apiKey)) return <Hint>{t('customers.distance.noMap')}</Hint>;
  const drawn = { scene, onImpossible: () => setIsPossible(false) };
  return (
    <div className="relative h-[clamp(14rem,50dvh,28rem)] overflow-hidden rounded-card border">
      {tiles && <MapboxRouteMap tiles={tiles} {...drawn} />}
      {!tiles && apiKey && <GoogleRouteMap apiKey={apiKey} {...drawn} />}
    </div>
  );
}
