// The marks of every map, each a small picture of its own.

export const COURIER_DISC = 44;
/**
 * Side of the whole picture, not of the disc: from the centre at 26, radius 19 and half the edge
 * reach 20.25, which leaves 5.75 px for the shadow.
 */
export const SHOP_DISC = 52;
export const SHOP_DISC_RADIUS = 19;
export const SHOP_DISC_FILL = '#cc4a22';
export const SHOP_PIN_W = 44;
export const SHOP_PIN_H = 52;
// The tip of the home pin, which stands on the address.
export const SHOP_PIN_ANCHOR = { x: 22, y: 50 };
export const HOME_FILL = '#3f8cff';
/**
 * Goes into a double-quoted attribute, so names in the list may only have single quotes.
 */
export const DISC_FONT = "Inter, -apple-system, 'SF Pro Text', 'Segoe UI', system-ui, sans-serif";

/**
 * No quotes here: this is enough for text between tags, not for the value of an attribute.
 */
const ENTITIES: Readonly<Record<string, string>> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };

/**
 * One pass over the text, so the & of a new entity is not escaped again: '<&' becomes '&lt;&amp;'.
 */
export const xmlEscape = (text: string) => text.replace(/[&<>]/g, (character) => ENTITIES[character]!);

/**
 * Encoding is needed for the # of the colours, which would otherwise end the data and begin a
 * fragment.
 */
export const dataUrl = (svg: string) => `data:image/svg+xml;charset=UTF-8,${encodeURIComponent(svg)}`;

/**
 * The content goes in as it is, so callers escape their texts first. One unit of the drawing is
 * one pixel.
 */
export const picture = (width: number, height: number, content: string) =>
  dataUrl(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`,
  );

/**
 * The area is twice the shape's size, so that the blur is not cut off at its edges.
 */
const shadow = (blur: number, opacity: number) =>
  `<filter id="shadow" x="-50%" y="-50%" width="200%" height="200%"><feDropShadow dx="0" dy="2" stdDeviation="${blur}" flood-color="#000" flood-opacity="${opacity}"/></filter>`;

const glyph = (path: string, width: number) =>
  `<path d="${path}" fill="none" stroke="#fff" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * The content comes last and so lies on the circle. It is drawn in the picture's coordinates, not
 * from the centre.
 */
export function disc(size: number, radius: number, fill: string, content: string): string {
  const centre = size / 2;
  const circle = `<circle cx="${centre}" cy="${centre}" r="${radius}" fill="${fill}" stroke="#fff" stroke-width="2.5" filter="url(#shadow)"/>`;
  return picture(size, size, shadow(2.4, 0.55) + circle + content);
}

// A courier, in the courier's colour and with the initial.
export const roundPinUrl = (fill: string, label: string) =>
  disc(
    COURIER_DISC,
    16,
    fill,
    `<text x="22" y="22.5" text-anchor="middle" dominant-baseline="central" font-family="${DISC_FONT}" font-size="15" font-weight="700" fill="#fff">${xmlEscape(label)}</text>`,
  );

// A fork and a knife.
export const shopDiscUrl = () =>
  disc(
    SHOP_DISC,
    SHOP_DISC_RADIUS,
    SHOP_DISC_FILL,
    glyph('M19 17v4.5a3 3 0 0 0 6 0V17M22 17v18M31 35V17c-2.2 1.4-3.5 4-3.5 7.5 0 2 1.2 3 3.5 3', 2.3),
  );

/**
 * The path's tip is at 22, 49.5; SHOP_PIN_ANCHOR has to move with it if the shape changes.
 */
export const homePinUrl = () =>
  picture(
    SHOP_PIN_W,
    SHOP_PIN_H,
    `${shadow(2.2, 0.45)}<path d="M22 49.5C18.5 42 5.5 33.5 5.5 20a16.5 16.5 0 0 1 33 0c0 13.5-13 22-16.5 29.5Z" fill="${HOME_FILL}" stroke="#fff" stroke-width="2.5" stroke-linejoin="round" filter="url(#shadow)"/>${glyph('M14 19.5l8-7 8 7M16.5 18v9h11v-9M20.5 27v-5h3v5', 2.2)}`,
  );
