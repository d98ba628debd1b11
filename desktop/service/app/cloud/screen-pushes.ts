/*
 * Joins each channel on which the screens are told something with the cloud's event for it and the
 * record that checks its payload. DesktopFeed walks through screenPushes, listens for the event of
 * each entry and emits the parsed payload on the channel, so a new entry here is wired up without
 * a change there.
 */
import type { Pushes } from '@bridge/contract';
import { callUpdatedPushSchema, incomingCallPushSchema } from '@shared/domain/calls/calls';
import { type DesktopEvent, SOCKET_EVENTS } from '@shared/domain/push/events';
import { branchChangedPushSchema, kitchenReadyPushSchema } from '@shared/domain/push/payloads';
import { reservationsChangedPushSchema } from '@shared/domain/reservations/reservation';
import { fiscalChangedPushSchema } from '@shared/records/fiscal/fiscal-register';
import { integrationAlertSchema } from '@shared/records/integrations/integration-events';
import { tableRequestPushSchema } from '@shared/records/table-qr/table-requests';
import { whatsAppAccountPushSchema } from '@shared/records/whatsapp/account';
import { whatsAppConversationPushSchema } from '@shared/records/whatsapp/conversations';
import { whatsAppMessagePushSchema } from '@shared/records/whatsapp/messages';
import * as z from 'zod';

const EVENTS = SOCKET_EVENTS.desktop;

/**
 * Takes any payload and turns it into undefined, so such a push is never dropped as invalid: {
 * ignored: true } reaches the listeners as undefined.
 */
const nothing = z.unknown().transform(() => undefined);

// What the cloud pushes for the screens: the channel that tells them, the cloud's event and its record.
export const SCREEN_PUSHES = {
  'callerid:incoming': [EVENTS.callIncoming, incomingCallPushSchema],
  'callerid:updated': [EVENTS.callUpdated, callUpdatedPushSchema],
  // The screens check these two.
  'dispatch:courier-location': [EVENTS.courierLocation, z.unknown()],
  'dispatch:staff-alert': [EVENTS.staffAlert, z.unknown()],
  'dispatch:changed': [EVENTS.dispatchChanged, nothing],
  'menu:changed': [EVENTS.menuChanged, nothing],
  'orders:branch-changed': [EVENTS.branchChanged, branchChangedPushSchema],
  'orders:fiscal-changed': [EVENTS.fiscalChanged, fiscalChangedPushSchema],
  'orders:reservations-changed': [EVENTS.reservationsChanged, reservationsChangedPushSchema],
  'orders:table-request': [EVENTS.tableRequest, tableRequestPushSchema],
  'orders:kitchen-ready': [EVENTS.kitchenReady, kitchenReadyPushSchema],
  'integration:alert': [EVENTS.integrationAlert, integrationAlertSchema],
  'whatsapp:message': [EVENTS.whatsappMessage, whatsAppMessagePushSchema],
  'whatsapp:conversation': [EVENTS.whatsappConversation, whatsAppConversationPushSchema],
  'whatsapp:account': [EVENTS.whatsappAccount, whatsAppAccountPushSchema],
} as const satisfies {
  /**
   * Checks that each channel exists in Pushes and that its record yields that channel's payload.
   * The question mark lets channels be left out, and satisfies keeps the exact keys, from which
   * ScreenPush is made.
   */
  [Channel in keyof Pushes]?: readonly [DesktopEvent, z.ZodType<Pushes[Channel]>];
};

export type ScreenPush = keyof typeof SCREEN_PUSHES;

/**
 * Object.keys is typed as plain strings, hence the cast.
 */
export const screenPushes = Object.keys(SCREEN_PUSHES) as ScreenPush[];
