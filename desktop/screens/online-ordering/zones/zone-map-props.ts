/*
 * Holds the props, view constants and coordinate filter for drawing the zone map.
 */
import type { BlockedNeighbourhood } from '@shared/domain/delivery/delivery-zones';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DeliveryTier } from '@shared/domain/pricing/delivery-fees';

// What both kinds of map are given.
export type ZoneMapProps = {
  shop: MapPoint;
  // The nearest first.
  tiers: readonly DeliveryTier[];
  blocked: readonly BlockedNeighbourhood[];
  ringText: (tier: DeliveryTier) => string;
  label: string;
  /**
   * Tells the parent that this map cannot be drawn; `ZoneMap` then puts the drawing in its place.
   */
  onImpossible: () => void;
};

export const ZOOM_WITHOUT_TIERS = 13;
export const FIT_PADDING_PX = 24;
export const RING_FILL_OPACITY = 0.04;

/**
 * Leaves out neighbourhoods that lack a coordinate. The check is against null, so a coordinate of
 * 0 still counts.
 */
export const located = (blocked: readonly BlockedNeighbourhood[]) =>
  blocked.flatMap(({ name, lat, lng }) => (lat === null || lng === null ? [] : [{ name, lat, lng }]));
