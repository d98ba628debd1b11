/*
 * Turns an order's history event into one translated sentence and tells whether the event took
 * something away. describeHistoryEvent drops the null facts, then words a status change directly
 * or lets auditSentence choose a key and values for the action. Facts are of unknown type
 * throughout, so small readers replace what doesn't fit with an empty text, a zero or a question
 * mark. An action without a sentence appears under its raw name.
 */
import type { TextKey, Translate } from '@core/translate';
import { type OrderHistoryEventDto, REMOVAL_ACTIONS } from '@shared/domain/orders/order-history';
import { ORDER_STATUSES } from '@shared/domain/vocabulary/enumerations';

// What happened to an order, as one sentence. The cloud writes the facts of an event as it likes:
// whatever is missing or of another kind must not keep staff from reading the rest.

type HistoryEvent = Pick<OrderHistoryEventDto, 'kind' | 'action' | 'meta'>;
type Facts = Readonly<Record<string, unknown>>;
type FormatMoney = (kurus: number) => string;
/**
 * Kept as a tuple so that it can be spread straight into the translator's arguments.
 */
type Sentence = [key: TextKey, values?: Record<string, unknown>];

const textOf = (fact: unknown) => (typeof fact === 'string' ? fact : '');
/**
 * Fractions, NaN and numeric strings count as 0, so the formatter gets whole kuruş only: 12.5 is
 * shown as a zero amount.
 */
const kurusOf = (fact: unknown) => (Number.isSafeInteger(fact) ? (fact as number) : 0);

// The cloud writes null for what it doesn't know.
const knownFacts = (meta: HistoryEvent['meta']): Facts =>
  Object.fromEntries(Object.entries(meta ?? {}).filter(([, fact]) => fact !== null));

// "2× Ayran, Lahmacun"
function itemList({ items }: Facts): string {
  // Anything but an array counts as an empty list, and the sentence then has no items to name.
  const entries: unknown[] = Array.isArray(items) ? items : [];
  // A null entry becomes an empty object, because taking name from null would throw. Entries
  // without a textual name then drop out; a missing quantity only drops the "2× " in front.
  return entries
    .map((item) => (item ?? {}) as Facts)
    .filter(({ name }) => typeof name === 'string')
    .map(({ name, qty }) => `${typeof qty === 'number' ? `${qty}× ` : ''}${name}`)
    .join(', ');
}

function draftLine(facts: Facts, money: FormatMoney) {
  const variant = textOf(facts.variantName);
  // An empty variant yields an empty text here, so no bare brackets follow the name.
  const name = textOf(facts.name) + (variant && ` (${variant})`);
  return { name, amount: money(kurusOf(facts.lineTotalKurus)) };
}

/**
 * One action covers both surcharge and discount. A surcharge above zero wins: with 500 and 1,500
 * kuruş only the surcharge of 500 is told.
 */
function discountSet(facts: Facts, money: FormatMoney): Sentence {
  const surchargeKurus = kurusOf(facts.surchargeKurus);
  return surchargeKurus > 0
    ? ['audit.surchargeSet', { amount: money(surchargeKurus) }]
    : ['audit.discountSet', { amount: money(kurusOf(facts.discountKurus)) }];
}

/**
 * Null means that the action has no sentence here; the caller then shows the action itself.
 */
function auditSentence(action: string, facts: Facts, money: FormatMoney): Sentence | null {
  const items = itemList(facts);
  // These defaults apply to undefined alone, not to null. They work for unknown tables and numbers
  // because knownFacts has removed the nulls before.
  const { fromTable = '?', toTable = '?', fromDailyNumber = '?', toDailyNumber = '?' } = facts;
  const { name = '', qty = '', from = '', to = '' } = facts;
  switch (action) {
    case 'TABLE_OPENED':
      return ['audit.tableOpened', { items }];
    case 'ROUND_ADDED':
      return ['audit.roundAdded', { items }];
    case 'LINE_ADJUSTED':
      return ['audit.lineAdjusted', { name, from, to }];
    case 'LINE_REMOVED':
      return ['audit.lineRemoved', { qty, name }];
    case 'DRAFT_LINE_REMOVED':
      return ['audit.draftLineRemoved', { qty, ...draftLine(facts, money) }];
    case 'DISCOUNT_SET':
      return discountSet(facts, money);
    case 'TABLE_MOVED':
      return ['audit.tableMoved', { from: fromTable, to: toTable }];
    case 'TABLES_MERGED':
      return ['audit.tablesMerged', { number: fromDailyNumber, items }];
    case 'TABLE_MERGED_INTO':
      return ['audit.tableMergedInto', { number: toDailyNumber }];
    case 'TABLE_SPLIT':
      return ['audit.tableSplit', { to: toTable, items }];
    case 'TABLE_SPLIT_FROM':
      return ['audit.tableSplitFrom', { number: fromDailyNumber, items }];
    case 'ORDER_CANCELLED':
      // Only a real true makes it a voided table; a text such as 'yes' leaves it an ordinary
      // cancelled order.
      return [facts.table === true ? 'audit.tableVoided' : 'audit.orderCancelled'];
    case 'ORDER_EDITED':
      return ['audit.orderEdited', { total: money(kurusOf(facts.grandTotalKurus)) }];
    case 'COURIER_PICKED_UP':
      return ['audit.courierPickedUp'];
    default:
      return null;
  }
}

/**
 * An empty reason, or one that isn't text, leaves the sentence without a dash.
 */
const withReason = (sentence: string, { reason }: Facts) =>
  textOf(reason) ? `${sentence} — ${reason}` : sentence;

// A state that only a newer cloud knows keeps its own name.
export function statusText(t: Translate, action: string): string {
  // Looking the action up narrows the plain string to a known status, so a translation key is
  // built only for those.
  const status = ORDER_STATUSES.find((known) => known === action);
  return status ? t(`orderStatus.${status}`) : action;
}

export function describeHistoryEvent(t: Translate, event: HistoryEvent, formatMoney: FormatMoney): string {
  const { kind, action } = event;
  const facts = knownFacts(event.meta);
  if (kind === 'status') {
    return withReason(t('audit.status', { status: statusText(t, action) }), facts);
  }
  const sentence = auditSentence(action, facts, formatMoney);
  if (!sentence) return action;
  // A reason is added only to a cancelled order here; with other audit actions it isn't shown even
  // if the facts hold one.
  return action === 'ORDER_CANCELLED' ? withReason(t(...sentence), facts) : t(...sentence);
}

// Lists mark what took something away from an order.
export function isRemovalEvent({ kind, action, meta }: HistoryEvent): boolean {
  if (kind === 'status') return action === 'CANCELLED' || action === 'REJECTED';
  if (action === 'LINE_ADJUSTED') {
    // Reads the raw facts, where null can still occur. The type checks below turn it away, as a
    // comparison would take null for 0.
    const { from, to } = meta ?? {};
    return typeof from === 'number' && typeof to === 'number' && to < from;
  }
  // DRAFT_LINE_REMOVED is named in addition to the shared list, so an action added to
  // REMOVAL_ACTIONS is marked without a change here.
  return action === 'DRAFT_LINE_REMOVED' || REMOVAL_ACTIONS.some((removal) => removal === action);
}
