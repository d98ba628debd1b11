import {
  COURIER_SETTLEMENTS,
  FULFILMENT_TYPES,
  MEAL_CARD_BRANDS,
  ORDER_CHANNELS,
  ORDER_STATUSES,
  PAYMENT_METHODS,
  PLATFORMS,
  STATUS_ACTORS,
} from '@shared/domain/vocabulary/enumerations';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import { orderTableChargesSchema } from '@shared/records/tables/table-charges';
import * as z from 'zod';

// An order is a snapshot: names, prices and address are copied into it, so that later changes of the menu
// or the address book don't rewrite it. Fields with a default are missing in what older versions stored.

const text = z.string().nullable();
const stamp = instant.nullable();

export const orderItemModifierDtoSchema = z.object({
  id: uuid,
  // Null for a platform's option that nobody has matched with the menu yet.
  modifierId: uuid.nullable(),
  modifierName: z.string(),
  priceDeltaKurus: integer,
  externalModifierId: text.default(null),
});
export type OrderItemModifierDto = z.infer<typeof orderItemModifierDtoSchema>;

export const orderItemDtoSchema = z.object({
  id: uuid,
  // Null for a one-off line, and for a platform's product that nobody has matched yet.
  productId: uuid.nullable(),
  productName: z.string(),
  variantId: uuid.nullable(),
  variantName: text,
  qty: integer.min(1),
  // Before options: of the product, of its variant, or a price of this line's own.
  unitPriceKurus: integer,
  lineTotalKurus: integer,
  note: text,
  modifiers: z.array(orderItemModifierDtoSchema),
  externalProductId: text.default(null),
  kitchenDoneAt: stamp.optional(),
});
export type OrderItemDto = z.infer<typeof orderItemDtoSchema>;

export const orderDtoSchema = z.object({
  id: uuid,
  // Counts from 1 each business day; provisional until the cloud has confirmed an order taken offline.
  dailyNumber: integer,
  orderDate: isoDate,
  channel: z.enum(ORDER_CHANNELS),
  status: z.enum(ORDER_STATUSES),
  fulfilmentType: z.enum(FULFILMENT_TYPES),
  paymentMethod: z.enum(PAYMENT_METHODS),
  mealCardBrand: z.enum(MEAL_CARD_BRANDS).nullable().default(null),
  // The name of the restaurant's own payment method, with OTHER.
  paymentLabel: text.default(null),

  platform: z.enum(PLATFORMS).nullable().default(null),
  // One kitchen can run several brands on a platform; the account tells them apart.
  platformAccountId: uuid.nullable().default(null),
  platformBrand: text.default(null),
  externalId: text.default(null),
  deliveredByPlatform: z.boolean().default(false),
  needsAttention: z.boolean().default(false),
  cancelledBy: z.enum(STATUS_ACTORS).nullable().default(null),

  tableId: uuid.nullable().default(null),
  tableName: text.default(null),

  customerId: uuid.nullable(),
  customerName: text,
  // Not always a number: platforms mask it.
  customerPhone: text,
  customerOrderCount: integer.min(0).nullable().default(null),

  addressId: uuid.nullable().default(null),
  addressText: text,
  addressDistrict: text,
  addressDirections: text,
  addressBuilding: text.default(null),
  addressFloor: text.default(null),
  addressDoor: text.default(null),
  lat: z.number().nullable().default(null),
  lng: z.number().nullable().default(null),
  // The driven route from the shop.
  distanceMeters: integer.nullable().default(null),
  etaMinutes: integer.nullable().default(null),

  note: text,
  cancelReason: text,
  // The customer asked to cancel and waits for the restaurant's answer.
  cancelRequestedAt: stamp.default(null),
  cancelRequestReason: text.default(null),

  itemsTotalKurus: integer,
  deliveryFeeKurus: integer,
  discountKurus: integer,
  surchargeKurus: integer.default(0),
  guestCount: integer.nullable().default(null),
  tableCharges: orderTableChargesSchema.nullable().default(null),
  grandTotalKurus: integer,

  courierId: uuid.nullable(),
  courierName: text.default(null),
  // Null while the courier still owes the day-end settlement of this order.
  courierSettlement: z.enum(COURIER_SETTLEMENTS).nullable().default(null),

  createdAt: instant,
  acceptedAt: stamp,
  readyAt: stamp,
  assignedAt: stamp,
  pickedUpAt: stamp,
  deliveredAt: stamp,
  cancelledAt: stamp,
  paidAt: stamp,
  editedAt: stamp.default(null),
  editedByName: text.default(null),
  // The cloud's last write: an older copy never replaces a newer one. Null until the cloud has the order.
  updatedAt: stamp.default(null),
  // The kitchen finished a table's last round, and no waiter has served it yet.
  kitchenReadyAt: stamp.optional(),

  items: z.array(orderItemDtoSchema),
});
export type OrderDto = z.infer<typeof orderDtoSchema>;
