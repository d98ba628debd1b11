import type { Translate } from '@core/translate';
import {
  PLATFORM_CLAIM_ACTION_WINDOW_MS,
  PLATFORM_CLAIM_ITEM_STATUSES,
  type PlatformClaim,
  type PlatformClaimItem,
  TRENDYOL_CLAIM_CUSTOMER_REASONS,
} from '@shared/records/integrations/platform-claims';

const MINUTE_MS = 60_000;
const WARN_BELOW_MS = 60 * MINUTE_MS;

// Only these can still be accepted or rejected.
export const waitingItems = ({ items }: PlatformClaim): PlatformClaimItem[] =>
  items.filter(({ status }) => status === 'WaitingInAction');

export type ClaimDeadline = { remainingMs: number; isUrgent: boolean };

// Null: nothing is waited for, or nobody knows since when. 0 ms: the time is over.
export function claimDeadline(claim: PlatformClaim, now: number): ClaimDeadline | null {
  const createdAt = Date.parse(claim.createdAt ?? '');
  if (Number.isNaN(createdAt) || waitingItems(claim).length === 0) return null;
  const remainingMs = Math.max(0, createdAt + PLATFORM_CLAIM_ACTION_WINDOW_MS - now);
  return { remainingMs, isUrgent: remainingMs < WARN_BELOW_MS };
}

export function deadlineText({ remainingMs }: ClaimDeadline, t: Translate): string {
  if (remainingMs === 0) return t('integrations.store.claims.overdue');
  const whole = Math.ceil(remainingMs / MINUTE_MS);
  const time = { hours: Math.floor(whole / 60), minutes: whole % 60 };
  return t(`integrations.store.claims.${time.hours > 0 ? 'remaining' : 'remainingMinutes'}`, time);
}

export const claimReasonText = ({ customerReason, customerReasonId }: PlatformClaimItem, t: Translate) =>
  customerReason ??
  TRENDYOL_CLAIM_CUSTOMER_REASONS[customerReasonId ?? Number.NaN] ??
  t('integrations.store.claims.noReason');

// A state that nobody here knows is shown in the platform's own word.
export function claimStatusText(status: string, t: Translate): string {
  const known = PLATFORM_CLAIM_ITEM_STATUSES.find((each) => each === status);
  return known ? t(`integrations.store.claims.status.${known}`) : status;
}

// What a customer sends is opened only where it can be nothing but a page.
export const claimPhotos = ({ imageUrls }: PlatformClaimItem) =>
  imageUrls.filter((url) => /^https:\/\/[^\s/]/i.test(url));
