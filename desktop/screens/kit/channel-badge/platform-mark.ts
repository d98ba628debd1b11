// Each platform's sign, drawn by us: a shape above its two letters, white on the platform's colour.

const lines = (width: number, path: string) => `<path stroke-width="${width}" d="${path}"/>`;

// A shopping bag under its handle.
export const trendyolMark =
  lines(2.4, 'M12 11.5h16l-1.5 12h-13z') + lines(1.8, 'M16 11.5v-1a4 4 0 0 1 8 0v1');

// A basket: handle, rim and body.
export const yemeksepetiMark =
  lines(1.8, 'M13.5 13a6.5 6.5 0 0 1 13 0') +
  lines(2.4, 'M8.5 13h23M11 13l2.3 8.3a3 3 0 0 0 2.9 2.2h7.6a3 3 0 0 0 2.9-2.2L29 13');

// A delivery box with its lid open.
export const getirMark =
  lines(2.4, 'M12 13.5h16l-1.2 10H13.2z') + lines(1.8, 'M12 13.5L9.5 7.5h21L28 13.5M17 7.5v6M23 7.5v6');

// A dome over a plate, with its knob.
export const migrosMark =
  lines(2.4, 'M8.5 23h23M11.5 23a8.5 9 0 0 1 17 0') + lines(1.8, 'M20 14v-3.6M17.8 10.4h4.4');

// A hand that taps, and the ripple above its finger.
export const tiklaGelsinMark =
  lines(
    2,
    'M18 19v-7a1.9 1.9 0 0 1 3.8 0v4.2l4 .9a2.2 2.2 0 0 1 1.6 2.6l-.9 3.8h-6.6l-4.3-3.9a1.6 1.6 0 0 1 2.4-2z',
  ) + lines(1.8, 'M14.4 9.8a5.8 5.8 0 0 1 11 0');

// A bowl with two chopsticks.
export const fuudyMark =
  lines(2.4, 'M9.5 14.5h21M11.5 14.5a8.5 9 0 0 0 17 0') + lines(1.8, 'M20.5 14.5l6.5-8M25 14.5l5.5-6.5');

const dataUrl = (svg: string) => `data:image/svg+xml;charset=UTF-8,${encodeURIComponent(svg)}`;

export const platformMark = (shape: string, wordmark: string) =>
  dataUrl(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
<g fill="none" stroke="#fff" stroke-linecap="round" stroke-linejoin="round">${shape}</g>
<text x="20" y="34" fill="#fff" text-anchor="middle" font-family="Segoe UI, Helvetica, Arial, sans-serif" font-size="11" font-weight="700" letter-spacing=".3">${wordmark}</text>
</svg>`);
