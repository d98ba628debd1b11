import { DEFAULT_MAP_CENTER } from '@core/dispatch/dispatch-rules';
import { useLatest } from '@screens/kit/use-latest';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { useEffect, useState } from 'react';
import type { PinMapProps } from './pin-map';

// What both kinds of map do with their pin.
export type MapPin = {
  at: () => MapPoint;
  // The view follows.
  place: (point: MapPoint) => void;
  // Neither pin nor map answers a hand.
  setAtRest: (isAtRest: boolean) => void;
  remove: () => void;
};

type PinMaker<Opened> = (opened: Opened, start: MapPoint, onMove: (point: MapPoint) => void) => MapPin;

// Near enough to tell the house, or the whole town to look for it.
export const pinStart = (point: MapPoint | null) =>
  point ? { center: point, zoom: 16 } : { center: DEFAULT_MAP_CENTER, zoom: 12 };

// Keeps the pin of an open map in step with the form around it. `createPin` is the same at every call.
export function usePin<Opened>(
  opened: Opened | null,
  createPin: PinMaker<Opened>,
  { point, onMove, disabled = false }: Omit<PinMapProps, 'label'>,
) {
  const [pin, setPin] = useState<MapPin | null>(null);
  const owner = useLatest({ point, onMove });

  useEffect(() => {
    if (!opened) return;
    const { center } = pinStart(owner.current.point);
    const created = createPin(opened, center, (moved) => owner.current.onMove(moved));
    setPin(created);
    return () => created.remove();
  }, [opened, createPin, owner]);

  useEffect(() => pin?.setAtRest(disabled), [pin, disabled]);

  const { lat, lng } = point ?? {};
  useEffect(() => {
    if (!pin || lat === undefined || lng === undefined) return;
    const at = pin.at();
    if (at.lat !== lat || at.lng !== lng) pin.place({ lat, lng });
  }, [pin, lat, lng]);
}
