/*
 * Describes the customer lists that staff put together by hand: the lists, their members, changes
 * to the membership and a gift to a whole list. A member is a winback row with looser order
 * fields, and the gift has the same shape as a campaign's, so changes to those schemas reach this
 * one too.
 */
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { winbackCampaignGiftSchema } from './winback-campaigns';
import { winbackRowSchema } from './winback-lists';

export const CUSTOMER_LIST_NAME_MAX = 40;
export const CUSTOMER_LIST_MEMBERS_MAX = 2000;
export const CUSTOMER_LIST_BATCH_MAX = 500;

const count = integer.min(0);

export const customerListSchema = z.object({
  id: uuid,
  name: z.string(),
  memberCount: count,
  updatedAt: instant,
});
export type CustomerList = z.infer<typeof customerListSchema>;

export const customerListsSchema = z.array(customerListSchema);

export const customerListNameInputSchema = z.object({ name: trimmedText(1, CUSTOMER_LIST_NAME_MAX) });

/**
 * The limit holds for each direction, so one request may add 500 and remove 500. Longer changes
 * have to be split.
 */
const customerIds = z
  .array(uuid)
  .max(CUSTOMER_LIST_BATCH_MAX)
  .default(() => []);

/**
 * Either side may be left out and becomes an empty array, which keeps the lengths below readable.
 * A request with both empty is refused.
 */
export const customerListMembersInputSchema = z
  .object({ add: customerIds, remove: customerIds })
  .refine(({ add, remove }) => add.length + remove.length > 0, 'nothing to change');

// Unlike a lapsed customer, a member may never have ordered.
export const customerListMemberSchema = winbackRowSchema.extend({
  orderCount: count,
  lastOrderAt: instant.nullable(),
  daysSince: count.nullable(),
});
export type CustomerListMember = z.infer<typeof customerListMemberSchema>;

export const customerListDetailSchema = customerListSchema.extend({
  members: z.array(customerListMemberSchema).max(CUSTOMER_LIST_MEMBERS_MAX),
});
export type CustomerListDetail = z.infer<typeof customerListDetailSchema>;

export const customerListGiftInputSchema = customerListNameInputSchema.extend({
  gift: winbackCampaignGiftSchema,
});

export const customerListGiftResultSchema = z.object({ granted: count, skipped: count });
export type CustomerListGiftResult = z.infer<typeof customerListGiftResultSchema>;
