// Colours as map styles write them. Red, green and blue go from 0 to 255, alpha from 0 to 1.
export type MapColor = { r: number; g: number; b: number; a: number };

// Hue in degrees, saturation and lightness from 0 to 1.
type Hsl = { h: number; s: number; l: number };

export const clamp01 = (value: number) => Math.min(1, Math.max(0, value));

/**
 * Expects 3, 4, 6 or 8 hex digits, which the pattern in parseMapColor ensures. Short forms double
 * each digit: "f80" becomes ff, 88, 00, so 255, 136, 0. Without a fourth pair the colour is
 * opaque.
 */
function parseHex(digits: string): MapColor {
  const pairs = digits.length <= 4 ? [...digits].map((digit) => digit + digit) : digits.match(/../g)!;
  const [r = 0, g = 0, b = 0, a = 255] = pairs.map((pair) => Number.parseInt(pair, 16));
  return { r, g, b, a: a / 255 };
}

/**
 * For h 120, s 1, l 0.5 the reach is 0.5 and k is 4, 0 and 8 for red, green and blue, which gives
 * 0, 255, 0.
 */
export function hslToRgb({ h, s, l }: Hsl) {
  const reach = s * Math.min(l, 1 - l);
  const channel = (offset: number) => {
    // A place on a wheel of 12 steps of 30 degrees. The second modulo lifts negative hues: -30
    // gives -1 for offset 0, then 11.
    const k = (((offset + h / 30) % 12) + 12) % 12;
    return Math.round((l - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))) * 255);
  };
  return { r: channel(0), g: channel(8), b: channel(4) };
}

export function rgbToHsl({ r, g, b }: { r: number; g: number; b: number }): Hsl {
  const [red, green, blue] = [r / 255, g / 255, b / 255];
  const max = Math.max(red, green, blue);
  const min = Math.min(red, green, blue);
  const l = (max + min) / 2;
  const spread = max - min;
  if (spread === 0) return { h: 0, s: 0, l };

  let sector = (red - green) / spread + 4;
  // Negative when blue exceeds green, which the return below makes up for: 255, 0, 255 has sector
  // -1, so its hue is -60 + 360 = 300.
  if (max === red) sector = ((green - blue) / spread) % 6;
  else if (max === green) sector = (blue - red) / spread + 2;
  return { h: (sector * 60 + 360) % 360, s: spread / (1 - Math.abs(2 * l - 1)), l };
}

const parsePiece = (piece: string) => ({ value: Number.parseFloat(piece), isPercent: piece.endsWith('%') });

const rgbChannel = ({ value, isPercent }: ReturnType<typeof parsePiece>) =>
  isPercent ? Math.round((value / 100) * 255) : value;

// "255, 0, 0, 0.5" and "100% 50% 0% / 50%" alike.
function parseFunc(name: string, text: string): MapColor | null {
  const pieces = text
    .split(/[\s,/]+/)
    .filter(Boolean)
    .map(parsePiece);
  const [first, second, third, alpha = { value: 1, isPercent: false }] = pieces;
  if (!first || !second || !third || pieces.length > 4) return null;
  // Has to come before the clamping, because clamp01 lets NaN through.
  if (pieces.some(({ value }) => Number.isNaN(value))) return null;

  const a = clamp01(alpha.isPercent ? alpha.value / 100 : alpha.value);
  if (name.startsWith('rgb')) return { r: rgbChannel(first), g: rgbChannel(second), b: rgbChannel(third), a };
  // Saturation and lightness count as percentages with or without the sign. The hue needs no
  // clamping, since hslToRgb wraps it round.
  const hsl = { h: first.value, s: clamp01(second.value / 100), l: clamp01(third.value / 100) };
  return { ...hslToRgb(hsl), a };
}

// Null for whatever is no colour here: a name such as "transparent", an operator of a style's expression.
export function parseMapColor(text: string): MapColor | null {
  const trimmed = text.trim();
  const digits = /^#([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/i.exec(trimmed)?.[1];
  if (digits) return parseHex(digits);
  const [, name, pieces] = /^(rgba?|hsla?)\(([^)]*)\)$/i.exec(trimmed) ?? [];
  return name && pieces ? parseFunc(name.toLowerCase(), pieces) : null;
}
