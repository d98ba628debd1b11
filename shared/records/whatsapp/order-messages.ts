/*
 * Decides which order messages are switched on, what they say and what keeps them from going out.
 * Nearly everything is keyed by the message kind: it picks the switch, the template name, the
 * body, the button and the approval row. Text is made in two steps, first orderMessageBodyParams,
 * then renderOrderMessageBody. Being enabled and being unblocked are separate questions, so a
 * sender has to ask both orderMessageEnabled and orderMessageBlock.
 */
import { fillTemplate } from '@shared/domain/text/template-values';
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';
import {
  approvalFields,
  type WinbackCloudBlock,
  winbackCloudBlock,
  winbackTemplateBodyParams,
} from '@shared/records/winback/winback-template';
import * as z from 'zod';

// The cloud tells customers by WhatsApp how their delivery goes. Meta approves each text beforehand.

export const ORDER_MESSAGE_KINDS = ['RECEIVED', 'READY', 'ON_THE_WAY', 'APPROACHING', 'DELIVERED'] as const;
export type OrderMessageKind = (typeof ORDER_MESSAGE_KINDS)[number];

export const ORDER_MESSAGE_CHANNELS = ['PHONE', 'WHATSAPP'] as const satisfies readonly OrderChannel[];

// This close to the customer's address, a courier is approaching.
export const ORDER_MESSAGE_APPROACH_RADIUS_M = 500;

const switches = {
  // The master switch.
  enabled: z.boolean(),
  received: z.boolean(),
  ready: z.boolean(),
  onTheWay: z.boolean(),
  approaching: z.boolean(),
  delivered: z.boolean(),
};

/**
 * The later keys override the spread ones, so only `received` and `ready` may be missing from
 * stored settings, and they then read as off.
 */
export const orderMessagesSchema = z.object({
  ...switches,
  received: switches.received.default(false),
  ready: switches.ready.default(false),
});
export type OrderMessages = z.infer<typeof orderMessagesSchema>;

/**
 * A patch without `received` or `ready` leaves them out of the result instead of turning them into
 * false, so the receiver can tell "not mentioned" from "switched off".
 */
export const orderMessagesPatchSchema = z.object(switches).partial({ received: true, ready: true });

/**
 * Two switches are already on, but nothing counts as enabled until the master switch is; turning
 * that on starts ON_THE_WAY and DELIVERED.
 */
export const defaultOrderMessages = (): OrderMessages => ({
  enabled: false,
  received: false,
  ready: false,
  onTheWay: true,
  approaching: false,
  delivered: true,
});

/**
 * `satisfies` demands an entry for every kind and still keeps the exact switch names as types.
 */
export const ORDER_MESSAGE_SWITCH = {
  RECEIVED: 'received',
  READY: 'ready',
  ON_THE_WAY: 'onTheWay',
  APPROACHING: 'approaching',
  DELIVERED: 'delivered',
} as const satisfies Record<OrderMessageKind, keyof OrderMessages>;

export const orderMessageEnabled = (messages: OrderMessages, kind: OrderMessageKind): boolean =>
  messages.enabled && messages[ORDER_MESSAGE_SWITCH[kind]];

export const ORDER_MESSAGE_TEMPLATE_NAMES: Readonly<Record<OrderMessageKind, string>> = {
  RECEIVED: 'morvakale_siparis_alindi_v1',
  READY: 'morvakale_siparis_hazir_v1',
  ON_THE_WAY: 'morvakale_yola_cikti_v2',
  APPROACHING: 'morvakale_kurye_yaklasti_v2',
  DELIVERED: 'morvakale_teslim_edildi_v2',
};

