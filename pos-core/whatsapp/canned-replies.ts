import type { WhatsAppCannedReply } from '@shared/records/whatsapp/assistant';

type Replies = readonly WhatsAppCannedReply[];

const isSame = (a: WhatsAppCannedReply, b: WhatsAppCannedReply) => JSON.stringify(a) === JSON.stringify(b);

export const isChanged = (known: Replies, edited: Replies) =>
  JSON.stringify(known) !== JSON.stringify(edited);

// What was changed here, in the newest list: another till may have changed the rest. A reply without a keyword or a text
// is none.
export function changedReplies(newest: Replies, known: Replies, edited: Replies): WhatsAppCannedReply[] {
  const find = (list: Replies, id: string) => list.find((reply) => reply.id === id);
  const kept = newest.flatMap((reply) => {
    const before = find(known, reply.id);
    const mine = find(edited, reply.id);
    // Another till has added it, or this one has, and somebody has written on since.
    if (!before) return [mine ?? reply];
    if (!mine) return [];
    return [isSame(before, mine) ? reply : mine];
  });
  const added = edited.filter(({ id }) => !find(known, id) && !find(newest, id));
  return [...kept, ...added].filter(({ keywords, reply }) => keywords.length > 0 && reply.trim());
}
