/*
 * Shows the claims of a store in a modal, with the filter and period bar above the list. It owns
 * both choices and passes them to ClaimList, whose key is made of them, so a change mounts a new
 * list with a new time range.
 */
import { CLAIM_FILTERS, type ClaimFilter, type FeedbackDays } from '@core/platforms/feedback-list';
import { Modal } from '@screens/kit/modal';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StoreDialogProps } from '../../store/use-store';
import { FeedbackBar } from '../feedback-bar';
import { ClaimList } from './claim-list';

// Customers who want their money back. Filter and period that were chosen last are shown again.
export function ClaimsDialog({ open, ...dialog }: StoreDialogProps & { open: boolean }) {
  const { t } = useTranslation();
  const [filter, setFilter] = useState<ClaimFilter>('waiting');
  const [days, setDays] = useState<FeedbackDays>(7);
  // Counts the decisions sent. It is part of the list's key, so 'waiting 7 0' becomes 'waiting 7
  // 1' and the claims are read again.
  const [decisions, setDecisions] = useState(0);
  // Comes after the hooks, so a closed dialog that stays mounted keeps its state.
  if (!open) return null;
  return (
    <Modal
      title={t('integrations.store.claims.title', { name: dialog.label })}
      onClose={dialog.onClose}
      fixed
      className="w-230"
    >
      <FeedbackBar
        label={t('integrations.store.claims.filterAria')}
        filters={CLAIM_FILTERS.map((value) => ({
          value,
          label: t(`integrations.store.claims.filter.${value}`),
        }))}
        filter={filter}
        onFilter={setFilter}
        days={days}
        onDays={setDays}
      />
      <ClaimList
        key={`${filter} ${days} ${decisions}`}
        filter={filter}
        days={days}
        dialog={dialog}
        onDecided={() => setDecisions(decisions + 1)}
      />
    </Modal>
  );
}
