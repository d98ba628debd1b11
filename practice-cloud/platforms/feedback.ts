/*
 * Serves a storefront's reviews and claims: filtered pages, review statistics, answers to reviews
 * and decisions on claims. The routes pass through need, which finds the account and refuses a
 * platform without that feature, before they read a list. The lists are kept per restaurant, not
 * per account. Answers and decisions are written into the rows themselves, so later reads show
 * them and a second attempt is refused.
 */
import {
  type PlatformClaimsPage,
  platformClaimAcceptInputSchema,
  platformClaimRejectInputSchema,
  platformClaimsQuerySchema,
} from '@shared/records/integrations/platform-claims';
import {
  type PlatformReviewStats,
  type PlatformReviewsPage,
  platformReviewAnswerInputSchema,
  platformReviewsQuerySchema,
} from '@shared/records/integrations/platform-reviews';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { findAccount } from './accounts';
import { practiceClaims, practiceReviews } from './practice-feedback';
import { storeOf } from './store-state';

type ById = { Params: { id: string } };
type ByPart = { Params: { id: string; part: string } };
type Period = { startDate?: number; endDate?: number };
type Paging = { page: number; size: number };

/**
 * Both ends are inclusive, in milliseconds. A missing date parses to NaN, which fails both
 * comparisons, so such a row is left out even when no period is asked for.
 */
const isWithin = (
  createdAt: string | null,
  { startDate = 0, endDate = Number.POSITIVE_INFINITY }: Period,
) => {
  const at = Date.parse(createdAt ?? '');
  return at >= startDate && at <= endDate;
};

/**
 * Pages count from zero: page 2 of size 20 over 50 rows slices 40 to 60 and gives the last 10. A
 * page past the end is empty.
 */
const pageOf = <Row>(rows: readonly Row[], { page, size }: Paging) =>
  rows.slice(page * size, (page + 1) * size);

/**
 * Missing scores are left out of both the sum and the count, so 4, null and 4 average to 4. With
 * no score left the result is null, which avoids dividing by zero.
 */
const average = (scores: readonly (number | null)[]) => {
  const given = scores.filter((score) => score !== null);
  return given.length > 0 ? given.reduce((sum, score) => sum + score, 0) / given.length : null;
};

// What customers say about a store, and the money that they want back.
export function openPlatformFeedback({ app, enter }: Core) {
  const path = (rest: string) => `/integrations/accounts/:id/store${rest}`;
  const reviewsOf = perRestaurant(({ practice }) => (practice ? practiceReviews(Date.now()) : []));
  const claimsOf = perRestaurant(({ practice }) => (practice ? practiceClaims(Date.now()) : []));

  function need(
    { restaurant }: { restaurant: Restaurant },
    request: FastifyRequest<ById>,
    kind: 'reviews' | 'claims',
  ) {
    // storeOf throws its own 409 for a platform without store controls, so the check below is for
    // platforms that have them but lack this kind.
    const { can } = storeOf(restaurant, findAccount(restaurant, request.params.id));
    if (!can[kind]) throw new CloudError(409, 'integrations.store_action_unsupported');
    return restaurant;
  }

  // This list tells how many pages it has, the claims don't.
  app.get<ById>(path('/reviews'), async (request): Promise<PlatformReviewsPage> => {
    const { hasComment, hasAnswer, answerStatus, ...asked } = platformReviewsQuerySchema.parse(request.query);
    // A filter that wasn't given falls back to the row's own state, so its comparison holds for
    // any row. An explicit false asks for the rows without a comment or answer.
    const reviews = reviewsOf(need(enter(request), request, 'reviews')).filter(
      ({ createdAt, comment, answer }) =>
        isWithin(createdAt, asked) &&
        (hasComment ?? comment !== null) === (comment !== null) &&
        (hasAnswer ?? answer !== null) === (answer !== null) &&
        (!answerStatus || answer?.status === answerStatus),
    );
    // The totals are counted after filtering and before paging: 50 matches at size 20 make 3
    // pages, and no matches make 0.
    return {
      reviews: pageOf(reviews, asked),
      page: asked.page,
      totalPages: Math.ceil(reviews.length / asked.size),
      totalElements: reviews.length,
    };
  });

  app.get<ById>(path('/reviews/stats'), async (request): Promise<PlatformReviewStats> => {
    const reviews = reviewsOf(need(enter(request), request, 'reviews'));
    // Fewer than ten reviews give no statistics at all, which also covers an empty list.
    if (reviews.length < 10) return { stats: null };
    const scoreOf = (part: keyof (typeof reviews)[number]['rating']) =>
      average(reviews.map(({ rating }) => rating[part]));
    return {
      stats: {
        overall: scoreOf('average'),
        flavor: scoreOf('flavor'),
        service: scoreOf('service'),
        delivery: scoreOf('delivery'),
        commentCount: reviews.filter(({ comment }) => comment !== null).length,
        ratingCount: reviews.length,
      },
    };
  });

  app.post<ByPart>(path('/reviews/:part/answer'), async (request) => {
    const reviews = reviewsOf(need(enter(request), request, 'reviews'));
    const { text } = platformReviewAnswerInputSchema.parse(request.body);
    const review = reviews.find(({ id }) => id === request.params.part);
    // One error covers an unknown review, one without a comment and one that already has an
    // answer, whatever that answer's status.
    if (!review?.comment || review.answer) throw new CloudError(502, 'integrations.platform_error');
    // Stored on the kept review, so the list shows it as waiting and the check above refuses
    // another answer.
    review.answer = { text, status: 'WAITING_FOR_APPROVE', rejectedReason: null };
    return { ok: true };
  });

  app.get<ById>(path('/claims'), async (request): Promise<PlatformClaimsPage> => {
    const { statuses, ...asked } = platformClaimsQuerySchema.parse(request.query);
    // One item with an asked status is enough, and the claim is then returned with all its items.
    const claims = claimsOf(need(enter(request), request, 'claims')).filter(
      ({ createdAt, items }) =>
        isWithin(createdAt, asked) &&
        (!statuses || items.some((item) => statuses.some((status) => status === item.status))),
    );
    return { claims: pageOf(claims, asked), page: asked.page, totalPages: null, totalElements: null };
  });

  // Decides all the named items or none of them. Naming one waiting and one already accepted item
  // finds 1 of 2, so the call fails before anything is changed. An id that is unknown or named
  // twice also leaves the count short.
  function decide(request: FastifyRequest<ByPart>, itemIds: readonly string[], status: string) {
    const claims = claimsOf(need(enter(request), request, 'claims'));
    const items = claims.find(({ id }) => id === request.params.part)?.items ?? [];
    const decided = items.filter((item) => itemIds.includes(item.id) && item.status === 'WaitingInAction');
    if (decided.length < itemIds.length) throw new CloudError(502, 'integrations.platform_error');
    // The new status is no longer WaitingInAction, so the same item can't be decided again.
    for (const item of decided) Object.assign(item, { status, completedAt: new Date().toISOString() });
    return { ok: true };
  }

  app.put<ByPart>(path('/claims/:part/accept'), async (request) =>
    decide(request, platformClaimAcceptInputSchema.parse(request.body).claimItemIds, 'Accepted'),
  );

  // The shop's rejection is stored as Unresolved, not as Rejected.
  app.put<ByPart>(path('/claims/:part/reject'), async (request) =>
    decide(request, platformClaimRejectInputSchema.parse(request.body).claimItemIds, 'Unresolved'),
  );
}
