/*
 * Works out where everything on a poster goes, in pixels, without drawing anything. Texts are
 * fitted first, because their heights decide how much room is left for the QR code. The parts then
 * become blocks, and `stack` places them from top to bottom, which fills the shared `texts` array
 * and moves the rectangles to their final positions. A layout is therefore complete only after
 * `stack` has run. `posterLayout` picks the brochure or the banner.
 */
import { type FittedText, fitText, type Measure, type PosterFont } from './fit-text';

const LINE_HEIGHT = 1.2;

export type PosterKind = 'brochure' | 'banner';

// In px: A5 at 300 dpi, and the square of social media.
export const POSTER_SIZE = {
  brochure: { width: 1748, height: 2480 },
  banner: { width: 1080, height: 1080 },
} as const;

export type PosterContent = {
  restaurantName: string;
  headline: string;
  subline: string;
  steps: string;
  pill: string;
  // Null: it isn't to be shown, or there is none.
  phone: string | null;
};

export type TextBox = FittedText & {
  x: number;
  y: number;
  width: number;
  lineHeight: number;
  align: 'center' | 'left';
  tone: 'ink' | 'dim' | 'onAccent';
};

export type Rect = { x: number; y: number; width: number; height: number; radius: number };

export type PosterLayout = {
  kind: PosterKind;
  /**
   * In the order of placing, which on the banner puts the pill's text before the phone.
   */
  texts: TextBox[];
  qr: Rect;
  plate: Rect;
  // In the accent's colour: the banner's pill, the brochure's lower edge.
  accent: Rect;
};

// Something of a height that is placed at its top.
type Block = { height: number; place: (y: number) => void };

/**
 * Takes up height and draws nothing.
 */
const gap = (height: number): Block => ({ height, place: () => {} });

const heightOf = (blocks: readonly Block[]) => blocks.reduce((sum, { height }) => sum + height, 0);

/**
 * Rounded, so stacked lines stay on whole pixels: size 96 gives 115.
 */
const lineHeightOf = ({ font }: FittedText) => Math.round(font.size * LINE_HEIGHT);

// One below the other, in the middle of the height there is.
function stack(blocks: readonly Block[], top: number, available: number) {
  // Blocks taller than the room start at the top instead of above it.
  let y = top + Math.max(0, Math.floor((available - heightOf(blocks)) / 2));
  for (const { height, place } of blocks) {
    place(y);
    y += height;
  }
}

type BoxLook = Pick<TextBox, 'x' | 'width' | 'align' | 'tone'>;

function textBlock(texts: TextBox[], text: FittedText, look: BoxLook): Block {
  const lineHeight = lineHeightOf(text);
  return {
    height: text.lines.length * lineHeight,
    // The text joins the list only when placed, since its `y` isn't known before. Placing a block
    // twice would list it twice.
    place: (y) => void texts.push({ ...text, ...look, y, lineHeight }),
  };
}

const font = (weight: number, size: number): PosterFont => ({ weight, size });
const square = (size: number, radius: number): Rect => ({ x: 0, y: 0, width: size, height: size, radius });

const A5 = { margin: 120, bar: 40, qr: 1100, qrMin: 560, frame: 12, radius: 36 };

function layoutBrochure(content: PosterContent, measure: Measure): PosterLayout {
  const { width, height } = POSTER_SIZE.brochure;
  const inner = width - 2 * A5.margin;
  // The bar at the lower edge is taken off too: 2480 − 240 − 40 = 2200.
  const available = height - 2 * A5.margin - A5.bar;
  const texts: TextBox[] = [];
  const block = (text: string, at: PosterFont, tone: TextBox['tone'], mostLines = 2) =>
    textBlock(texts, fitText(text, at, inner, measure, mostLines), {
      x: A5.margin,
      width: inner,
      align: 'center',
      tone,
    });

  // Fitted here already, so that the heights are final before the code is sized.
  const above = [
    block(content.restaurantName, font(700, 120), 'ink'),
    gap(40),
    block(content.headline, font(700, 96), 'ink'),
    gap(64),
  ];
  const below = [
    gap(56),
    ...(content.phone === null ? [] : [block(content.phone, font(600, 72), 'ink', 1), gap(24)]),
    block(content.subline, font(400, 48), 'dim'),
    gap(40),
    block(content.steps, font(400, 40), 'dim'),
  ];
  // With one line each the texts and gaps take 363 above and 312 below, which leaves 2200 − 675 −
  // 24 = 1501. The code then has its full 1100; longer texts make it smaller, down to 560.
  const left = available - heightOf([...above, ...below]) - 2 * A5.frame;
  const size = Math.max(A5.qrMin, Math.min(A5.qr, left));
  const plate = square(size + 2 * A5.frame, A5.radius);
  // Smaller by the frame's width, so the inner corners run parallel to the outer ones.
  const qr = square(size, A5.radius - A5.frame);
  const plateBlock: Block = {
    height: plate.height,
    place(y) {
      // Changed in place, because the returned layout holds these same objects.
      Object.assign(plate, { x: (width - plate.width) / 2, y });
      Object.assign(qr, { x: plate.x + A5.frame, y: y + A5.frame });
    },
  };
  // Must come before the return: until then `texts` is empty and both squares sit at 0, 0.
  stack([...above, plateBlock, ...below], A5.margin, available);
  const accent = { x: 0, y: height - A5.bar, width, height: A5.bar, radius: 0 };
  return { kind: 'brochure', texts, qr, plate, accent };
}

