import { daysSince } from '@core/customers/last-order-age';
import type { Message } from '@core/online-ordering/message';

// Whoever was written to so few days ago is not written to again without a question.
const RECENT_CONTACT_DAYS = 7;

export function agoMessage(days: number): Message {
  if (days <= 0) return { key: 'whatsapp.admin.winback.ago.today' };
  if (days === 1) return { key: 'whatsapp.admin.winback.ago.yesterday' };
  return { key: 'whatsapp.admin.winback.ago.days', values: { days } };
}

// Null: the next message needs no question.
export function recentContactDays(lastContactAt: string | null, now: number): number | null {
  const days = daysSince(lastContactAt, now);
  return days !== null && days < RECENT_CONTACT_DAYS ? days : null;
}

export function recentContactQuestion(days: number): Message {
  if (days <= 0) return { key: 'whatsapp.admin.winback.confirm.today' };
  if (days === 1) return { key: 'whatsapp.admin.winback.confirm.yesterday' };
  return { key: 'whatsapp.admin.winback.confirm.days', values: { days } };
}
