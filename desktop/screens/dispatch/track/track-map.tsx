/*
 * Chooses the map for a picture. Tiles from the configuration come first, then Google's map if
 * there is a client key, then the fallback tiles, and last a hint in place of a map. Each map
 * reports through `onImpossible` that it can't be shown, which moves the choice one step on.
 */
import { lazyScreen } from '@screens/base/lazy-screen';
import { Hint } from '@screens/kit/hint';
import { ReportState } from '@screens/kit/report-state';
import { useMapsConfig } from '@screens/maps/maps-config';
import { configTiles, FALLBACK_TILES } from '@screens/maps/tiles';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { GoogleTrackMap } from './google-track-map';
import type { TrackPicture } from './use-track-drawing';

const TileTrackMap = lazyScreen(() => import('./tile-track-map'));

// On whichever kind of map the restaurant has set up; where Google's doesn't come, on tiles.
export function TrackMap({ picture }: { picture: TrackPicture }) {
  const { t } = useTranslation();
  const config = useMapsConfig();
  // Both flags only ever turn false, so a map that has failed isn't tried again until this
  // component is mounted anew.
  const [hasGoogle, setHasGoogle] = useState(true);
  const [hasTiles, setHasTiles] = useState(true);
  if (!config) return <ReportState loading />;
  const tiles = configTiles(config);
  if (!tiles && config.clientKey && hasGoogle) {
    return (
      <GoogleTrackMap apiKey={config.clientKey} picture={picture} onImpossible={() => setHasGoogle(false)} />
    );
  }
  if (!hasTiles) return <Hint className="grid h-full place-items-center p-4">{t('maps.incomplete')}</Hint>;
  return (
    <TileTrackMap tiles={tiles ?? FALLBACK_TILES} picture={picture} onImpossible={() => setHasTiles(false)} />
  );
}
