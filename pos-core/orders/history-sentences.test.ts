import { formatKurus } from '@shared/domain/money/kurus';
import { expect, test } from 'vitest';
import { describeHistoryEvent, isRemovalEvent } from './history-sentences';

/**
 * Values are printed in the order in which the code lists them, so reordering the properties of a
 * sentence's values changes these expectations.
 */
const t = (key: string, values?: Record<string, unknown>) =>
  values ? `${key} ${Object.values(values).join('|')}` : key;

type Meta = Record<string, unknown> | null;
const audit = (action: string, meta: Meta) => ({ kind: 'audit' as const, action, meta });
const status = (action: string, meta: Meta) => ({ kind: 'status' as const, action, meta });

/**
 * An entry without a name and a null one are skipped, and one without a quantity shows its name
 * alone: "2× Ayran, Lahmacun" is left.
 */
const items = [{ name: 'Ayran', qty: 2 }, { qty: 1 }, null, { name: 'Lahmacun' }];

// Among the odd facts, 'yes' is not true and so voids no table, 12.5 is no whole amount and reads
// as zero, and an unknown action stands as its own name.
test.each([
  [status('READY', null), 'audit.status orderStatus.READY'],
  [status('CANCELLED', { reason: 'vazgeçti' }), 'audit.status orderStatus.CANCELLED — vazgeçti'],
  [status('CANCELLED', { reason: '' }), 'audit.status orderStatus.CANCELLED'],
  [audit('TABLE_OPENED', { items }), 'audit.tableOpened 2× Ayran, Lahmacun'],
  [audit('TABLE_OPENED', null), 'audit.tableOpened '],
  [audit('LINE_ADJUSTED', { name: 'Ayran', from: 3, to: 0 }), 'audit.lineAdjusted Ayran|3|0'],
  [
    audit('DRAFT_LINE_REMOVED', { name: 'Pide', variantName: 'Büyük', qty: 2, lineTotalKurus: 52_000 }),
    'audit.draftLineRemoved 2|Pide (Büyük)|₺520,00',
  ],
  [audit('DRAFT_LINE_REMOVED', { name: 'Pide', variantName: null }), 'audit.draftLineRemoved |Pide|₺0,00'],
  [audit('DISCOUNT_SET', { surchargeKurus: 500, discountKurus: 1_500 }), 'audit.surchargeSet ₺5,00'],
  [audit('DISCOUNT_SET', { surchargeKurus: 0, discountKurus: 1_500 }), 'audit.discountSet ₺15,00'],
  [audit('TABLE_MOVED', { fromTable: null, toTable: 'Bahçe 3' }), 'audit.tableMoved ?|Bahçe 3'],
  [audit('TABLES_MERGED', { fromDailyNumber: 12, items }), 'audit.tablesMerged 12|2× Ayran, Lahmacun'],
  [audit('ORDER_CANCELLED', { table: true, reason: 'boş masa' }), 'audit.tableVoided — boş masa'],
  [audit('ORDER_CANCELLED', { table: 'yes' }), 'audit.orderCancelled'],
  [audit('ORDER_EDITED', { grandTotalKurus: 12.5 }), 'audit.orderEdited ₺0,00'],
  [audit('GIFT_ADDED', {}), 'GIFT_ADDED'],
])('%j reads "%s"', (event, sentence) => {
  expect(describeHistoryEvent(t, event, formatKurus)).toBe(sentence);
});

// Going from 3 to 1 takes something away, from 1 to 3 doesn't, and without both numbers an
// adjustment isn't marked.
test.each([
  [status('REJECTED', null), true],
  [status('DELIVERED', null), false],
  [audit('LINE_ADJUSTED', { from: 3, to: 1 }), true],
  [audit('LINE_ADJUSTED', { from: 1, to: 3 }), false],
  [audit('LINE_ADJUSTED', null), false],
  [audit('DRAFT_LINE_REMOVED', null), true],
  [audit('TABLE_MERGED_INTO', null), true],
  [audit('TABLE_OPENED', null), false],
])('%j took something away: %s', (event, isRemoval) => {
  expect(isRemovalEvent(event)).toBe(isRemoval);
});