// {{1}} is the customer's first name, {{2}} the restaurant, {{3}} the order's daily number.
export const ORDER_MESSAGE_TEMPLATE_BODIES: Readonly<Record<OrderMessageKind, string>> = {
  RECEIVED:
    'Merhaba {{1}}, {{2}} siparişinizi aldık (No: {{3}}). Hazırlamaya başladık; yola çıkınca size haber vereceğiz.',
  READY: 'Merhaba {{1}}, {{2}} siparişiniz (No: {{3}}) hazır. Kuryemiz birazdan yola çıkacak.',
  ON_THE_WAY:
    'Merhaba {{1}}, {{2}} siparişiniz (No: {{3}}) yola çıktı. Kuryenizi aşağıdaki düğmeden canlı takip edebilirsiniz.',
  APPROACHING:
    'Merhaba {{1}}, {{2}} siparişinizi (No: {{3}}) getiren kuryemiz adresinize yaklaştı. Birkaç dakika içinde kapınızda.',
  DELIVERED:
    'Merhaba {{1}}, {{2}} siparişiniz (No: {{3}}) teslim edildi. Afiyet olsun! Kuryemizi ve siparişinizi aşağıdaki düğmeden değerlendirebilirsiniz.',
};
/**
 * Sample values in placeholder order: the first fills {{1}}, the last {{3}}.
 */
export const ORDER_MESSAGE_BODY_EXAMPLE = ['Deniz', 'Örnek Lokanta', '128'] as const;

export const ORDER_MESSAGE_BUTTONS: Readonly<Record<OrderMessageKind, string>> = {
  RECEIVED: 'Siparişi Takip Et',
  READY: 'Siparişi Takip Et',
  ON_THE_WAY: 'Kuryeyi Takip Et',
  APPROACHING: 'Kuryeyi Takip Et',
  DELIVERED: 'Değerlendir',
};
export const ORDER_MESSAGE_FOOTER = 'Tarlemo Pos ile gönderildi';

type MessageOrder = { customerName: string | null; restaurantName: string | null; dailyNumber: number };

/**
 * Position is meaning here: the shared winback function must yield exactly the first name and the
 * restaurant, so that the number lands third. '  Ayşe   Yılmaz ', 'Örnek Lokanta' and 7 become
 * 'Ayşe', 'Örnek Lokanta' and '7'.
 */
export const orderMessageBodyParams = ({ customerName, restaurantName, dailyNumber }: MessageOrder) => [
  ...winbackTemplateBodyParams(customerName, restaurantName),
  String(dailyNumber),
];

/**
 * With too few params the unfilled placeholder stays visible in the text, and no error is raised.
 */
export const renderOrderMessageBody = (kind: OrderMessageKind, params: readonly string[]): string =>
  fillTemplate(ORDER_MESSAGE_TEMPLATE_BODIES[kind], params);

export const orderMessageTemplateDtoSchema = z.object({
  kind: z.enum(ORDER_MESSAGE_KINDS),
  ...approvalFields,
});
export type OrderMessageTemplateDto = z.infer<typeof orderMessageTemplateDtoSchema>;

/**
 * Five rows with five distinct kinds means that each kind occurs exactly once; neither check would
 * prove that alone.
 */
export const orderMessageTemplatesDtoSchema = z
  .object({
    connected: z.boolean(),
    templates: z.array(orderMessageTemplateDtoSchema).length(ORDER_MESSAGE_KINDS.length),
  })
  .refine(
    ({ templates }) => new Set(templates.map(({ kind }) => kind)).size === ORDER_MESSAGE_KINDS.length,
    'One template row per message',
  );
export type OrderMessageTemplatesDto = z.infer<typeof orderMessageTemplatesDtoSchema>;

// Why messages of this kind can't go out; null when they can.
export function orderMessageBlock(
  { connected, templates }: OrderMessageTemplatesDto,
  kind: OrderMessageKind,
): WinbackCloudBlock | null {
  const template = templates.find((row) => row.kind === kind);
  // A kind without a row is treated like a row whose status is null: both give 'template_missing'
  // when connected.
  return winbackCloudBlock({ connected, status: template?.status ?? null });
}
