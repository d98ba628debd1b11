/*
 * Lists the reviews for one filter and period and sends answers to them. useFeedbackPages supplies
 * the pages; a press in a ReviewEntry sets answeredId, which opens the AnswerDialog, and its text
 * goes through answer to the store. A successful answer is written into the loaded row, so the
 * list needn't be read again.
 */
import {
  type FeedbackDays,
  hasMorePages,
  type ReviewFilter,
  reviewsQuery,
} from '@core/platforms/feedback-list';
import { MoreButton } from '@screens/kit/more-button';
import {
  type PlatformReview,
  platformReviewsPageSchema,
} from '@shared/records/integrations/platform-reviews';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StoreList } from '../../store/store-list';
import type { StoreDialogProps } from '../../store/use-store';
import { useFeedbackPages } from '../use-feedback-pages';
import { AnswerDialog } from './answer-dialog';
import { ReviewEntry } from './review-entry';

/**
 * Brings a parsed page into the rows and hasMore shape that the paging hook works with.
 */
const RECORD = platformReviewsPageSchema.transform((page) => ({
  rows: page.reviews,
  hasMore: hasMorePages(page, page.reviews.length),
}));

type ReviewListProps = { filter: ReviewFilter; days: FeedbackDays; dialog: StoreDialogProps };

export function ReviewList({ filter, days, dialog }: ReviewListProps) {
  const { t } = useTranslation();
  const { store } = dialog;
  const { rows, hasMore, isLoading, more, replace, reread } = useFeedbackPages({
    dialog,
    days,
    pathOf: (range, page) => `/reviews?${reviewsQuery(filter, range, page)}`,
    // For reread, so that a review is found even if its new answer takes it out of the chosen
    // filter.
    anyPathOf: (range, page) => `/reviews?${reviewsQuery('all', range, page)}`,
    record: RECORD,
  });
  // Only the id is kept. The review is looked up in the rows on each render, so the dialog closes
  // once that row carries an answer.
  const [answeredId, setAnsweredId] = useState<string | null>(null);
  // Another till may have answered it meanwhile.
  const answered = rows?.find((review) => review.id === answeredId && !review.answer);

  async function answer(review: PlatformReview, text: string) {
    const sent = await store.send({
      path: `/reviews/${encodeURIComponent(review.id)}/answer`,
      lock: 'answer',
      body: { text },
      done: t('integrations.store.reviews.answered'),
      // Counts as sent only if the review now holds exactly this text. Another answer, no answer
      // or a review that can't be found all give false.
      check: async () => (await reread(review.id))?.answer?.text === text,
      checksRefusal: true,
    });
    // After a failure the id stays set, so the dialog remains open with the text unless the row
    // has been answered by then.
    if (!sent) return;
    // Shows the new answer as waiting for approval at once, which also removes the row's answer
    // button.
    replace({ ...review, answer: { text, status: 'WAITING_FOR_APPROVE', rejectedReason: null } });
    // By now staff may be writing the next answer.
    setAnsweredId((current) => (current === review.id ? null : current));
  }

  return (
    <>
      <StoreList list={rows} empty={t('integrations.store.reviews.empty')}>
        {(reviews) => (
          <ul>
            {reviews.map((review) => (
              <ReviewEntry key={review.id} review={review} onAnswer={() => setAnsweredId(review.id)} />
            ))}
          </ul>
        )}
      </StoreList>
      <MoreButton hasMore={hasMore} isLoading={isLoading} onMore={more}>
        {t('integrations.store.reviews.more')}
      </MoreButton>
      {answered && (
        <AnswerDialog
          comment={answered.comment}
          isSending={store.isBusy('answer')}
          onSend={(text) => answer(answered, text)}
          onClose={() => setAnsweredId(null)}
        />
      )}
    </>
  );
}
