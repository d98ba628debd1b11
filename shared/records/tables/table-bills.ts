import {
  LINE_PRICE_MAX_KURUS,
  ORDER_LINES_MAX,
  ORDER_NOTE_MAX,
  orderItemInputSchema,
  paymentLabelSchema,
} from '@shared/domain/orders/create-order';
import {
  MEAL_CARD_BRANDS,
  PAYMENT_METHODS,
  type PaymentMethod,
} from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { tableGuestCountSchema } from './table-charges';

const amountKurus = integer.min(0);

// One round for the kitchen.
const items = z.array(orderItemInputSchema).min(1).max(ORDER_LINES_MAX);

// The brand goes with MEAL_CARD and the label with OTHER; the cloud sees to it.
const paymentDetails = {
  mealCardBrand: z.enum(MEAL_CARD_BRANDS).optional(),
  paymentLabel: paymentLabelSchema.optional(),
};

export const tableOpenInputSchema = z.object({
  // Becomes the bill's id, so that a table opened twice has one bill.
  clientGeneratedId: uuid,
  items,
  note: trimmedText(0, ORDER_NOTE_MAX).optional(),
  paymentMethod: z.enum(PAYMENT_METHODS).default('CASH'),
  ...paymentDetails,
  guestCount: tableGuestCountSchema.optional(),
});
export type TableOpenInput = z.infer<typeof tableOpenInputSchema>;

export const tableRoundInputSchema = z.object({ items });
export type TableRoundInput = z.infer<typeof tableRoundInputSchema>;

export const tableMoveInputSchema = z.object({ toTableId: uuid });

export const tableMergeInputSchema = z.object({ intoTableId: uuid });

// Without a quantity the whole line moves.
export const splitTableLineSchema = z.object({ orderItemId: uuid, qty: integer.min(1).optional() });
export type SplitTableLine = z.infer<typeof splitTableLineSchema>;

const areDistinct = (lines: SplitTableLine[]) =>
  new Set(lines.map(({ orderItemId }) => orderItemId)).size === lines.length;

export const tableSplitInputSchema = z.object({
  toTableId: uuid,
  lines: z
    .array(splitTableLineSchema)
    .min(1)
    .max(ORDER_LINES_MAX)
    .refine(areDistinct, 'Order item ids within one split must be unique'),
});

export const tablePriceInputSchema = z.object({
  discountKurus: amountKurus,
  surchargeKurus: amountKurus.default(0),
});
export type TablePriceInput = z.infer<typeof tablePriceInputSchema>;

// One unit more or less, a new price, or both.
export const tableLineAdjustInputSchema = z
  .object({
    delta: z.literal([1, -1]).optional(),
    unitPriceKurus: integer.min(0).max(LINE_PRICE_MAX_KURUS).optional(),
  })
  .refine(
    ({ delta, unitPriceKurus }) => delta !== undefined || unitPriceKurus !== undefined,
    'delta or unitPriceKurus is required',
  );
export type TableLineAdjustInput = z.infer<typeof tableLineAdjustInputSchema>;

export const TENDER_PARTS_MAX = 6;

// A share of a bill that several guests pay, or one guest in several ways.
export const tenderPartSchema = z.object({
  method: z.enum(PAYMENT_METHODS),
  ...paymentDetails,
  amountKurus: integer.min(1),
});
export type TenderPart = z.infer<typeof tenderPartSchema>;

export const tableCloseInputSchema = z.object({
  // With several payments, the dominant one.
  paymentMethod: z.enum(PAYMENT_METHODS),
  ...paymentDetails,
  discountKurus: amountKurus.default(0),
  payments: z.array(tenderPartSchema).min(1).max(TENDER_PARTS_MAX).optional(),
  // Only an owner may drop cover and service.
  waiveTableCharges: z.boolean().optional(),
});
export type TableCloseInput = z.infer<typeof tableCloseInputSchema>;

export const tableCancelInputSchema = z.object({ reason: trimmedText(1, 200) });

// The method that pays most of the bill; between equal sums, the first one taken.
export function dominantTenderMethod(
  parts: readonly Pick<TenderPart, 'method' | 'amountKurus'>[],
): PaymentMethod | null {
  const sums = new Map<PaymentMethod, number>();
  for (const { method, amountKurus } of parts) sums.set(method, (sums.get(method) ?? 0) + amountKurus);
  let best: PaymentMethod | null = null;
  let bestKurus = -1;
  for (const [method, kurus] of sums) {
    if (kurus > bestKurus) [best, bestKurus] = [method, kurus];
  }
  return best;
}
