import { mapFocus } from '@core/dispatch/dispatch-rules';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useGoogleMap } from '../maps/use-google-map';
import { createGoogleBoard } from './google-board';
import type { GoogleLiveMapProps } from './live-map-props';

const FIRST_ZOOM = 13;
const NO_ORDERS: readonly DispatchOrder[] = [];

export default function GoogleDispatchMap({
  apiKey,
  couriers,
  orders = NO_ORDERS,
  restaurant,
  nowMs,
  onImpossible,
}: GoogleLiveMapProps) {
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
