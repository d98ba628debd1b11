/*
 * Lists the lost orders of the period, newest first, with who cancelled them and why. The answer
 * and the file are both built from the same rows.
 */
import {
  ORDER_CHANNEL_LABELS_TR,
  ORDER_STATUS_LABELS_TR,
  STATUS_ACTOR_LABELS_TR,
} from '@shared/domain/vocabulary/labels-tr';
import type { CancellationRow } from '@shared/records/reports/people-reports';
import { lostOf } from './figures';
import { type Asked, clockText, lira, type Report } from './report';

/**
 * An order without a cancellation time is placed by its creation time. Any status other than
 * REJECTED is reported as CANCELLED. The sort compares instants as text, so they must share one
 * format in which text order is time order.
 */
const cancellations = ({ orders }: Asked): CancellationRow[] =>
  lostOf(orders)
    .map((order) => ({
      orderId: order.id,
      dailyNumber: order.dailyNumber,
      at: order.cancelledAt ?? order.createdAt,
      status: order.status === 'REJECTED' ? ('REJECTED' as const) : ('CANCELLED' as const),
      channel: order.channel,
      cancelledBy: order.cancelledBy,
      cancelReason: order.cancelReason,
      grandTotalKurus: order.grandTotalKurus,
    }))
    .sort((a, b) => b.at.localeCompare(a.at));

export const cancellationReport: Report = {
  answer: cancellations,
  file: (asked) => [
    ['No', 'Zaman', 'Durum', 'Kanal', 'İptal eden', 'Sebep', 'Tutar'],
    ...cancellations(asked).map(({ cancelledBy, ...row }) => [
      row.dailyNumber,
      clockText(row.at),
      ORDER_STATUS_LABELS_TR[row.status],
      ORDER_CHANNEL_LABELS_TR[row.channel],
      cancelledBy ? STATUS_ACTOR_LABELS_TR[cancelledBy] : '',
      row.cancelReason ?? '',
      lira(row.grandTotalKurus),
    ]),
  ],
};
