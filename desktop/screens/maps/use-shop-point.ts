import { bridge } from '@screens/base/bridge';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { useEffect, useState } from 'react';
import { useMapsConfig } from './maps-config';

async function loadOwnPoint(): Promise<MapPoint | null> {
  const { restaurantLat: lat, restaurantLng: lng } = (await bridge.settings.get()).dispatch;
  return lat === null || lng === null ? null : { lat, lng };
}

// Where the restaurant is: as its cloud knows it, or else as it was set on this computer.
export function useShopPoint(): MapPoint | null {
  const config = useMapsConfig();
  const [ownPoint, setOwnPoint] = useState<MapPoint | null>(null);
  const isMissing = config !== null && !config.shop;

  useEffect(() => {
    if (!isMissing) return;
    loadOwnPoint().then(setOwnPoint, (error) => console.warn('[launcher] shop location unavailable', error));
  }, [isMissing]);

  return config?.shop ?? ownPoint;
}
