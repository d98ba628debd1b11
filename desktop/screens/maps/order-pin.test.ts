/*
 * Checks the order marks by reading the SVG back out of the data URL that orderPinIcon returns.
 * Widths are compared as plain numbers; colours and text are taken from the parsed picture.
 */
import { expect, test } from 'vitest';
import { orderPinIcon } from './order-pin';

/**
 * Commas inside the SVG are percent-encoded, so the first comma is the one that ends the data
 * URL's header.
 */
const picture = (url: string) => decodeURIComponent(url.slice(url.indexOf(',') + 1));
const pin = { fill: '#3f8cff', number: 42, eta: null };
const eta = (text: string) => ({ text, source: 'live' as const, ageing: false });

test('an arrival time makes a pin wider, a short one as much as 38 px', () => {
  // '9′' has 2 characters: 7 * 2 + 14 = 28, raised to 38. '~12 dk' has 6: 7 * 6 + 14 = 56.
  const widths = [null, eta('9′'), eta('~12 dk')].map((eta) => orderPinIcon({ ...pin, eta }).width);
  expect(widths).toEqual([34, 34 + 4 + 38, 34 + 4 + 56]);
});

test('a customer whose initial is a sign of markup leaves the picture whole', () => {
  const svg = picture(orderPinIcon({ ...pin, label: '<&' }).url);
  const drawn = new DOMParser().parseFromString(svg, 'image/svg+xml');
  expect(drawn.querySelector('text')?.textContent).toBe('<&');
});

test('a waiting order has the colour as its edge, one with a courier as its ground', () => {
  const circle = (hollow: boolean) => {
    const svg = picture(orderPinIcon({ ...pin, hollow }).url);
    const drawn = new DOMParser().parseFromString(svg, 'image/svg+xml').querySelector('circle');
    return { fill: drawn?.getAttribute('fill'), stroke: drawn?.getAttribute('stroke') };
  };
  expect(circle(true)).toEqual({ fill: '#11151c', stroke: '#3f8cff' });
  expect(circle(false)).toEqual({ fill: '#3f8cff', stroke: '#fff' });
});
