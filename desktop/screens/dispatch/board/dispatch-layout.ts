/*
 * Reads and stores how the dispatch screen is divided, and turns pointer positions into its two
 * measures. Stored values pass the schema, which brings numbers into range.
 */
import { readStoredJson, writeStored } from '@screens/base/device-storage';
import * as z from 'zod';

const DISPATCH_LAYOUT_KEY = 'dazazedere.dispatch.layout';

// The width of the lists beside the map in pixels, and the part of their height in per cent that the orders take.
export const RAIL = { min: 320, max: 720, keyStep: 24 } as const;
export const SHARE = { min: 15, max: 85, keyStep: 5 } as const;

/**
 * Limits first, then rounds; whole limits keep the result in range. For SHARE, 92.4 gives 85 and
 * 49.6 gives 50.
 */
export const within = ({ min, max }: { min: number; max: number }, value: number) =>
  Math.round(Math.min(Math.max(value, min), max));

const layoutSchema = z.object({
  railWidth: z.number().transform((width) => within(RAIL, width)),
  ordersShare: z.number().transform((share) => within(SHARE, share)),
});
export type DispatchLayout = z.infer<typeof layoutSchema>;

const DEFAULT_LAYOUT: DispatchLayout = { railWidth: 420, ordersShare: 50 };

/**
 * The fallback replaces the layout as a whole: if one measure is missing or no number, both return
 * to their defaults.
 */
export const readDispatchLayout = (): DispatchLayout =>
  layoutSchema.catch(DEFAULT_LAYOUT).parse(readStoredJson(DISPATCH_LAYOUT_KEY));

export const writeDispatchLayout = (layout: DispatchLayout) =>
  writeStored(DISPATCH_LAYOUT_KEY, JSON.stringify(layout));

type Point = { x: number; y: number };

export const railWidthAt = ({ x }: Point, { left }: DOMRect) => x - left;

/**
 * With top 100 and height 800, y 500 gives 50. Positions outside the box give less than 0 or more
 * than 100, as no limit applies here.
 */
export const ordersShareAt = ({ y }: Point, { top, height }: DOMRect) =>
  height === 0 ? DEFAULT_LAYOUT.ordersShare : ((y - top) / height) * 100;
