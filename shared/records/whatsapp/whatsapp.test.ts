/*
 * Checks the WhatsApp schemas against whole example records: what older or newer clouds may send,
 * what staff may enter, and which defaults are filled in. Nothing is sent or stored; each test
 * only parses values. Accepted records are compared with the full parsed result, so an unexpected
 * default or a dropped field fails too. Refusals go through two small helpers, one for a plain yes
 * or no and one for the paths of the refused fields.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import type * as z from 'zod';
import { whatsAppAccountDtoSchema, whatsAppManualConnectInputSchema } from './account';
import { whatsAppSettingsDtoSchema, whatsAppSettingsPatchSchema } from './assistant';
import { WHATSAPP_MESSAGE_TEMPLATE_BY_KEY, WHATSAPP_MESSAGE_TEMPLATES } from './bot-texts';
import { whatsAppConversationQuerySchema } from './conversations';
import {
  birthdayMessagesPatchSchema,
  birthdayMessagesSchema,
  crmTemplatesDtoSchema,
} from './customer-messages';
import {
  whatsAppMessagePushSchema,
  whatsAppSendTextInputSchema,
  whatsAppSimulateInputSchema,
} from './messages';
import { publicOrderTokenSchema } from './order-tracking';

const ID = '0190f1d2-90a4-7c11-8d0e-3f5a1c2b4d6e';

const accepts = (schema: z.ZodType, value: unknown) => schema.safeParse(value).success;
/**
 * Comparing the whole list of paths also proves that no other field was refused. An accepted value
 * gives an empty list.
 */
const refusedFields = (schema: z.ZodType, value: unknown) => {
  const { error } = schema.safeParse(value);
  return error ? listIssues(error).map(({ path }) => path) : [];
};

test('an account of an older cloud shows no secrets of its own', () => {
  // Leaves out `hasAppSecret` and `verifyToken`, and carries a status reason that no list is
  // likely to know. Both must parse, or a till and a cloud of different ages could not talk to
  // each other.
  const account = {
    exists: true,
    status: 'CONNECTED',
    mode: 'MANUAL',
    statusReason: 'a_reason_of_tomorrow',
    phoneNumberId: '106540352242922',
    wabaId: '102290129340398',
    displayPhoneNumber: '905320000000',
    verifiedName: 'Örnek Lokanta',
    isOnBizApp: false,
    hasToken: true,
    onboardedAt: '2026-05-04T09:00:00.000Z',
    lastWebhookAt: null,
    devToolsEnabled: false,
    webhookUrl: null,
    webhookConfigured: true,
  };

  // The two missing fields come back as false and null, while everything else, the unknown reason
  // included, passes unchanged.
  expect(whatsAppAccountDtoSchema.parse(account)).toEqual({
    ...account,
    hasAppSecret: false,
    verifyToken: null,
  });
});

test('connecting by hand takes ids and secrets, and nothing else', () => {
  // The token has exactly the 20 characters that are just enough; the case with 19 below is
  // refused. The spaces around the phone number id are there to be trimmed.
  const input = { phoneNumberId: ' 12345 ', wabaId: '102290129340398', accessToken: 'x'.repeat(20) };

  expect(whatsAppManualConnectInputSchema.parse(input).phoneNumberId).toBe('12345');
  expect(refusedFields(whatsAppManualConnectInputSchema, { ...input, wabaId: '1234' })).toEqual(['wabaId']);
  expect(refusedFields(whatsAppManualConnectInputSchema, { ...input, accessToken: 'x'.repeat(19) })).toEqual([
    'accessToken',
  ]);
  // `mode` is a field of the account that is read, not of this input, and an extra key is refused
  // rather than dropped.
  expect(accepts(whatsAppManualConnectInputSchema, { ...input, mode: 'MANUAL' })).toBe(false);
});

test('a change of the settings holds only what it changes', () => {
  const reply = { id: ID, keywords: [' adres\n'], reply: 'Örnek Cad.\nNo: 1' };
  const change = { cannedReplies: [reply], ai: { apiKey: null } };

  // Keywords are trimmed and a missing `active` becomes true, but only inside the reply that was
  // sent. The null `apiKey` must survive parsing, since it says something different from a missing
  // key.
  expect(whatsAppSettingsPatchSchema.parse(change)).toEqual({
    cannedReplies: [{ ...reply, keywords: ['adres'], active: true }],
    ai: { apiKey: null },
  });
  // An empty change stays empty. If defaults were filled in here, saving one setting would also
  // send values for others that nobody touched.
  expect(whatsAppSettingsPatchSchema.parse({})).toEqual({});
  expect(accepts(whatsAppSettingsPatchSchema, { cannedReplies: [{ ...reply, keywords: [] }] })).toBe(false);
  // One minute more than a day, 24 × 60 = 1440.
  expect(accepts(whatsAppSettingsPatchSchema, { botPauseMinutes: 1441 })).toBe(false);
  // `hasApiKey` is not something a change may set; only the key itself can be given.
  expect(accepts(whatsAppSettingsPatchSchema, { ai: { hasApiKey: true } })).toBe(false);
});

