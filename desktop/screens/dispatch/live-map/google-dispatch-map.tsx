import { mapFocus } from '@core/dispatch/dispatch-rules';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useGoogleMap } from '../maps/use-google-map';
import { type BoardScene, createGoogleBoard } from './google-board';

const FIRST_ZOOM = 13;

type GoogleDispatchMapProps = BoardScene & { apiKey: string; onImpossible: () => void };

export default function GoogleDispatchMap({
  apiKey,
  couriers,
  orders,
  restaurant,
  nowMs,
  onImpossible,
}: GoogleDispatchMapProps) {
  const { t } = useTranslation();
  const { frame, opened } = useGoogleMap(apiKey, {
    center: restaurant ?? mapFocus(couriers),
    zoom: FIRST_ZOOM,
    onImpossible,
  });
  const draw = useMemo(() => opened && createGoogleBoard(opened.google, opened.map, t), [opened, t]);
  useEffect(
    () => draw?.({ couriers, orders, restaurant, nowMs }),
    [draw, couriers, orders, restaurant, nowMs],
  );
  return <div ref={frame} className="h-full" />;
}
