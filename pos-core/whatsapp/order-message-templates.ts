/*
 * Turns the state of the order message templates into what the settings page shows: a tone and
 * label for a kind, the reason for a rejection, whether there is something to submit and how a
 * submission went. The functions are pure and take the whole template state, for which
 * NOT_CONNECTED stands in with one row for each kind. In those rows a null status means that no
 * template exists yet.
 */
import type { DraftSpec } from '@core/settings-draft';
import type { TextKey } from '@core/translate';
import {
  ORDER_MESSAGE_BODY_EXAMPLE,
  ORDER_MESSAGE_KINDS,
  ORDER_MESSAGE_TEMPLATE_NAMES,
  type OrderMessageKind,
  type OrderMessages,
  type OrderMessageTemplatesDto,
  orderMessageBlock,
  orderMessageBodyParams,
  renderOrderMessageBody,
} from '@shared/records/whatsapp/order-messages';

export const MESSAGES_SPEC: DraftSpec<OrderMessages> = {
  fromSettings: ({ orderMessages }) => orderMessages,
  toPatch: (orderMessages) => ({ ok: true, patch: { orderMessages } }),
};

// Where the cloud doesn't know WhatsApp yet.
export const NOT_CONNECTED: OrderMessageTemplatesDto = {
  connected: false,
  templates: ORDER_MESSAGE_KINDS.map((kind) => ({
    kind,
    name: ORDER_MESSAGE_TEMPLATE_NAMES[kind],
    status: null,
    rejectedReason: null,
  })),
};

/**
 * Keyed by the blocks of orderMessageBlock plus 'approved', the word messageStatus uses when there
 * is no block.
 */
const TONES = {
  approved: 'ok',
  not_connected: 'err',
  template_missing: 'neutral',
  template_pending: 'warn',
  template_rejected: 'err',
  template_paused: 'warn',
  template_disabled: 'err',
} as const;

// Whether messages of a kind can go out.
export function messageStatus(state: OrderMessageTemplatesDto, kind: OrderMessageKind) {
  const status = orderMessageBlock(state, kind) ?? 'approved';
  const labelKey: TextKey = `whatsapp.admin.messages.status.${status}`;
  return { tone: TONES[status], labelKey };
}

/**
 * A reason on a row with another status is held back, and a kind without a row gives null.
 */
export const rejectionOf = ({ templates }: OrderMessageTemplatesDto, kind: OrderMessageKind) => {
  const template = templates.find((row) => row.kind === kind);
  return template?.status === 'REJECTED' ? template.rejectedReason : null;
};

/**
 * One row without a status is enough.
 */
export const canSubmit = ({ connected, templates }: OrderMessageTemplatesDto) =>
  connected && templates.some(({ status }) => status === null);

export function submittedOutcome({ templates }: OrderMessageTemplatesDto) {
  const statuses = templates.map(({ status }) => status);
  // The order decides mixed results: PENDING with REJECTED is 'rejected'. PENDING with PAUSED is
  // 'pending', but PENDING beside a null is 'other', since a template is still missing.
  if (statuses.includes('REJECTED')) return 'rejected';
  if (statuses.every((status) => status === 'APPROVED')) return 'approved';
  return statuses.includes('PENDING') && !statuses.includes(null) ? 'pending' : 'other';
}

const SAMPLE_NUMBER = Number(ORDER_MESSAGE_BODY_EXAMPLE[2]);

export const sampleMessage = (kind: OrderMessageKind, customerName: string, restaurantName: string | null) =>
  renderOrderMessageBody(
    kind,
    orderMessageBodyParams({ customerName, restaurantName, dailyNumber: SAMPLE_NUMBER }),
  );
