/*
 * Schemas for rating a delivered order and for showing the ratings. Input takes whole stars and an
 * optional comment; the stored rating comes back with its order and courier, and public reviews
 * leave both out.
 */
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const RATING_COMMENT_MAX = 500;
export const REVIEWS_LIST_MAX = 20;

export const ratingStarsSchema = integer.min(1).max(5);
/**
 * May be a fraction such as 4.3. It can't be 0, so a missing average needs null.
 */
const averageStars = z.number().min(1).max(5);

export const ratingTokenSchema = z.string().regex(/^[A-Za-z0-9_.-]{20,200}$/);

/**
 * The courier's stars are required. Those for the food may be missing or null, and the comment may
 * be empty.
 */
export const orderRatingInputSchema = z.object({
  courierStars: ratingStarsSchema,
  foodStars: ratingStarsSchema.nullish(),
  comment: trimmedText(0, RATING_COMMENT_MAX).optional(),
});

export const ratingPageDtoSchema = z.object({
  restaurantName: z.string(),
  dailyNumber: integer,
  courierFirstName: z.string().nullable(),
  alreadyRated: z.boolean(),
});

export const ratingAcceptedDtoSchema = z.object({ ok: z.literal(true) });

export const orderRatingDtoSchema = z.object({
  orderId: uuid,
  courierId: uuid.nullable(),
  courierStars: ratingStarsSchema,
  foodStars: ratingStarsSchema.nullable(),
  comment: z.string().nullable(),
  createdAt: instant,
});
export type OrderRatingDto = z.infer<typeof orderRatingDtoSchema>;

/**
 * The wrapper keeps the answer an object even when there is no rating.
 */
export const orderRatingResponseSchema = z.object({ rating: orderRatingDtoSchema.nullable() });
export type OrderRatingResponse = z.infer<typeof orderRatingResponseSchema>;

// Where nobody rated there is no summary at all.
export const courierRatingSummarySchema = z.object({ avg: averageStars, count: integer.min(1) });

// The author is masked, as in "A*** K***".
export const publicReviewSchema = z.object({
  id: uuid,
  author: z.string(),
  stars: ratingStarsSchema.nullable(),
  comment: z.string(),
  createdAt: instant,
});

/**
 * The count isn't bound to the list: 57 ratings may come with 20 items.
 */
export const publicReviewsDtoSchema = z.object({
  average: averageStars.nullable(),
  count: integer.min(0),
  items: z.array(publicReviewSchema).max(REVIEWS_LIST_MAX),
});
