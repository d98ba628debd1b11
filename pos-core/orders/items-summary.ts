import type { OrderDto } from '@shared/domain/orders/order';
import { lineTitle } from './line-title';

const ITEMS_SUMMARY_MAX = 120;

// "2× Ayran, 1× Pide (Büyük)", cut to one line of a list.
export function summarizeItems({ items }: Pick<OrderDto, 'items'>, maxLength = ITEMS_SUMMARY_MAX): string {
  const summary = items.map((line) => `${line.qty}× ${lineTitle(line)}`).join(', ');
  return summary.length > maxLength ? `${summary.slice(0, maxLength - 1)}…` : summary;
}
