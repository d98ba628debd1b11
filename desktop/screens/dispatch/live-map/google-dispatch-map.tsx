/*
 * Shows the live board on a Google map and lets staff press a courier to see him alone. A board is
 * made when the map has opened, and an effect draws the current props on it after each render.
 * Presses on couriers, on the map and on the chip end in one function, which stores the choice and
 * tells the parent; the render that follows draws it. The zoom comes back from the map through
 * state in the same way.
 */
import { toggleIsolation } from '@core/dispatch/dispatch-map';
import { mapFocus } from '@core/dispatch/dispatch-rules';
import { useLatest } from '@screens/kit/use-latest';
import type { GoogleMap } from '@screens/maps/google-maps';
import { guardedMap } from '@screens/maps/guarded-map';
import { useGoogleMap } from '@screens/maps/use-google-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { createGoogleBoard } from './google-board';
import { IsolationChip } from './isolation-chip';
import type { GoogleLiveMapProps } from './live-map-props';
import { MapLegend } from './map-legend';
import { MapSwitches } from './map-switches';
import { useShownOnMaps } from './shown-on-maps';

const FIRST_ZOOM = 13;
/**
 * Stays the same array between renders. The view takes a new array as news and would otherwise
 * check the whole board at each draw.
 */
const NO_ORDERS: readonly DispatchOrder[] = [];

export default guardedMap(function GoogleDispatchMap({
  apiKey,
  couriers,
  orders = NO_ORDERS,
  restaurant,
  restaurantName = null,
  nowMs,
  focusOrderId = null,
  isolatedCourierId,
  onIsolatedChange,
  isPreview = false,
  onImpossible,
}: GoogleLiveMapProps) {
  const { t } = useTranslation();
  const shown = useShownOnMaps();
  const { frame, opened } = useGoogleMap(apiKey, {
    center: restaurant ?? mapFocus(couriers),
    zoom: FIRST_ZOOM,
    onImpossible,
  });

  const [ownIsolatedId, setOwnIsolatedId] = useState<string | null>(null);
  // Undefined means that the parent leaves the choice to this component. Null is a choice by the
  // parent, nobody alone, and wins over the own state.
  const isolatedId = isolatedCourierId === undefined ? ownIsolatedId : isolatedCourierId;
  const isolated = couriers.find(({ id }) => id === isolatedId);
  function isolate(courierId: string | null) {
    setOwnIsolatedId(courierId);
    onIsolatedChange?.(courierId);
  }
  // The board and the map's listener live longer than one render. They read `press.current` at the
  // time of the press, so the toggle works with the isolation of now. Null, from a press beside
  // the couriers, skips the toggle and clears.
  const press = useLatest((courierId: string | null) =>
    isolate(courierId && toggleIsolation(isolatedId, courierId)),
  );
  // Lets the effect below call the newest `isolate` without depending on it, so the effect runs
  // just when `hasLeft` changes.
  const clearIsolation = useEffectEvent(() => isolate(null));
  // Nobody would know why everything is faint.
  const hasLeft = isolatedId !== null && !isolated;
  useEffect(() => {
    if (hasLeft) clearIsolation();
  }, [hasLeft]);

  const board = useMemo(
    () => opened && createGoogleBoard(opened.google, opened.map, (courierId) => press.current(courierId)),
    [opened, press],
  );
  // Does its work in the cleanup: when another board takes over or the component goes, the old
  // shapes leave the map.
  useEffect(() => () => board?.wipe(), [board]);
  useEffect(() => {
    const besideCouriers = opened?.map.addListener('click', () => press.current(null));
    return () => besideCouriers?.remove();
  }, [opened, press]);
  const { pins: showPins, names: showNames } = shown;
  const showLabels = showPins && showNames && !isPreview;
  const worldPx = useWorldPx(opened?.map ?? null);
  // Runs after each render without a dependency list, so a new `nowMs` alone is enough to bring
  // stale couriers up to date.
  useEffect(() => {
    const scene = { couriers, orders, restaurant, restaurantName, nowMs, focusOrderId, isolatedId };
    board?.draw({ ...scene, showPins, showNames, showLabels, worldPx }, t);
  });

  const surface = <div ref={frame} className="isolate h-full" />;
  if (isPreview) return surface;
  return (
    <div className="relative h-full">
      {surface}
      <div className="absolute top-2 left-2 flex max-w-[calc(100%-16px)] flex-wrap items-start gap-2">
        <MapSwitches shown={shown} />
        <MapLegend />
        {isolated && <IsolationChip courier={isolated} onClear={() => isolate(null)} />}
      </div>
      <ZoomButtons onZoom={(steps) => opened?.map.setZoom((opened.map.getZoom() ?? FIRST_ZOOM) + steps)} />
    </div>
  );
});

const WORLD_PX = 256;

function useWorldPx(map: GoogleMap | null): number {
  const [zoom, setZoom] = useState(FIRST_ZOOM);
  useEffect(() => {
    // 'idle' also comes after the map was dragged. The zoom is then the same number, and React has
    // nothing to update.
    const follow = map?.addListener('idle', () => setZoom(map.getZoom() ?? FIRST_ZOOM));
    return () => follow?.remove();
  }, [map]);
  // At zoom 13 the world is 256 * 8192 = 2,097,152 pixels wide, as wide as the tile map at its
  // first zoom of 12.
  return WORLD_PX * 2 ** zoom;
}
