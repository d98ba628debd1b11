/*
 * Hides the parts of a customer receipt that a restaurant has switched off by overwriting the data
 * behind them, so it has to run before rendering.
 */
import {
  DEFAULT_RECEIPT_SECTIONS,
  RECEIPT_SECTIONS,
  type ReceiptSections,
} from '@shared/records/settings-blocks/receipt-sections';
import type { CustomerReceiptData } from './customer-receipt';

export const receiptSectionsOf = (restaurant: { receiptSections?: ReceiptSections } | null | undefined) =>
  restaurant?.receiptSections ?? DEFAULT_RECEIPT_SECTIONS;

/**
 * The satisfies clause makes a section without an entry here a compile error.
 */
const SWITCHED_OFF = {
  qr: { qrData: undefined },
  shopAddress: { restaurantAddress: undefined },
  shopPhone: { restaurantPhone: undefined },
  confirmationCode: { confirmationCode: undefined },
  distance: { distanceMeters: undefined },
  customerPhone: { customerPhone: undefined },
  customerOrderCount: { customerOrderCount: undefined },
  unitPrices: { showUnitPrices: false },
} as const satisfies Record<keyof ReceiptSections, Partial<CustomerReceiptData>>;

// The restaurant prints only what it chose to.
export function applyReceiptSections(
  receipt: CustomerReceiptData,
  sections: ReceiptSections,
): CustomerReceiptData {
  const off = RECEIPT_SECTIONS.filter((section) => !sections[section]);
  // Object.assign also copies undefined, which is what blanks a field. The spread keeps the
  // caller's receipt unchanged.
  return Object.assign({ ...receipt }, ...off.map((section) => SWITCHED_OFF[section]));
}
