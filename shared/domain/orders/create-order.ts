import { customerAddressInputSchema, customerInputSchema } from '@shared/domain/customers/customer';
import {
  FULFILMENT_TYPES,
  MEAL_CARD_BRANDS,
  ORDER_CHANNELS,
  PAYMENT_METHODS,
} from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import { tableGuestCountSchema } from '@shared/records/tables/table-charges';
import * as z from 'zod';

export const ORDER_LINES_MAX = 100;
export const ORDER_NOTE_MAX = 1000;
export const LINE_QTY_MAX = 999;
export const LINE_NAME_MAX = 120;
export const LINE_NOTE_MAX = 500;
export const LINE_PRICE_MAX_KURUS = 100_000_000;
export const LINE_MODIFIERS_MAX = 50;
export const PAYMENT_LABEL_MAX = 40;

export const paymentLabelSchema = trimmedText(1, PAYMENT_LABEL_MAX);

export const orderItemModifierInputSchema = z.object({ modifierId: uuid });
export type OrderItemModifierInput = z.infer<typeof orderItemModifierInputSchema>;

const areDistinct = (modifiers: OrderItemModifierInput[]) =>
  new Set(modifiers.map(({ modifierId }) => modifierId)).size === modifiers.length;

// A line names what the menu sells, or is a one-off line: a name and a price that only this order knows.
export const orderItemInputSchema = z
  .object({
    productId: uuid.optional(),
    name: trimmedText(1, LINE_NAME_MAX).optional(),
    variantId: uuid.optional(),
    qty: integer.min(1).max(LINE_QTY_MAX),
    note: trimmedText(0, LINE_NOTE_MAX).optional(),
    // Replaces the menu's price for this line; options still add to it.
    unitPriceKurus: integer.min(0).max(LINE_PRICE_MAX_KURUS).optional(),
    modifiers: z
      .array(orderItemModifierInputSchema)
      .max(LINE_MODIFIERS_MAX)
      .refine(areDistinct, 'Modifier ids within one item must be unique')
      .default(() => []),
  })
  .refine((line) => (line.productId === undefined) !== (line.name === undefined), {
    error: 'Exactly one of productId or name',
    path: ['productId'],
  })
  .refine((line) => line.name === undefined || line.unitPriceKurus !== undefined, {
    error: 'A one-off line needs unitPriceKurus',
    path: ['unitPriceKurus'],
  })
  .refine((line) => line.name === undefined || (!line.variantId && line.modifiers.length === 0), {
    error: 'A one-off line has no variant or modifiers',
    path: ['name'],
  });
export type OrderItemInput = z.infer<typeof orderItemInputSchema>;

const { name, phone, note } = customerInputSchema.shape;

// A customer who is created together with the order.
export const inlineCustomerInputSchema = z.object({
  name,
  phone,
  note,
  address: customerAddressInputSchema.optional(),
});
export type InlineCustomerInput = z.infer<typeof inlineCustomerInputSchema>;

type ChosenCustomer = { customerId?: string; customer?: InlineCustomerInput };

export const hasOneCustomer = ({ customerId, customer }: ChosenCustomer) => !(customerId && customer);
export const TWO_CUSTOMERS = {
  error: 'Provide either customerId or an inline customer, not both',
  path: ['customer'],
};

// Choices, not prices: whoever stores the order prices it from the menu.
export const createOrderInputSchema = z
  .object({
    // Becomes the order's id, so that an order sent twice is made once.
    clientGeneratedId: uuid,
    channel: z.enum(ORDER_CHANNELS),
    fulfilmentType: z.enum(FULFILMENT_TYPES),
    items: z.array(orderItemInputSchema).min(1).max(ORDER_LINES_MAX),
    tableId: uuid.optional(),
    customerId: uuid.optional(),
    addressId: uuid.optional(),
    customer: inlineCustomerInputSchema.optional(),
    deliveryFeeKurus: integer.min(0).default(0),
    discountKurus: integer.min(0).default(0),
    surchargeKurus: integer.min(0).default(0),
    guestCount: tableGuestCountSchema.optional(),
    paymentMethod: z.enum(PAYMENT_METHODS),
    mealCardBrand: z.enum(MEAL_CARD_BRANDS).optional(),
    paymentLabel: paymentLabelSchema.optional(),
    note: trimmedText(0, ORDER_NOTE_MAX).optional(),
    // The call that this order answers.
    callLogId: uuid.optional(),
    // An order taken offline before midnight keeps its day, however late it reaches the cloud.
    placedAt: instant.optional(),
  })
  .refine(hasOneCustomer, TWO_CUSTOMERS)
  .refine((order) => !order.addressId || order.customerId, {
    error: 'addressId requires customerId',
    path: ['addressId'],
  })
  .refine((order) => (order.tableId !== undefined) === (order.channel === 'TABLE'), {
    error: 'tableId is required for TABLE orders and forbidden for every other channel',
    path: ['tableId'],
  });
export type CreateOrderInput = z.infer<typeof createOrderInputSchema>;
