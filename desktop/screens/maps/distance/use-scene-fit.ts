import { useEffect, useEffectEvent } from 'react';
import type { RouteScene } from './route-scene';

// Brings a delivery into view once, and again when its courier appears. Who only drives on takes nobody's view away.
export function useSceneFit<Opened>(
  { shop, to, courier }: RouteScene,
  opened: Opened | null,
  fit: (opened: Opened) => void,
) {
  const members = JSON.stringify([shop, to, courier !== null]);
  const fitNow = useEffectEvent(fit);
  useEffect(() => {
    if (opened) fitNow(opened);
  }, [opened, members]);
}
