/*
 * Fixes how map layers change with the theme: dark recalculates colours by layer type and dims
 * raster pictures, light gives back the layer's own values. It also settles which layers count as
 * the map's own.
 */
import { expect, test } from 'vitest';
import { darkenMapColor, isOpenFreeMapLayer, openFreeMapLayerPaint } from './dark-map-style';

// The type sets the lightness: white becomes 6% on a fill but 32% on a line. A hue of -120 is
// written as 240, and alpha is kept, hex 80 being 128 / 255 = 0.502. Texts that are not a complete
// colour return unchanged.
test.each([
  ['#ffffff', 'fill', 'hsla(0, 0%, 6%, 1)'],
  ['#fff', 'line', 'hsla(0, 0%, 32%, 1)'],
  ['#000', 'symbol', 'hsla(0, 0%, 88%, 1)'],
  ['rgba(255, 0, 0, 0.5)', 'fill', 'hsla(0, 60%, 36%, 0.5)'],
  ['hsl(120, 100%, 25%)', 'fill', 'hsla(120, 60%, 50.9%, 1)'],
  ['hsl(-120deg 100% 50%)', 'fill', 'hsla(240, 60%, 36%, 1)'],
  ['#f8f4f0', 'background', 'hsla(30, 21.8%, 8.6%, 1)'],
  ['#aad3df80', 'fill', 'hsla(193.6, 27.2%, 19.8%, 0.502)'],
  ['rgb(100% 50% 0% / 50%)', 'line', 'hsla(30.1, 60%, 23%, 0.5)'],
  ['transparent', 'fill', 'transparent'],
  ['hsl(30, 20%)', 'fill', 'hsl(30, 20%)'],
  ['#ffffg', 'fill', '#ffffg'],
])('%s of a %s layer turns into %s', (color, layerType, dark) => {
  expect(darkenMapColor(color, layerType)).toBe(dark);
});

test('only the colours of a layer follow the theme', () => {
  // Colours sit among keywords and zoom numbers, one of them nested in an object; only they may
  // change. The opacity is missing from both results.
  const zoomed = ['interpolate', ['linear'], ['zoom'], 5, '#fff', 9, { stops: [[1, '#000']] }];
  const layer = {
    type: 'fill',
    source: 'openmaptiles',
    paint: { 'fill-opacity': 0.5, 'fill-color': zoomed },
  };

  expect(openFreeMapLayerPaint(layer, 'light')).toEqual({ 'fill-color': zoomed });
  expect(openFreeMapLayerPaint(layer, 'dark')).toEqual({
    'fill-color': [
      'interpolate',
      ['linear'],
      ['zoom'],
      5,
      'hsla(0, 0%, 6%, 1)',
      9,
      { stops: [[1, 'hsla(0, 0%, 66%, 1)']] },
    ],
  });
});

test('pictures of the ground are dimmed, and bright again by day', () => {
  const relief = { type: 'raster', source: 'ne2_shaded', paint: { 'raster-brightness-max': 0.9 } };

  expect(openFreeMapLayerPaint(relief, 'dark')).toEqual({ 'raster-brightness-max': 0.35 });
  expect(openFreeMapLayerPaint(relief, 'light')).toEqual({ 'raster-brightness-max': 0.9 });
  // Without a brightness of its own, a raster layer goes back to 1.
  expect(openFreeMapLayerPaint({ type: 'raster' }, 'light')).toEqual({ 'raster-brightness-max': 1 });
});

test("the program's own layers keep their colours", () => {
  // A background layer has no source and still counts.
  expect(isOpenFreeMapLayer({ type: 'background' })).toBe(true);
  expect(isOpenFreeMapLayer({ type: 'line', source: 'openmaptiles' })).toBe(true);
  expect(isOpenFreeMapLayer({ type: 'line', source: 'courier-route' })).toBe(false);
});
