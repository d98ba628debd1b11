/*
 * Draws a printable card onto a canvas, from top to bottom: shop name, QR code, table name, hint.
 * The code is rendered first on a canvas of its own, because the card's height and the text
 * positions depend on its height. Sizes are shares of `width`, so the layout scales with it.
 */
import { toCanvas } from 'qrcode';

type CardTexts = { shop: string; table: string; hint: string };
type Line = { text: string; weight: number; size: number; smallest: number; y: number; color: string };

const PAD = 0.08;

// A card to print and put on the table: the restaurant, its code, the table and what to do with it. `width` in px.
export async function drawTableQrCard(
  url: string,
  texts: CardTexts,
  width: number,
): Promise<HTMLCanvasElement> {
  // For a width of 1024 the pad is 82 and the code gets 1024 - 164 = 860. The code has no margin
  // of its own, so this pad is its white border at the sides.
  const pad = Math.round(width * PAD);
  const inner = width - 2 * pad;
  const code = document.createElement('canvas');
  await toCanvas(code, url, { width: inner, margin: 0, errorCorrectionLevel: 'M' });

  const shop = texts.shop.trim();
  // Without a shop name the band takes no height and the code moves up to the pad.
  const shopBand = shop ? Math.round(width * 0.12) : 0;
  const tableBand = Math.round(width * 0.16);
  const hintBand = Math.round(width * 0.07);
  const codeEnd = pad + shopBand + code.height;

  const card = document.createElement('canvas');
  card.width = width;
  card.height = codeEnd + tableBand + hintBand + pad;
  const pen = card.getContext('2d');
  // Without a 2d context the bare code is returned instead of a card.
  if (!pen) return code;
  pen.fillStyle = '#ffffff';
  pen.fillRect(0, 0, card.width, card.height);
  pen.drawImage(code, pad, pad + shopBand);

  const font = getComputedStyle(document.body).getPropertyValue('--font-ui').trim() || 'sans-serif';
  pen.textAlign = 'center';
  pen.textBaseline = 'middle';
  for (const { text, weight, size, smallest, y, color } of [
    { text: shop, weight: 600, size: 0.055, smallest: 0.03, y: pad + 0.4 * shopBand, color: '#333333' },
    {
      text: texts.table.trim(),
      weight: 800,
      size: 0.1,
      smallest: 0.045,
      y: codeEnd + 0.55 * tableBand,
      color: '#000000',
    },
    {
      text: texts.hint.trim(),
      weight: 500,
      size: 0.04,
      smallest: 0.03,
      y: codeEnd + tableBand + 0.4 * hintBand,
      color: '#666666',
    },
  ] satisfies Line[]) {
    let px = width * size;
    const write = () => {
      pen.font = `${weight} ${px}px ${font}`;
    };
    // Sets the font before measuring, since measureText uses the current one, then shrinks by 1px
    // until the text fits or reaches its smallest size. At width 1024 the table name starts at
    // 102.4px and stops shrinking near 46px.
    for (write(); px > width * smallest && pen.measureText(text).width > inner; write()) px -= 1;
    pen.fillStyle = color;
    // Still too long, it is squeezed.
    if (text) pen.fillText(text, width / 2, y, inner);
  }
  return card;
}
