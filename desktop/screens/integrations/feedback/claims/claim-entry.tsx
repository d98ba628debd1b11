/*
 * Draws one refund claim as a list row: order, times and amounts on top, the claimed items below,
 * and the two decision buttons while something still waits. ClaimEntry keeps no state and sends
 * nothing; a press only passes 'accept' or 'reject' up through onDecide, and the parent opens the
 * dialog for it. Texts, deadline and waiting items come from the shared claim helpers, so the row
 * only chooses what to show and in which tone.
 */
import {
  claimDeadline,
  claimPhotos,
  claimReasonText,
  claimStatusText,
  deadlineText,
  waitingItems,
} from '@core/platforms/claims';
import { formatDayTime, formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import type { PlatformClaim, PlatformClaimItem } from '@shared/records/integrations/platform-claims';
import { useTranslation } from 'react-i18next';
import type { ClaimDecision } from './decision-dialog';

/**
 * The parent hands in now, so all rows of a list measure their deadlines against the same moment.
 */
type ClaimEntryProps = {
  claim: PlatformClaim;
  now: number;
  onDecide: (action: ClaimDecision['action']) => void;
};

export function ClaimEntry({ claim, now, onDecide }: ClaimEntryProps) {
  const { t, i18n } = useTranslation();
  // Each missing value just drops its own part of the heading. A createdAt that Date.parse can't
  // read is left out before it reaches formatDayTime, and a total of 0 is still shown because only
  // null hides it.
  const { orderNumber, createdAt, refundType, type, totalKurus, items } = claim;
  const deadline = claimDeadline(claim, now);
  return (
    <li className="flex flex-col gap-2 border-t py-3 first:border-t-0 first:pt-0">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
        <strong className="font-semibold">
          {t('integrations.store.claims.order', { number: orderNumber ?? '–' })}
        </strong>
        {createdAt && !Number.isNaN(Date.parse(createdAt)) && (
          <span className="text-sm text-dim">{formatDayTime(createdAt, i18n.language)}</span>
        )}
        {refundType && <Chip>{t(`integrations.store.claims.refundType.${refundType}`)}</Chip>}
        {(type === 'Standard' || type === 'Manual') && (
          <span className="text-xs text-dim">{t(`integrations.store.claims.type.${type}`)}</span>
        )}
        {deadline && <Chip tone={deadline.isUrgent ? 'warn' : 'neutral'}>{deadlineText(deadline, t)}</Chip>}
        {totalKurus !== null && <strong className="ml-auto font-semibold">{formatMoney(totalKurus)}</strong>}
      </div>
      <ul className="flex flex-col gap-2">
        {items.map((item) => (
          <ClaimedItem key={item.id} item={item} />
        ))}
      </ul>
      {waitingItems(claim).length > 0 && (
        <div className="flex justify-end gap-2">
          <Button variant="outline" size="sm" onClick={() => onDecide('accept')}>
            {t('integrations.store.claims.accept')}
          </Button>
          <Button variant="outline" size="sm" onClick={() => onDecide('reject')}>
            {t('integrations.store.claims.reject')}
          </Button>
        </div>
      )}
    </li>
  );
}

/**
 * One claimed item with its reason, status and price. Only 'Accepted' gets the green tone; every
 * other status stays neutral, a refused one too.
 */
function ClaimedItem({ item }: { item: PlatformClaimItem }) {
  const { t } = useTranslation();
  const { status, note, completionReason, priceKurus } = item;
  // Links are numbered from 1, so the photo at index 0 reads as number 1. The address doubles as
  // the React key, so it has to be unique within an item.
  const photos = claimPhotos(item);
  return (
    <li className="text-sm">
      <span className="flex items-center gap-2">
        {claimReasonText(item, t)}
        <Chip tone={status === 'Accepted' ? 'ok' : 'neutral'}>{claimStatusText(status, t)}</Chip>
        {priceKurus !== null && <span className="ml-auto text-dim">{formatMoney(priceKurus)}</span>}
      </span>
      {note && <p className="text-dim">{t('integrations.store.claims.customerNote', { note })}</p>}
      {completionReason && (
        <p className="text-dim">{t('integrations.store.claims.completion', { reason: completionReason })}</p>
      )}
      {photos.length > 0 && (
        <span className="flex gap-3">
          {photos.map((url, index) => (
            <a
              key={url}
              href={url}
              target="_blank"
              rel="noopener noreferrer"
              className="py-1.5 text-accent underline-offset-4 hover:underline"
            >
              {t('integrations.store.claims.photo', { n: index + 1 })}
            </a>
          ))}
        </span>
      )}
    </li>
  );
}
