import * as z from 'zod';

export const RECEIPT_SECTIONS = [
  'qr',
  'shopAddress',
  'shopPhone',
  'confirmationCode',
  'distance',
  'customerPhone',
  'customerOrderCount',
  'unitPrices',
] as const;
export type ReceiptSection = (typeof RECEIPT_SECTIONS)[number];

const everySection = <Field extends z.ZodType>(field: Field) =>
  z.object({
    qr: field,
    shopAddress: field,
    shopPhone: field,
    confirmationCode: field,
    distance: field,
    customerPhone: field,
    customerOrderCount: field,
    unitPrices: field,
  } satisfies Record<ReceiptSection, Field>);

export const receiptSectionsSchema = everySection(z.boolean());
export type ReceiptSections = z.infer<typeof receiptSectionsSchema>;

// Restaurants that stored their choice before a section existed go on printing it.
export const receiptSectionsStoredSchema = everySection(z.boolean().default(true));

export const DEFAULT_RECEIPT_SECTIONS: Readonly<ReceiptSections> = Object.freeze({
  qr: true,
  shopAddress: true,
  shopPhone: true,
  confirmationCode: true,
  distance: true,
  customerPhone: true,
  customerOrderCount: true,
  unitPrices: true,
});

export const RECEIPT_TEXT_MAX = 200;

// The extra lines under the restaurant's name and at the foot; their blanks are part of the layout.
export const receiptTextSchema = z.string().max(RECEIPT_TEXT_MAX);
