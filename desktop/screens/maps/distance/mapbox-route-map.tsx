/*
 * Draws a route scene on a tile map, with zoom buttons and a notice when the map has gaps.
 * `useTileMap` opens the map once with the destination in the centre, an effect then puts markers
 * and lines on it, and `useSceneFit` brings the scene's points into view. Before there is a map,
 * all of these wait.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { guardedMap } from '../guarded-map';
import { imageMarker } from '../image-marker';
import { MapGaps } from '../map-gaps';
import { COURIER_DISC, homePinUrl, roundPinUrl, SHOP_DISC, SHOP_PIN_ANCHOR, shopDiscUrl } from '../pins';
import { addRouteLines, fitPoints } from '../tile-map';
import type { TileChoice } from '../tiles';
import { useTileMap } from '../use-tile-map';
import { ZoomButtons } from '../zoom-buttons';
import { pointsOf, type RouteScene } from './route-scene';
import { useSceneFit } from './use-scene-fit';

// The zoom buttons stand at the right.
const FIT_PADDING_PX = { top: 56, right: 80, bottom: 56, left: 56 };
const LINE_WIDTH_PX = 4;

// The home pin stands on its tip.
const HOME_OFFSET: [number, number] = [0, SHOP_DISC / 2 - SHOP_PIN_ANCHOR.y];

/**
 * The home picture is moved by half its height less the height of its tip, where a negative value
 * means upwards. Were the picture 40 high with its tip at 38, the offset would be -18, and the tip
 * would stand on the address in place of the middle.
 */
function markersOf({ shop, to, courier }: RouteScene) {
  const shopAndHome = [
    imageMarker(shopDiscUrl(), SHOP_DISC, shop),
    imageMarker(homePinUrl(), SHOP_DISC, to).setOffset(HOME_OFFSET),
  ];
  if (!courier) return shopAndHome;
  const disc = roundPinUrl(courier.color, courier.initial);
  return [...shopAndHome, imageMarker(disc, COURIER_DISC, courier.position, courier.name)];
}

type MapboxRouteMapProps = { tiles: TileChoice; scene: RouteScene; onImpossible: () => void };

// In a file of its own, because what draws tiles is large and comes only when a map is wanted.
export default guardedMap(function MapboxRouteMap({ tiles, scene, onImpossible }: MapboxRouteMapProps) {
  const { t } = useTranslation();
  const { frame, map, hasGaps } = useTileMap(tiles, {
    center: scene.to,
    zoom: 14,
    label: t('customers.distance.mapAria'),
    onImpossible,
  });

  useEffect(() => {
    if (!map) return;
    // `addTo` gives back the marker, so the list is kept for the cleanup, which takes these
    // markers off before the next scene's are added.
    const markers = markersOf(scene).map((marker) => marker.addTo(map));
    const lines = scene.lines.map((line) => ({ ...line, width: LINE_WIDTH_PX, dashed: false }));
    // The lines go in under one fixed name, and the cleanup below deals with the markers only.
    addRouteLines(map, 'routes', lines);
    return () => {
      for (const marker of markers) marker.remove();
    };
  }, [map, scene]);
  useSceneFit(scene, map, (opened) => fitPoints(opened, pointsOf(scene), FIT_PADDING_PX));

  return (
    <>
      <div ref={frame} className="h-full" />
      {hasGaps && <MapGaps />}
      <ZoomButtons onZoom={(steps) => map?.setZoom(map.getZoom() + steps)} />
    </>
  );
});
