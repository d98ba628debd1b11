import { clamp01, parseMapColor, rgbToHsl } from './map-color';

// OpenFreeMap has a light style only; at night its own colours are turned dark one by one.
// Always hand in the style's untouched layers, so that no colour is darkened twice.

export const OPENFREEMAP_ORIGIN = 'https://tiles.openfreemap.org';
export const OPENFREEMAP_STYLE_URL = `${OPENFREEMAP_ORIGIN}/styles/liberty`;
export const OPENFREEMAP_SOURCES = ['openmaptiles', 'ne2_shaded'] as const;

export const DARK_SATURATION = 0.6;
export const DARK_RASTER_BRIGHTNESS_MAX = 0.35;

export type MapStyleLayer = {
  type: string;
  source?: unknown;
  paint?: Readonly<Record<string, unknown>>;
};

function darkLightness(lightness: number, layerType: string): number {
  // Roads keep their order, dark on dark.
  if (layerType === 'line') return 0.14 + 0.18 * lightness;
  // Dark labels become light ones.
  if (layerType === 'symbol') return 0.08 + 0.8 * (1 - lightness);
  return 0.06 + 0.6 * (1 - lightness);
}

const round1 = (value: number) => Math.round(value * 10) / 10;

export function darkenMapColor(text: string, layerType: string): string {
  const color = parseMapColor(text);
  if (!color) return text;
  const { h, s, l } = rgbToHsl(color);
  const saturation = round1(s * DARK_SATURATION * 100);
  const lightness = round1(clamp01(darkLightness(l, layerType)) * 100);
  const alpha = Math.round(color.a * 1000) / 1000;
  return `hsla(${round1(h)}, ${saturation}%, ${lightness}%, ${alpha})`;
}

// A colour that changes with the zoom is an expression: its structure stays, its colours turn dark.
export function darkenValue(value: unknown, layerType: string): unknown {
  if (typeof value === 'string') return darkenMapColor(value, layerType);
  if (Array.isArray(value)) return value.map((item) => darkenValue(item, layerType));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, darkenValue(item, layerType)]));
}

export const isOpenFreeMapLayer = ({ type, source }: MapStyleLayer): boolean =>
  type === 'background' || OPENFREEMAP_SOURCES.some((own) => own === source);

// The paint properties to set on a layer so that it fits the theme.
export function openFreeMapLayerPaint(
  { type, paint = {} }: MapStyleLayer,
  theme: 'dark' | 'light',
): Record<string, unknown> {
  const isDark = theme === 'dark';
  if (type === 'raster') {
    const own = paint['raster-brightness-max'] ?? 1;
    return { 'raster-brightness-max': isDark ? DARK_RASTER_BRIGHTNESS_MAX : own };
  }
  const colors = Object.entries(paint).filter(([name]) => name.endsWith('-color'));
  return Object.fromEntries(colors.map(([name, value]) => [name, isDark ? darkenValue(value, type) : value]));
}
