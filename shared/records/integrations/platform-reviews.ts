/*
 * Sets the shapes for asking a platform for its reviews, reading them with their scores, and
 * answering one. The query adds its filters to the paging shared with claims, and the page of
 * reviews carries the same paging fields back. Averages over the reviews have a shape of their
 * own.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import { feedbackPageFields, feedbackPageQuery } from './feedback-pages';

/**
 * A query can filter by these three; a review that is read may also carry UNKNOWN, which can't be
 * asked for.
 */
export const PLATFORM_REVIEW_ANSWER_STATUSES = ['WAITING_FOR_APPROVE', 'APPROVED', 'REJECTED'] as const;

/**
 * Compared as text because a plain conversion to boolean would make "false" true. Other spellings,
 * such as "0", are refused.
 */
const booleanText = z.enum(['true', 'false']).transform((text) => text === 'true');

/**
 * A filter that is left out stays undefined, which keeps "not asked" apart from false.
 */
export const platformReviewsQuerySchema = z.object({
  ...feedbackPageQuery,
  hasComment: booleanText.optional(),
  hasAnswer: booleanText.optional(),
  answerStatus: z.enum(PLATFORM_REVIEW_ANSWER_STATUSES).optional(),
});

/**
 * Null stands apart from a score of 0, and no range is imposed on the number.
 */
const score = z.number().nullable();

// Times are texts as the platform sends them.
export const platformReviewSchema = z.object({
  id: z.string(),
  orderNumber: z.string().nullable(),
  createdAt: z.string().nullable(),
  orderCreatedAt: z.string().nullable(),
  rating: z.object({ flavor: score, service: score, delivery: score, average: score }),
  products: z.array(z.object({ name: z.string(), modifiers: z.array(z.string()) })),
  comment: z.string().nullable(),
  // Given once and never changed.
  answer: z
    .object({
      text: z.string(),
      // UNKNOWN: a status that the platform does not document.
      status: z.enum([...PLATFORM_REVIEW_ANSWER_STATUSES, 'UNKNOWN']),
      rejectedReason: z.object({ id: z.number().nullable(), reason: z.string().nullable() }).nullable(),
    })
    .nullable(),
});
export type PlatformReview = z.infer<typeof platformReviewSchema>;

export const platformReviewsPageSchema = z.object({
  reviews: z.array(platformReviewSchema),
  ...feedbackPageFields,
});
export type PlatformReviewsPage = z.infer<typeof platformReviewsPageSchema>;

export const platformReviewStatsSchema = z.object({
  // Null while there are too few reviews for an average.
  stats: z
    .object({
      overall: score,
      flavor: score,
      service: score,
      delivery: score,
      commentCount: integer.min(0).nullable(),
      ratingCount: integer.min(0).nullable(),
    })
    .nullable(),
});
export type PlatformReviewStats = z.infer<typeof platformReviewStatsSchema>;

export const PLATFORM_REVIEW_ANSWER_MAX = 500;

/**
 * The limit counts after trimming, so an answer of blanks alone is refused as empty.
 */
export const platformReviewAnswerInputSchema = z.object({
  text: trimmedText(1, PLATFORM_REVIEW_ANSWER_MAX),
});
