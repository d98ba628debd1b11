/*
 * Prints the logo and the brand line centred at the top of a paper, then sets it back to left for
 * what follows.
 */
import { BRAND_LOGO_BITS_BASE64, BRAND_LOGO_HEIGHT, BRAND_LOGO_WIDTH } from './brand-logo';
import type { EscPosBuilder } from './escpos-builder';

export const RECEIPT_BRAND_LINE = 'Tarlemo Pos ile hazırlandı';

const brandLogoBits = Buffer.from(BRAND_LOGO_BITS_BASE64, 'base64');

export function brandHeader(paper: EscPosBuilder) {
  paper
    .align('center')
    .raster(BRAND_LOGO_WIDTH, BRAND_LOGO_HEIGHT, brandLogoBits)
    .line(RECEIPT_BRAND_LINE)
    .line()
    .align('left');
}
