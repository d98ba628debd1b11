/*
 * Paints a poster on a canvas, for the preview as well as for print. The layout is worked out once
 * in the units of `POSTER_SIZE`, and the pen's scale turns it into pixels, so both sizes break
 * their lines alike. Shapes go down first, then the code, then the texts over them. Colours come
 * from the theme's tokens, apart from white.
 */
import type { PosterFont } from '@core/online-ordering/fit-text';
import {
  POSTER_SIZE,
  type PosterContent,
  type PosterKind,
  type PosterLayout,
  posterLayout,
  type Rect,
  type TextBox,
} from '@core/online-ordering/poster-layout';
import { cssToken } from '@screens/maps/theme-colors';
import { drawQr } from './draw-qr';

const FONT_LOADS = ['700 120px Inter', '700 96px Inter', '600 72px Inter', '400 48px Inter'];
const PAPER_DIM_ALPHA = 0.7;

// `scale` 1 is the size to print.
export async function paintPoster(
  kind: PosterKind,
  content: PosterContent,
  payload: string,
  scale = 1,
): Promise<HTMLCanvasElement> {
  // Without them the computer's own fonts will do.
  await Promise.all(FONT_LOADS.map((font) => document.fonts?.load(font))).catch(() => {});
  const family = cssToken('--font-ui') || 'Inter, sans-serif';
  const fontCss = ({ weight, size }: PosterFont) => `${weight} ${size}px ${family}`;

  const canvas = document.createElement('canvas');
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('canvas 2d unavailable');
  // Text is measured before the pen is scaled, in the same units as the layout. The font must be
  // set for each measurement, as the boxes differ in weight and size.
  const layout = posterLayout(kind, content, (text, font) => {
    pen.font = fontCss(font);
    return pen.measureText(text).width;
  });
  const { width, height } = POSTER_SIZE[kind];
  // Setting a canvas's width or height clears it and resets its pen, font and scale included. So
  // the size comes after measuring and before `scale`.
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  pen.scale(scale, scale);
  // Point for point, so that its squares stay sharp.
  const code = await drawQr(payload, Math.round(layout.qr.width * scale));
  paintLayout(pen, layout, code);
  for (const box of layout.texts) paintText(pen, box, kind, fontCss(box.font));
  return canvas;
}

function paintLayout(pen: CanvasRenderingContext2D, layout: PosterLayout, code: HTMLCanvasElement) {
  const { width, height } = POSTER_SIZE[layout.kind];
  const isBanner = layout.kind === 'banner';
  // Rects are painted in the order of the calls, each over the last: ground, plate, the white
  // field of the code, and the accent once the code is in.
  const fill = (rect: Rect, color: string) => {
    pen.fillStyle = color;
    pen.beginPath();
    pen.roundRect(rect.x, rect.y, rect.width, rect.height, rect.radius);
    pen.fill();
  };
  fill({ x: 0, y: 0, width, height, radius: 0 }, isBanner ? cssToken('--poster-bg') : '#ffffff');
  fill(layout.plate, isBanner ? '#ffffff' : cssToken('--poster-accent'));
  fill(layout.qr, '#ffffff');

  const { qr } = layout;
  // The clip rounds the code's corners to fit its field. Without `restore` it would stay in force
  // and cut off the accent and all the texts.
  pen.save();
  pen.beginPath();
  pen.roundRect(qr.x, qr.y, qr.width, qr.height, qr.radius);
  pen.clip();
  pen.imageSmoothingEnabled = false;
  pen.drawImage(code, qr.x, qr.y, qr.width, qr.height);
  pen.restore();
  fill(layout.accent, cssToken('--poster-accent-fill'));
}

/**
 * Tone and kind together choose the colour: white on an accent, the light or dim token on a
 * banner, and on a brochure the colour that is the banner's ground.
 */
function paintText(pen: CanvasRenderingContext2D, box: TextBox, kind: PosterKind, font: string) {
  const isDim = box.tone === 'dim';
  const onBanner = cssToken(isDim ? '--poster-text-dim' : '--poster-text');
  const onGround = kind === 'banner' ? onBanner : cssToken('--poster-bg');
  pen.save();
  pen.font = font;
  pen.textBaseline = 'middle';
  pen.textAlign = box.align;
  pen.fillStyle = box.tone === 'onAccent' ? '#ffffff' : onGround;
  // On paper a dim text is the same colour let through at 0.7, not a token of its own.
  if (isDim && kind === 'brochure') pen.globalAlpha = PAPER_DIM_ALPHA;
  const x = box.align === 'center' ? box.x + box.width / 2 : box.x;
  for (const [index, line] of box.lines.entries()) {
    // Each line is centred in its own strip: with a line height of 60 the middles lie 30, 90 and
    // 150 below the box's top. The last argument makes the canvas squeeze a line that is still
    // wider than its box.
    pen.fillText(line, x, box.y + (index + 0.5) * box.lineHeight, box.width);
  }
  pen.restore();
}
