/*
 * Lists the claims for one filter and period, and sends the decision staff take on one of them.
 * Pages come from useFeedbackPages; a press in a ClaimEntry stores a target, the target opens the
 * DecisionDialog, and its answer goes through decide to the store. When the sending succeeds,
 * onDecided tells the parent, which starts the list afresh.
 */
import { waitingItems } from '@core/platforms/claims';
import {
  type ClaimFilter,
  claimsQuery,
  type FeedbackDays,
  hasMorePages,
} from '@core/platforms/feedback-list';
import { useNow } from '@screens/base/use-now';
import { MoreButton } from '@screens/kit/more-button';
import { type PlatformClaim, platformClaimsPageSchema } from '@shared/records/integrations/platform-claims';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StoreList } from '../../store/store-list';
import type { StoreDialogProps } from '../../store/use-store';
import { useFeedbackPages } from '../use-feedback-pages';
import { ClaimEntry } from './claim-entry';
import { type ClaimDecision, DecisionDialog } from './decision-dialog';

/**
 * Turns the parsed page into the rows and hasMore shape that useFeedbackPages expects. It is built
 * once, outside the component, so renders share one schema.
 */
const RECORD = platformClaimsPageSchema.transform((page) => ({
  rows: page.claims,
  hasMore: hasMorePages(page, page.claims.length),
}));

type ClaimListProps = {
  filter: ClaimFilter;
  days: FeedbackDays;
  dialog: StoreDialogProps;
  onDecided: () => void;
};

export function ClaimList({ filter, days, dialog, onDecided }: ClaimListProps) {
  const { t } = useTranslation();
  const now = useNow();
  const { store } = dialog;
  const { rows, hasMore, isLoading, more, reread } = useFeedbackPages({
    dialog,
    days,
    pathOf: (range, page) => `/claims?${claimsQuery(filter, range, page)}`,
    // Used by reread: a claim that was just decided may no longer pass the 'waiting' filter, so it
    // is looked up under 'all'.
    anyPathOf: (range, page) => `/claims?${claimsQuery('all', range, page)}`,
    record: RECORD,
  });
  // Holds the id and not the claim, so the dialog works on the row as it is now listed.
  const [target, setTarget] = useState<{ id: string; action: ClaimDecision['action'] } | null>(null);
  // Another till may have decided it meanwhile.
  const decided = rows?.find((claim) => claim.id === target?.id && waitingItems(claim).length > 0);

  async function decide({ id, orderNumber }: PlatformClaim, { action, body }: ClaimDecision) {
    const isAccepted = action === 'accept';
    const sent = await store.send({
      method: 'PUT',
      path: `/claims/${encodeURIComponent(id)}/${action}`,
      lock: 'claim',
      body,
      done: t(`integrations.store.claims.${isAccepted ? 'accepted' : 'rejectedDone'}`, {
        number: orderNumber ?? '–',
      }),
      // Reads the claim again to see whether the decision took hold. Every item sent must have
      // left 'WaitingInAction' and match the decision: after accepting two, one 'Accepted' and one
      // still waiting gives false. For a rejection, any status but those two counts.
      check: async () => {
        const claim = await reread(id);
        // A claim that can't be found gives an empty list. The length test below is needed because
        // every() is true for an empty array.
        const items = claim?.items.filter((item) => body.claimItemIds.includes(item.id)) ?? [];
        return (
          items.length > 0 &&
          items.every(({ status }) => status !== 'WaitingInAction' && (status === 'Accepted') === isAccepted)
        );
      },
      checksRefusal: true,
    });
    if (sent) onDecided();
  }

  return (
    <>
      <StoreList list={rows} empty={t('integrations.store.claims.empty')}>
        {(claims) => (
          <ul>
            {claims.map((claim) => (
              <ClaimEntry
                key={claim.id}
                claim={claim}
                now={now}
                onDecide={(action) => setTarget({ id: claim.id, action })}
              />
            ))}
          </ul>
        )}
      </StoreList>
      <MoreButton hasMore={hasMore} isLoading={isLoading} onMore={more}>
        {t('integrations.store.claims.more')}
      </MoreButton>
      {decided && target && (
        <DecisionDialog
          claim={decided}
          action={target.action}
          isSending={store.isBusy('claim')}
          onDecide={(decision) => decide(decided, decision)}
          onClose={() => setTarget(null)}
        />
      )}
    </>
  );
}
