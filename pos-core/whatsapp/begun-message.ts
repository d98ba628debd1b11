import { recentContactDays } from '@core/winback/contact-days';
import {
  type WinbackCampaignGift,
  winbackCampaignGiftSchema,
} from '@shared/records/winback/winback-campaigns';
import * as z from 'zod';

const MS_PER_DAY = 86_400_000;

// The last message that was begun to a list.
export const begunMessageSchema = z.object({
  template: z.string(),
  gift: winbackCampaignGiftSchema.nullable(),
  // For whom the gift was written. Empty while nobody knows whether it was.
  giftedIds: z.array(z.string()),
  // Whose chat was opened or passed over.
  reachedIds: z.array(z.string()),
  at: z.string(),
});
export type BegunMessage = z.infer<typeof begunMessageSchema>;

// Whether it is the gift of the last message, which hasn't run out.
export const isStillHeld = (
  gift: WinbackCampaignGift,
  begun: Pick<BegunMessage, 'gift' | 'at'> | undefined,
  now: number,
): boolean =>
  begun !== undefined &&
  JSON.stringify(begun.gift) === JSON.stringify(gift) &&
  now < Date.parse(begun.at) + gift.validDays * MS_PER_DAY;

type Message = { template: string; gift: WinbackCampaignGift | null };

// A phone order can cut a message short at any guest: for some days the same one then goes on behind that one, so that nobody
// gets it twice. Null: it begins anew.
// A gift is written for a whole list at once, also for guests who have used theirs. So it is written when its message begins,
// and who came to the list since waits for the next one.
export function membersLeft<Member extends { customerId: string }>(
  members: readonly Member[],
  begun: BegunMessage | undefined,
  { template, gift }: Message,
  now: number,
): readonly Member[] | null {
  if (begun?.template !== template || recentContactDays(begun.at, now) === null) return null;
  if (gift ? !isStillHeld(gift, begun, now) : begun.gift) return null;
  const reached = new Set(begun.reachedIds);
  const gifted = new Set(begun.giftedIds);
  const left = members.filter(
    ({ customerId }) => !reached.has(customerId) && (!gift || gifted.has(customerId)),
  );
  return left.length > 0 ? left : null;
}
