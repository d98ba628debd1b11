/*
 * Draws the map mark of an order as an SVG data URL: a round badge, a small step disc over its
 * corner and an arrival-time chip to its right, the last two only when given. The parts are joined
 * as text, and later ones paint over earlier ones. The picture's width and the chip's frame both
 * come from chipWidth, so they have to keep using the same text.
 */
import { ORDER_INK } from '@shared/domain/screens/order-colors';
import { picture, xmlEscape } from './pins';

export const PIN_SIZE = 34;
const BADGE_FONT = 'Segoe UI, Arial';

type ChipSource = 'live' | 'shop';

export type OrderPinSpec = {
  fill: string;
  number: number;
  // In place of the number.
  label?: string;
  // Waits for a courier.
  hollow?: boolean;
  // The place in its courier's tour.
  step?: number | null;
  // `text` is ready to read; `ageing` when the courier's position is getting old.
  eta: { text: string; source: ChipSource; ageing: boolean } | null;
};

const inkText = (x: number, y: number, size: number, weight: number, fill: string, text: string) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="${BADGE_FONT}" font-size="${size}" font-weight="${weight}" fill="${fill}">${xmlEscape(text)}</text>`;

export function orderBadge(fill: string, text: string, hollow: boolean): string {
  const look = hollow
    ? { ground: ORDER_INK, edge: fill, edgeWidth: 2.5, ink: fill }
    : { ground: fill, edge: '#fff', edgeWidth: 2, ink: ORDER_INK };
  // Radius 15 and half of the wider edge, 1.25, make 16.25, which fits in the 17 px between centre
  // and border.
  const circle = `<circle cx="17" cy="17" r="15" fill="${look.ground}" stroke="${look.edge}" stroke-width="${look.edgeWidth}"/>`;
  return circle + inkText(17, 22, 13, 700, look.ink, text);
}

export const stepChip = (step: number) =>
  `<circle cx="8" cy="8" r="7" fill="#fff" stroke="${ORDER_INK}" stroke-width="1.5"/>${inkText(8, 11.5, 10, 800, ORDER_INK, String(step))}`;

const CHIP_LEFT = PIN_SIZE + 4;
/**
 * Estimated from the number of characters, as no font is measured: up to 3 give 38, 4 give 42.
 */
const chipWidth = (text: string) => Math.max(38, 7 * text.length + 14);

function etaChip({ text, source, ageing }: NonNullable<OrderPinSpec['eta']>): string {
  // Bright colours need both a live source and a fresh position. A time from the shop is muted and
  // dashed; an ageing one is muted and faded.
  const isSure = source === 'live' && !ageing;
  const width = chipWidth(text);
  const dashes = source === 'shop' ? ' stroke-dasharray="3 2"' : '';
  const frame = `<rect x="${CHIP_LEFT}" y="8" width="${width}" height="18" rx="9" fill="${ORDER_INK}" fill-opacity="0.92" stroke="${isSure ? '#e8eaf0' : '#8b93a3'}" stroke-width="1.5"${dashes}/>`;
  const words = inkText(CHIP_LEFT + width / 2, 21, 12, 700, isSure ? '#ffffff' : '#c4cad6', text);
  return `<g opacity="${ageing ? 0.6 : 1}">${frame}${words}</g>`;
}

// The picture is as high as a pin; the arrival time makes it wider.
export function orderPinIcon({ fill, number, label, hollow = false, step = null, eta }: OrderPinSpec) {
  // An empty label still replaces the number, and step 0 would still be drawn: only a missing
  // value counts as none.
  const badge = orderBadge(fill, label ?? String(number), hollow) + (step === null ? '' : stepChip(step));
  const width = eta ? CHIP_LEFT + chipWidth(eta.text) : PIN_SIZE;
  return { url: picture(width, PIN_SIZE, badge + (eta ? etaChip(eta) : '')), width };
}
