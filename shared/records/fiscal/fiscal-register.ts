import { PAYMENT_METHODS, type PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const FISCAL_PROVIDERS = ['tokenx'] as const;

export const TOKEN_TERMINAL_RE = /^A[VT][A-Za-z0-9]{3,30}$/;

const sectionNo = integer.min(1).max(99);

export const fiscalSettingsSchema = z.object({
  provider: z.enum(FISCAL_PROVIDERS),
  merchantId: z.string().min(1).max(80),
  branchId: z.string().min(1).max(80),
  terminalId: z.string().regex(TOKEN_TERMINAL_RE),
  // 0: the payment is taken at the table or the door; 1: at the till.
  mode: z.literal([0, 1]),
  // The section that sales are booked to.
  sectionNo,
  sectionName: z.string().max(60),
  // Hundredths of a percent: 1000 is 10 %.
  taxPercent: integer.min(0).max(10_000),
  pairedAt: z.string(),
});
export type FiscalSettings = z.infer<typeof fiscalSettingsSchema>;

export const fiscalSectionSchema = z.object({
  sectionNo: integer,
  name: z.string(),
  // Hundredths of a percent.
  taxPercent: integer,
});
export type FiscalSection = z.infer<typeof fiscalSectionSchema>;

export const fiscalStateDtoSchema = z.object({
  // Without the cloud's connection to the service no device can be paired.
  available: z.boolean(),
  device: fiscalSettingsSchema.nullable(),
});
export type FiscalStateDto = z.infer<typeof fiscalStateDtoSchema>;

// What the QR code says that the service's own app shows for the device.
export const fiscalPairInputSchema = z.object({ code: trimmedText(5, 300) });

export const fiscalSectionInputSchema = z.object({ sectionNo });

export const fiscalSendInputSchema = z.object({ discountKurus: integer.min(0).default(0) });

// SENT waits on the device; LOCKED is being paid there; VOIDED was paid and its receipt taken back.
export const FISCAL_SALE_STATUSES = ['SENT', 'LOCKED', 'PAID', 'CANCELLED', 'VOIDED'] as const;

export const fiscalTenderSchema = z.object({
  method: z.enum(PAYMENT_METHODS),
  paymentLabel: z.string().max(40).optional(),
  amountKurus: integer.min(1),
});
export type FiscalTender = z.infer<typeof fiscalTenderSchema>;

export const fiscalSaleDtoSchema = z.object({
  id: z.string(),
  orderId: z.string(),
  status: z.enum(FISCAL_SALE_STATUSES),
  amountKurus: integer,
  // Empty until the sale is paid.
  payments: z.array(fiscalTenderSchema),
  receiptNo: integer.nullable(),
  zNo: integer.nullable(),
  createdAt: z.string(),
  settledAt: z.string().nullable(),
});
export type FiscalSaleDto = z.infer<typeof fiscalSaleDtoSchema>;

export const fiscalChangedPushSchema = z.object({
  orderId: z.string(),
  status: z.enum(FISCAL_SALE_STATUSES),
});
export type FiscalChangedPush = z.infer<typeof fiscalChangedPushSchema>;

// The register's codes of the ways to pay.
export const TOKEN_PAYMENT_METHODS: Readonly<Record<number, PaymentMethod>> = {
  1: 'CASH',
  3: 'CARD_IN_STORE',
  7: 'MEAL_CARD',
  17: 'CARI',
};
