/*
 * Chooses the map that shows the pin: tiles if the config gives usable ones, otherwise Google if
 * there is a client key. Either kind can call onImpossible, and from then on a hint stands in the
 * map's place until this component is mounted anew.
 */
import { lazyScreen } from '@screens/base/lazy-screen';
import { Hint } from '@screens/kit/hint';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMapsConfig } from '../maps-config';
import { configTiles } from '../tiles';
import { GooglePinMap } from './google-pin-map';

const TilePinMap = lazyScreen(() => import('./tile-pin-map'));

export type PinMapProps = {
  // Null: there is no pin yet; it waits in the middle.
  point: MapPoint | null;
  // The pin was dragged, or the map pressed.
  onMove: (point: MapPoint) => void;
  label: string;
  disabled?: boolean;
};

// Nothing until maps are set up.
export function PinMap(pin: PinMapProps) {
  const { t } = useTranslation();
  const config = useMapsConfig();
  const [isPossible, setIsPossible] = useState(true);
  // Tiles win over a client key. A Mapbox config without a token gives no tiles, so a client key
  // then leads to the Google map.
  const tiles = configTiles(config);
  const apiKey = config?.clientKey;
  if (!tiles && !apiKey) return null;
  if (!isPossible) return <Hint role="alert">{t(tiles ? 'maps.incomplete' : 'maps.script_failed')}</Hint>;
  const onImpossible = () => setIsPossible(false);
  return (
    <div className="relative h-72 overflow-hidden rounded-card border">
      {tiles && <TilePinMap tiles={tiles} onImpossible={onImpossible} {...pin} />}
      {!tiles && apiKey && <GooglePinMap apiKey={apiKey} onImpossible={onImpossible} {...pin} />}
    </div>
  );
}
