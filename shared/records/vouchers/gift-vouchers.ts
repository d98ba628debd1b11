/*
 * Defines the shapes that gift voucher data must have on its way in and out, along with the limits
 * and word lists they share. Input schemas trim text and bound numbers, while the DTO schemas
 * mostly check types and leave ranges alone. Amounts are whole kuruş, 100 to the lira.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const GIFT_VOUCHER_BATCH_MAX = 100;
/**
 * 10,000,000 kuruş is 100,000 lira; the smallest voucher, 100 kuruş, is one lira.
 */
export const GIFT_VOUCHER_AMOUNT_MAX_KURUS = 10_000_000;

// PARTIAL: some of the amount is spent. VOID: cancelled.
export const GIFT_VOUCHER_STATUSES = ['ACTIVE', 'PARTIAL', 'USED', 'EXPIRED', 'VOID'] as const;

export const GIFT_VOUCHER_SOURCES = ['MANUAL', 'BIRTHDAY'] as const;

/**
 * The default fills in `count` before the refinement reads it, so an input with a phone and no
 * count is a single voucher and passes. With a count of 5 the same phone is refused, and the issue
 * is put on customerPhone so that a form can show it there.
 */
export const giftVoucherInputSchema = z
  .object({
    amountKurus: integer.min(100).max(GIFT_VOUCHER_AMOUNT_MAX_KURUS),
    count: integer.min(1).max(GIFT_VOUCHER_BATCH_MAX).default(1),
    // The last day; the cloud checks that the calendar has it.
    expiresOn: z
      .string()
      .regex(/^\d{4}-\d{2}-\d{2}$/)
      .nullish(),
    customerPhone: trimmedText(10, 20).nullish(),
    note: trimmedText(0, 120).nullish(),
  })
  .refine(({ count, customerPhone }) => count <= 1 || !customerPhone, {
    error: 'giftVouchers.batch_with_phone',
    path: ['customerPhone'],
  });

export const giftVoucherDtoSchema = z.object({
  id: z.string(),
  code: z.string(),
  amountKurus: integer,
  balanceKurus: integer,
  status: z.enum(GIFT_VOUCHER_STATUSES),
  source: z.enum(GIFT_VOUCHER_SOURCES),
  expiresAt: z.string().nullable(),
  customerPhone: z.string().nullable(),
  customerName: z.string().nullable(),
  note: z.string().nullable(),
  createdAt: z.string(),
  // Orders that it paid for; those taken back don't count.
  uses: integer,
});

export const giftVoucherListSchema = z.object({ vouchers: z.array(giftVoucherDtoSchema) });

export const giftVoucherQuerySchema = z.object({
  status: z.enum(GIFT_VOUCHER_STATUSES).optional(),
  q: trimmedText(0, 40).optional(),
});

export const giftVoucherCodeInputSchema = z.object({ code: trimmedText(8, 20) });

export const orderGiftVoucherDtoSchema = z.object({
  voucherId: z.string(),
  code: z.string(),
  // Taken for this order, and what is left after it.
  amountKurus: integer,
  balanceKurus: integer,
});

export const orderGiftVoucherListSchema = z.object({ vouchers: z.array(orderGiftVoucherDtoSchema) });

/**
 * A balance of 0 is valid, so a fully spent voucher can still be described; an amount of 0 is not.
 */
export const giftVoucherSummarySchema = z.object({
  code: z.string().min(8).max(20),
  amountKurus: integer.min(1),
  balanceKurus: integer.min(0),
  expiresAt: z.string().nullable(),
});
