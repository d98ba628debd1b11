import { recentContactDays } from '@core/winback/contact-days';
import { winbackCampaignGiftSchema } from '@shared/records/winback/winback-campaigns';
import * as z from 'zod';

// The last message that was begun to a list.
export const begunMessageSchema = z.object({
  template: z.string(),
  gift: winbackCampaignGiftSchema.nullable(),
  // Whose chat was opened or passed over.
  reachedIds: z.array(z.string()),
  at: z.string(),
});
export type BegunMessage = z.infer<typeof begunMessageSchema>;

// A phone order can cut it short at any guest: for some days the same message then goes on behind that one, so that nobody
// gets it twice.
export function membersToReach<Member extends { customerId: string }>(
  members: readonly Member[],
  begun: BegunMessage | undefined,
  template: string,
  now: number,
): readonly Member[] {
  if (begun?.template !== template || recentContactDays(begun.at, now) === null) return members;
  const reached = new Set(begun.reachedIds);
  const rest = members.filter(({ customerId }) => !reached.has(customerId));
  return rest.length > 0 ? rest : members;
}
