import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const COVER_MAX_KURUS = 1_000_000;
export const SERVICE_MAX_PERCENT = 30;
export const GUESTS_MAX = 99;

const coverPerPersonKurus = integer.min(0).max(COVER_MAX_KURUS);
const servicePercent = integer.min(0).max(SERVICE_MAX_PERCENT);

// What the restaurant charges at its tables. A change sends both fields.
export const tableChargesPatchSchema = z.object({ coverPerPersonKurus, servicePercent });
export type TableCharges = z.infer<typeof tableChargesPatchSchema>;

export const defaultTableCharges: Readonly<TableCharges> = { coverPerPersonKurus: 0, servicePercent: 0 };

export const tableChargesSchema = z.object({
  coverPerPersonKurus: coverPerPersonKurus.default(defaultTableCharges.coverPerPersonKurus),
  servicePercent: servicePercent.default(defaultTableCharges.servicePercent),
});

// What one bill carries. Cover and service are part of the order's surcharge, not added to it.
export const orderTableChargesSchema = z.object({
  guests: integer.min(0).max(999),
  coverPerPersonKurus: integer.min(0),
  coverKurus: integer.min(0),
  servicePercent: integer.min(0).max(100),
  serviceKurus: integer.min(0),
});
export type OrderTableCharges = z.infer<typeof orderTableChargesSchema>;

export const tableGuestCountSchema = integer.min(1).max(GUESTS_MAX);

export type SurchargeParts = { coverKurus: number; serviceKurus: number; extraKurus: number };

export const tableChargesTotalKurus = (charges: OrderTableCharges | null) =>
  charges ? charges.coverKurus + charges.serviceKurus : 0;

// A surcharge below cover and service was typed over by staff, so all of it is their extra charge.
export function splitSurcharge(surchargeKurus: number, charges: OrderTableCharges | null): SurchargeParts {
  const totalKurus = tableChargesTotalKurus(charges);
  if (!charges || totalKurus === 0 || surchargeKurus < totalKurus) {
    return { coverKurus: 0, serviceKurus: 0, extraKurus: surchargeKurus };
  }
  const { coverKurus, serviceKurus } = charges;
  return { coverKurus, serviceKurus, extraKurus: surchargeKurus - totalKurus };
}

export const manualSurchargeKurus = (surchargeKurus: number, charges: OrderTableCharges | null) =>
  splitSurcharge(surchargeKurus, charges).extraKurus;

export const serviceOf = (percent: number, itemsTotalKurus: number) =>
  Math.max(0, Math.round((itemsTotalKurus * percent) / 100));

export const refreshTableCharges = (
  charges: OrderTableCharges,
  itemsTotalKurus: number,
): OrderTableCharges => ({
  ...charges,
  serviceKurus: serviceOf(charges.servicePercent, itemsTotalKurus),
});

export const waiveTableCharges = (charges: OrderTableCharges): OrderTableCharges => ({
  ...charges,
  coverKurus: 0,
  servicePercent: 0,
  serviceKurus: 0,
});

// The surcharge and charges with which a bill is closed: service follows the final items, cover stays.
export function closingTableCharges(
  surchargeKurus: number,
  charges: OrderTableCharges | null,
  itemsTotalKurus: number,
  waive: boolean,
): { surchargeKurus: number; charges: OrderTableCharges | null } {
  if (!charges) return { surchargeKurus, charges };
  const { coverKurus, serviceKurus, extraKurus } = splitSurcharge(surchargeKurus, charges);
  if (waive) return { surchargeKurus: extraKurus, charges: waiveTableCharges(charges) };
  const isCarried = coverKurus + serviceKurus > 0;
  if (!isCarried) return { surchargeKurus, charges };
  const next = refreshTableCharges(charges, itemsTotalKurus);
  return { surchargeKurus: extraKurus + tableChargesTotalKurus(next), charges: next };
}
