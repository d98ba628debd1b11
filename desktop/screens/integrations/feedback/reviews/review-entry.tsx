/*
 * Draws one customer review as a list row with its scores, ordered products, comment and the
 * answer given, if there is one. ReviewEntry offers the answer button and reports the press
 * through onAnswer; GivenAnswer shows an existing answer and how far it has got. Both work from
 * the review alone and keep no state.
 */
import { formatDayTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import type { PlatformReview } from '@shared/records/integrations/platform-reviews';
import { useTranslation } from 'react-i18next';
import { useScoreText } from './score-text';

type Answer = NonNullable<PlatformReview['answer']>;

/**
 * The satisfies clause demands a tone for every status, so a new status in the schema fails to
 * compile until it gets one here. The const assertion keeps the literal tone names.
 */
const ANSWER_TONE = {
  WAITING_FOR_APPROVE: 'neutral',
  APPROVED: 'ok',
  REJECTED: 'err',
  UNKNOWN: 'neutral',
} as const satisfies Record<Answer['status'], string>;

/**
 * A product 'Burger' with the modifiers 'large' and 'no onion' reads 'Burger (large, no onion)';
 * without modifiers the brackets are left out.
 */
const productText = ({ name, modifiers }: PlatformReview['products'][number]) =>
  modifiers.length > 0 ? `${name} (${modifiers.join(', ')})` : name;

type ReviewEntryProps = { review: PlatformReview; onAnswer: () => void };

export function ReviewEntry({ review, onAnswer }: ReviewEntryProps) {
  const { t, i18n } = useTranslation();
  const scoreText = useScoreText();
  // The answer button needs a comment and no answer yet: a review with scores alone gets none. An
  // order number or a readable time that is missing just leaves its place out.
  const { rating, orderNumber, createdAt, products, comment, answer } = review;
  // Without products the line below consists of these scores only, since filter(Boolean) removes
  // the empty product text and with it the separator.
  const scores = t('integrations.store.reviews.scores', {
    flavor: scoreText(rating.flavor),
    service: scoreText(rating.service),
    delivery: scoreText(rating.delivery),
  });
  return (
    <li className="flex flex-col gap-1 border-t py-3 first:border-t-0 first:pt-0">
      <div className="flex min-h-8.5 items-center gap-3">
        <Chip>{scoreText(rating.average)} / 5</Chip>
        {orderNumber && (
          <strong className="font-semibold">
            {t('integrations.store.reviews.order', { number: orderNumber })}
          </strong>
        )}
        {createdAt && !Number.isNaN(Date.parse(createdAt)) && (
          <span className="text-sm text-dim">{formatDayTime(createdAt, i18n.language)}</span>
        )}
        {comment && !answer && (
          <Button variant="outline" size="xs" onClick={onAnswer} className="ml-auto">
            {t('integrations.store.reviews.answer')}
          </Button>
        )}
      </div>
      <p className="text-sm text-dim">
        {[scores, products.map(productText).join(', ')].filter(Boolean).join(' · ')}
      </p>
      {comment ? <p>{comment}</p> : <p className="text-dim">{t('integrations.store.reviews.noComment')}</p>}
      {answer && <GivenAnswer answer={answer} />}
    </li>
  );
}

/**
 * Shows the answer's text and status. The reason line appears only when rejectedReason carries a
 * non-empty reason.
 */
function GivenAnswer({ answer: { text, status, rejectedReason } }: { answer: Answer }) {
  const { t } = useTranslation();
  return (
    <div className="mt-1 flex flex-col gap-1 border-l-2 pl-3 text-sm">
      <span className="flex items-center gap-2 text-dim">
        {t('integrations.store.reviews.answerLabel')}
        <Chip tone={ANSWER_TONE[status]}>{t(`integrations.store.reviews.answerStatus.${status}`)}</Chip>
      </span>
      <p>{text}</p>
      {rejectedReason?.reason && (
        <p className="text-dim">
          {t('integrations.store.reviews.rejectedReason', { reason: rejectedReason.reason })}
        </p>
      )}
    </div>
  );
}
