/*
 * Turns the picture into lines and marks on a canvas, which may be null until the map is there.
 * Each effect draws one layer and depends only on what that layer shows, so a change of time
 * leaves the rest alone. Since the canvas replaces a layer whenever it is drawn again, drawing
 * nothing is how one is cleared.
 */
import { type DeliveryLeg, drivenRoad, type Fix, positionAt } from '@core/dispatch/courier-track';
import { orderPinIcon, PIN_SIZE } from '@screens/maps/order-pin';
import { COURIER_DISC, roundPinUrl, SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import { cssToken } from '@screens/maps/theme-colors';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { CourierTrackDelivery } from '@shared/records/couriers/courier-tracks';
import { useEffect, useMemo } from 'react';
import type { Mark, TrackCanvas } from './track-canvas';

const DONE_OPACITY = 1;
const PENDING_OPACITY = 0.4;

export type TrackPicture = {
  fixes: readonly Fix[];
  deliveries: readonly CourierTrackDelivery[];
  legs: readonly DeliveryLeg[];
  shop: MapPoint | null;
  courier: { initial: string; color: string };
  // What the player shows right now.
  timeMs: number;
  // How many of the deliveries have been made by then, in their order.
  doneCount: number;
  selectedId: string | null;
};

function deliveryMark({ dailyNumber, lat, lng }: CourierTrackDelivery, isDone: boolean): Mark {
  const { url } = orderPinIcon({ fill: orderColor(dailyNumber), number: dailyNumber, eta: null });
  return { url, sizePx: PIN_SIZE, position: { lat, lng }, opacity: isDone ? DONE_OPACITY : PENDING_OPACITY };
}

// Keeps a map in step with the player. Sixty times a second only the courier and the end of the road are drawn again.
export function useTrackDrawing(canvas: TrackCanvas | null, picture: TrackPicture) {
  const { fixes, deliveries, legs, shop, courier, timeMs, doneCount, selectedId } = picture;
  const { color, initial } = courier;

  useEffect(() => canvas?.drawLine('full', [fixes], cssToken('--text-dim')), [canvas, fixes]);
  // Depends on the track and not on the time, so playing never moves the view under someone who
  // has zoomed in.
  useEffect(() => canvas?.fit([...fixes, ...deliveries]), [canvas, fixes, deliveries]);

  // `settled` is a count of fixes. The long part of the road is sent again only when that count
  // changes, and the short `end` carries it on to the current moment.
  const { settled, end } = drivenRoad(fixes, timeMs);
  useEffect(
    () => canvas?.drawLine('done', [fixes.slice(0, settled)], color),
    [canvas, fixes, settled, color],
  );
  // Without dependencies, so it runs after each render and the tip follows the courier.
  useEffect(() => canvas?.drawLine('end', [end], color));

  // `flatMap` makes a new array each time; without the memo this line would be sent again with
  // every frame.
  const offRoute = useMemo(() => legs.flatMap((leg) => leg.offRoute), [legs]);
  useEffect(() => canvas?.drawLine('off', offRoute, cssToken('--warn')), [canvas, offRoute]);
  // With no delivery chosen, or none planned for it, the empty list below takes the former plan
  // off the map.
  const planned = legs.find(({ orderId }) => orderId === selectedId)?.planned;
  useEffect(() => canvas?.drawLine('plan', planned ? [planned] : [], cssToken('--text')), [canvas, planned]);

  useEffect(() => {
    // Without a shop this is null, and a Map made from null is empty, which removes a mark drawn
    // earlier.
    const mark = shop && { url: shopDiscUrl(), sizePx: SHOP_DISC, position: shop, opacity: 1 };
    canvas?.drawMarks('shop', new Map(mark && [['shop', mark]]));
  }, [canvas, shop]);
  useEffect(() => {
    // With a count of 1, the first pin is opaque and the later ones stand at 0.4.
    const marks = deliveries.map(
      (delivery, index) => [delivery.orderId, deliveryMark(delivery, index < doneCount)] as const,
    );
    canvas?.drawMarks('delivery', new Map(marks));
  }, [canvas, deliveries, doneCount]);
  // Only the position changes while a day plays, so the picture of the disc is made once for each
  // color and initial.
  const disc = useMemo(() => roundPinUrl(color, initial), [color, initial]);
  useEffect(() => {
    const position = positionAt(fixes, timeMs);
    const mark = position && { url: disc, sizePx: COURIER_DISC, position, opacity: 1 };
    canvas?.drawMarks('courier', new Map(mark && [['courier', mark]]));
  }, [canvas, fixes, timeMs, disc]);
}
