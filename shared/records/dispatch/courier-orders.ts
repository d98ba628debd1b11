import { orderDtoSchema, orderItemDtoSchema, orderItemModifierDtoSchema } from '@shared/domain/orders/order';
import { ORDER_CHANNELS, ORDER_STATUSES } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

// What the couriers' phone app sends.

export const courierCancelInputSchema = z.object({ reason: trimmedText(2, 200) });

export const courierTransferInputSchema = z.object({ courierId: uuid });

export const courierClaimByNumberInputSchema = z.object({ dailyNumber: integer.min(1).max(99_999) });

export const courierRefDtoSchema = z.object({ id: uuid, name: z.string() });

// And what it reads: an order whose amounts are null where the courier may not see them.

const hideableKurus = integer.nullable();

export const courierOrderItemDtoSchema = orderItemDtoSchema.extend({
  unitPriceKurus: hideableKurus,
  lineTotalKurus: hideableKurus,
  modifiers: z.array(orderItemModifierDtoSchema.extend({ priceDeltaKurus: hideableKurus })),
});

export const courierOrderDtoSchema = orderDtoSchema.extend({
  itemsTotalKurus: hideableKurus,
  deliveryFeeKurus: hideableKurus,
  discountKurus: hideableKurus,
  surchargeKurus: hideableKurus.default(0),
  grandTotalKurus: hideableKurus,
  items: z.array(courierOrderItemDtoSchema),
});

const text = z.string().nullable();
const stamp = instant.nullable();

// An order as the dispatch board shows it.
export const dispatchOrderSchema = z.object({
  id: uuid,
  dailyNumber: integer,
  channel: z.enum(ORDER_CHANNELS),
  status: z.enum(ORDER_STATUSES),
  // Null for a customer whose data was erased.
  customerName: text,
  addressText: text,
  addressDistrict: text,
  addressBuilding: text.default(null),
  addressFloor: text.default(null),
  addressDoor: text.default(null),
  lat: z.number().nullable().default(null),
  lng: z.number().nullable().default(null),
  // From the shop to the address, with its route.
  etaMinutes: integer.nullable().default(null),
  routePolyline: text.default(null),
  // From the courier to the address, with the time of that answer, so that it can age out.
  liveEtaMinutes: integer.nullable().default(null),
  liveEtaAt: stamp.default(null),
  liveRoutePolyline: text.default(null),
  grandTotalKurus: integer,
  courierId: uuid.nullable(),
  courierName: text,
  assignedAt: stamp,
  // Once the courier has left with the package, the order stays with that courier.
  pickedUpAt: stamp,
  // When the package came into the courier's hand.
  courierPickedUpAt: stamp.default(null),
  createdAt: instant,
  readyAt: stamp,
});
export type DispatchOrder = z.infer<typeof dispatchOrderSchema>;
