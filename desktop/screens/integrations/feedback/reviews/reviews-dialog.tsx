/*
 * Shows a store's reviews in a modal: average scores on top, then the filter and period bar, then
 * the list. ReviewsDialog owns filter and period, and the key on ReviewList mounts a new list
 * whenever one of them changes. Averages reads its own figures and sits outside that key, so
 * changing the filter leaves it alone.
 */
import { type FeedbackDays, REVIEW_FILTERS, type ReviewFilter } from '@core/platforms/feedback-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { Modal } from '@screens/kit/modal';
import { platformReviewStatsSchema } from '@shared/records/integrations/platform-reviews';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StoreDialogProps } from '../../store/use-store';
import { FeedbackBar } from '../feedback-bar';
import { ReviewList } from './review-list';
import { useScoreText } from './score-text';

// What customers say of the store. Filter and period that were chosen last are shown again.
export function ReviewsDialog({ open, ...dialog }: StoreDialogProps & { open: boolean }) {
  const { t } = useTranslation();
  const [filter, setFilter] = useState<ReviewFilter>('all');
  const [days, setDays] = useState<FeedbackDays>(7);
  // Has to follow the hooks: their order must not change between open and closed, and the state
  // outlives a closing as long as the dialog stays mounted.
  if (!open) return null;
  return (
    <Modal
      title={t('integrations.store.reviews.title', { name: dialog.label })}
      onClose={dialog.onClose}
      fixed
      className="w-230"
    >
      <Averages store={dialog.store} />
      <FeedbackBar
        label={t('integrations.store.reviews.filterAria')}
        filters={REVIEW_FILTERS.map((value) => ({
          value,
          label: t(`integrations.store.reviews.filter.${value}`),
        }))}
        filter={filter}
        onFilter={setFilter}
        days={days}
        onDays={setDays}
      />
      <ReviewList key={`${filter} ${days}`} filter={filter} days={days} dialog={dialog} />
    </Modal>
  );
}

/**
 * The request carries neither filter nor period, so these figures don't follow the bar below.
 */
function Averages({ store }: Pick<StoreDialogProps, 'store'>) {
  const { t } = useTranslation();
  const scoreText = useScoreText();
  const { data } = useCloudRead(`${store.base}/reviews/stats`, platformReviewStatsSchema, { forgets: true });
  // No data shows nothing, whereas data whose stats are empty means there are no averages, and
  // that is said in words.
  if (!data) return null;
  if (!data.stats) return <p className="text-sm text-dim">{t('integrations.store.reviews.statsEmpty')}</p>;
  const { overall, flavor, service, delivery, ratingCount, commentCount } = data.stats;
  const scores = {
    overall: scoreText(overall),
    flavor: scoreText(flavor),
    service: scoreText(service),
    delivery: scoreText(delivery),
  };
  // Only a missing count becomes a dash; a count of 0 is shown as 0.
  const counts = { ratings: ratingCount ?? '–', comments: commentCount ?? '–' };
  return (
    <p className="text-sm text-dim">
      {t('integrations.store.reviews.statsLine', scores)} ·{' '}
      {t('integrations.store.reviews.statsCounts', counts)}
    </p>
  );
}
