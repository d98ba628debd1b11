/*
 * Shows the note, the cancel reason and the customer's rating of an order as labelled rows,
 * leaving out whichever is missing.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderRatingDto } from '@shared/records/reports/ratings';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { DetailSection } from './detail-section';
import { Stars } from './stars';

type OrderInfoSectionProps = { order: OrderDto; rating: OrderRatingDto | null };

export function OrderInfoSection({ order: { note, cancelReason }, rating }: OrderInfoSectionProps) {
  const { t } = useTranslation();
  // An empty string counts as missing here and in the rows below. The two checks must stay alike,
  // or the title could stand over an empty list.
  if (!note && !cancelReason && !rating) return null;
  return (
    <DetailSection title={t('home.detail.orderInfo')}>
      <dl className="flex flex-col gap-1.5 text-sm wrap-anywhere">
        {note && <InfoRow term={t('home.detail.note')}>{note}</InfoRow>}
        {cancelReason && <InfoRow term={t('home.orders.cancelReasonLabel')}>{cancelReason}</InfoRow>}
        {rating && <OrderRatingRow rating={rating} />}
      </dl>
    </DetailSection>
  );
}

/**
 * Line breaks typed into a note or a reason are kept by whitespace-pre-line; runs of spaces still
 * collapse.
 */
function InfoRow({ term, children }: { term: string; children: ReactNode }) {
  return (
    <div>
      <dt className="text-dim">{term}</dt>
      <dd className="whitespace-pre-line">{children}</dd>
    </div>
  );
}

/**
 * The courier's stars are shown in any case. Food stars may be null, and the dot between the two
 * goes away with them.
 */
function OrderRatingRow({ rating: { courierStars, foodStars, comment } }: { rating: OrderRatingDto }) {
  const { t } = useTranslation();
  // A comment of nothing but spaces becomes an empty string and gets no paragraph.
  const words = comment?.trim();
  return (
    <InfoRow term={t('home.detail.rating.label')}>
      <Stars label={t('home.detail.rating.courier')} stars={courierStars} />
      {foodStars !== null && (
        <>
          {' · '}
          <Stars label={t('home.detail.rating.food')} stars={foodStars} />
        </>
      )}
      {words && <p className="text-dim">{words}</p>}
    </InfoRow>
  );
}
