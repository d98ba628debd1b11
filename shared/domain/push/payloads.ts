import { ORDER_CHANNELS } from '@shared/domain/vocabulary/enumerations';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

// Something happened at another restaurant of the same account; what it was is read from there.
export const branchChangedPushSchema = z.object({
  restaurantId: z.string().min(1),
  kind: z.enum(['order_created', 'order_updated', 'dispatch']),
});
export type BranchChangedPush = z.infer<typeof branchChangedPushSchema>;

export const kitchenReadyPushSchema = z.object({
  orderId: z.string(),
  dailyNumber: integer,
  channel: z.enum(ORDER_CHANNELS),
  tableId: z.string().nullable(),
  tableName: z.string().nullable(),
});
export type KitchenReadyPush = z.infer<typeof kitchenReadyPushSchema>;

// A product ran out of stock or came back.
export const menuChangedPushSchema = z.object({
  reason: z.literal('stock'),
  productIds: z.array(z.string()).default(() => []),
});
