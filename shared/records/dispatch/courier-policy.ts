import * as z from 'zod';

// What the couriers' phone app lets them do. A change sends every switch.
export const courierPolicySchema = z.object({
  // Take an order from the pool with a tap; otherwise by the receipt's QR code or the order's number.
  allowPickupWithoutQr: z.boolean(),
  // Orders of their own, never those of a platform.
  canCancel: z.boolean(),
  canChangePayment: z.boolean(),
  // Ask at the door how the customer paid.
  paymentReminder: z.boolean(),
  // Hand a package that is still in the shop to a colleague on shift.
  allowTransfer: z.boolean(),
  hideAddressUntilPickup: z.boolean(),
  // The amount, too, shows at pick-up.
  hideAmount: z.boolean(),
});
export type CourierPolicy = z.infer<typeof courierPolicySchema>;

export const defaultCourierPolicy: Readonly<CourierPolicy> = {
  allowPickupWithoutQr: true,
  canCancel: false,
  canChangePayment: true,
  paymentReminder: true,
  allowTransfer: false,
  hideAddressUntilPickup: false,
  hideAmount: false,
};

export const courierPolicyStoredSchema = z.object({
  allowPickupWithoutQr: z.boolean().default(defaultCourierPolicy.allowPickupWithoutQr),
  canCancel: z.boolean().default(defaultCourierPolicy.canCancel),
  canChangePayment: z.boolean().default(defaultCourierPolicy.canChangePayment),
  paymentReminder: z.boolean().default(defaultCourierPolicy.paymentReminder),
  allowTransfer: z.boolean().default(defaultCourierPolicy.allowTransfer),
  hideAddressUntilPickup: z.boolean().default(defaultCourierPolicy.hideAddressUntilPickup),
  hideAmount: z.boolean().default(defaultCourierPolicy.hideAmount),
});