test("the bot's texts use exactly the placeholders that the owner is shown", () => {
  // Collects the name inside each pair of braces, in order and with repeats. A text that uses a
  // placeholder twice would therefore need it listed twice to match.
  const usedIn = (text: string) => [...text.matchAll(/\{([^}]+)\}/g)].map(([, name]) => name);

  // The count has to be changed together with the list of templates, so that one added or lost by
  // accident is noticed.
  expect(WHATSAPP_MESSAGE_TEMPLATE_BY_KEY.size).toBe(40);
  for (const template of WHATSAPP_MESSAGE_TEMPLATES) {
    // The key is passed as the message, so a failure inside the loop names the template at fault.
    // A template without `placeholders` must use none.
    expect(usedIn(template.default), template.key).toEqual(template.placeholders ?? []);
  }
  // A text of the owner's own may place {ad} directly after a word, without a space.
  expect(
    accepts(whatsAppSettingsDtoSchema.shape.messageTemplates, [
      { ...WHATSAPP_MESSAGE_TEMPLATES[0], text: 'Merhaba{ad}!' },
    ]),
  ).toBe(true);
});

test('a page of conversations is asked for in the address', () => {
  // Values in an address are texts, so '50' has to become the number 50. An empty search is kept
  // as an empty text instead of being refused, and a missing filter means 'all'.
  expect(whatsAppConversationQuerySchema.parse({ q: '', limit: '50' })).toEqual({
    filter: 'all',
    q: '',
    limit: 50,
  });
  expect(whatsAppConversationQuerySchema.parse({}).limit).toBe(30);
  // One above `WHATSAPP_CONVERSATION_PAGE_MAX`; a limit that is too high is refused, not lowered
  // to 50.
  expect(accepts(whatsAppConversationQuerySchema, { limit: '51' })).toBe(false);
});

test('a message is pushed with its conversation and the unread total', () => {
  // A foreign customer: there is a WhatsApp id but no `phoneE164`, and no known customer. The
  // window ends exactly 24 hours after the last inbound message.
  const conversation = {
    id: ID,
    waId: '4915123456789',
    phoneE164: null,
    profileName: 'Deniz',
    customer: null,
    lastMessageAt: '2026-12-22T18:30:00.000Z',
    lastMessagePreview: 'Merhaba',
    lastDirection: 'IN',
    lastOrigin: 'CUSTOMER',
    unreadCount: 1,
    lastInboundAt: '2026-12-22T18:30:00.000Z',
    windowOpenUntil: '2026-12-23T18:30:00.000Z',
  };
  // The made-up type must pass as it is, so that a new kind of message from the cloud doesn't make
  // the whole push unreadable.
  const message = {
    id: ID,
    conversationId: ID,
    direction: 'IN',
    origin: 'CUSTOMER',
    type: 'a_type_of_tomorrow',
    text: 'Merhaba',
    media: null,
    location: null,
    contacts: null,
    orderLink: null,
    status: 'RECEIVED',
    errorCode: null,
    errorTitle: null,
    errorKey: null,
    at: '2026-12-22T18:30:00.000Z',
    sentByStaffName: null,
  };
  const push = { message, conversation, totalUnread: 3 };

  expect(whatsAppMessagePushSchema.parse(push)).toEqual(push);
  expect(refusedFields(whatsAppMessagePushSchema, { ...push, totalUnread: -1 })).toEqual(['totalUnread']);
});

test('a text is sent with characters in it, and no more than WhatsApp takes', () => {
  const send = (text: string) => accepts(whatsAppSendTextInputSchema, { clientId: ID, text });

  // 4096 characters is the last length that fits. A text of spaces and line breaks alone counts as
  // empty.
  expect(['a'.repeat(4096), 'a'.repeat(4097), ' \n ', ''].map(send)).toEqual([true, false, false, false]);
});

test('a practice message comes from a number that WhatsApp could know', () => {
  const from = (phone: string) => whatsAppSimulateInputSchema.safeParse({ from: phone, text: 'Merhaba' });

  // The Turkish number is turned into the id form with 90 in front, and a missing `kind` becomes
  // 'inbound'.
  expect(from('0532 000 00 00').data).toEqual({ kind: 'inbound', from: '905320000000', text: 'Merhaba' });
  expect(listIssues(from('444').error!)).toEqual([{ path: 'from', message: 'customers.invalid_phone' }]);
  // The digits alone would make a valid id, so it is the padding that is refused: the text is 36
  // characters long.
  expect(from(`+49 1512 ${' '.repeat(20)}3456789`).success).toBe(false);
});

test('a birthday message stored before there were gifts comes without one', () => {
  const gift = { enabled: false, amountKurus: 10_000, validDays: 14 };

  // The filled-in gift is switched off, so an old record doesn't start giving anything away by
  // being read.
  expect(birthdayMessagesSchema.parse({ enabled: true })).toEqual({ enabled: true, gift });
  // Only reading is lenient. A change must name the gift, or the default would silently replace
  // the stored one.
  expect(accepts(birthdayMessagesPatchSchema, { enabled: true })).toBe(false);
  // 99 is one kuruş below the smallest gift of 1 lira. The path of a nested field is joined with a
  // dot.
  expect(
    refusedFields(birthdayMessagesPatchSchema, { enabled: true, gift: { ...gift, amountKurus: 99 } }),
  ).toEqual(['gift.amountKurus']);
  expect(accepts(crmTemplatesDtoSchema, { connected: false, templates: [] })).toBe(false);
});

// The refused tokens each break one rule: a number with a leading zero, only one full stop, and a
// right form that is shorter than 20 characters.
test.each([
  ['Zq3_8-kT.1766428800.m4Rt0a9', true],
  ['Zq3_8-kT.0766428800.m4Rt0a9', false],
  ['Zq3_8-kT.1766428800m4Rt0a9x', false],
  ['a.1.b', false],
])('the tracking link "%s" is well-formed: %s', (token, isWellFormed) => {
  expect(accepts(publicOrderTokenSchema, token)).toBe(isWellFormed);
});