const BANNER = { margin: 64, qr: 520, qrMin: 320, plate: 32, radius: 24, row: 72, pillPad: 36, gap: 24 };

function layoutBanner(content: PosterContent, measure: Measure): PosterLayout {
  const { width, height } = POSTER_SIZE.banner;
  const inner = width - 2 * BANNER.margin;
  const available = height - 2 * BANNER.margin;
  const texts: TextBox[] = [];
  const atLeft = { x: BANNER.margin, width: inner, align: 'left', tone: 'ink' } as const;
  const name = textBlock(texts, fitText(content.restaurantName, font(700, 64), inner, measure), atLeft);
  const headline = textBlock(texts, fitText(content.headline, font(700, 72), inner, measure), atLeft);

  // The pill may take up half the inner width with its padding, so its text gets 476 − 72 = 404
  // and the phone keeps room beside it.
  const pillText = fitText(content.pill, font(700, 32), inner / 2 - 2 * BANNER.pillPad, measure, 1);
  // Measured in the fitted font, which may be smaller than 32, so the pill closes tightly around
  // its text.
  const widest = Math.max(...pillText.lines.map((line) => measure(line, pillText.font)));
  const pillWidth = Math.ceil(widest + 2 * BANNER.pillPad);
  const pillX = width - BANNER.margin - pillWidth;
  const accent: Rect = { x: pillX, y: 0, width: pillWidth, height: BANNER.row, radius: BANNER.row / 2 };
  // What the pill and the gap leave: a pill of 88 gives 952 − 88 − 24 = 840.
  const phoneWidth = inner - pillWidth - BANNER.gap;
  const phone = content.phone === null ? null : fitText(content.phone, font(600, 48), phoneWidth, measure, 1);
  const row: Block = {
    height: BANNER.row,
    place(y) {
      accent.y = y;
      // Pill and phone differ in line height, so each is centred in the row by itself: 38 of 72
      // starts 17 down, 58 starts 7 down.
      const middle = (text: FittedText) => y + Math.round((BANNER.row - lineHeightOf(text)) / 2);
      textBlock(texts, pillText, {
        x: pillX + BANNER.pillPad,
        width: pillWidth - 2 * BANNER.pillPad,
        align: 'center',
        tone: 'onAccent',
      }).place(middle(pillText));
      // Without a phone the row keeps its height, as the pill still needs it.
      if (!phone) return;
      textBlock(texts, phone, { ...atLeft, width: phoneWidth, tone: 'dim' }).place(middle(phone));
    },
  };

  // Must list the same gaps as the `stack` call below, or the code gets a size that doesn't match
  // the room.
  const others = heightOf([name, gap(16), headline, gap(40), gap(32), row]);
  // One-line texts take 323, which leaves 565, so the code gets its full 520. If name and headline
  // both wrap at 85 percent, the rest takes 436 and the code shrinks to 452.
  const size = Math.max(BANNER.qrMin, Math.min(BANNER.qr, available - others - 2 * BANNER.plate));
  const plate = square(size + 2 * BANNER.plate, BANNER.radius);
  const qr = square(size, 0);
  const plateBlock: Block = {
    height: plate.height,
    place(y) {
      Object.assign(plate, { x: (width - plate.width) / 2, y });
      Object.assign(qr, { x: plate.x + BANNER.plate, y: y + BANNER.plate });
    },
  };
  stack([name, gap(16), headline, gap(40), plateBlock, gap(32), row], BANNER.margin, available);
  return { kind: 'banner', texts, qr, plate, accent };
}

const LAYOUTS = { brochure: layoutBrochure, banner: layoutBanner };

export const posterLayout = (kind: PosterKind, content: PosterContent, measure: Measure): PosterLayout =>
  LAYOUTS[kind](content, measure);
