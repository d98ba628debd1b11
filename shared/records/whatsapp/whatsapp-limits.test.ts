/*
 * Pins down the boundaries of the rules in `whatsapp-limits`: when the free-writing window closes,
 * which typed phones become a WhatsApp id, and which own numbers and short links pass. The tables
 * work on fixed instants and texts, so no case depends on the clock.
 */
import { expect, test } from 'vitest';
import {
  isWhatsAppWindowOpen,
  toWaId,
  whatsAppWindowOpenUntil,
  whatsappDeeplinkSchema,
  whatsappNumberSchema,
} from './whatsapp-limits';

test.each([
  { lastInboundAt: '2026-12-22T10:00:00.000Z', now: '2026-12-23T09:59:59.999Z', isOpen: true },
  { lastInboundAt: '2026-12-22T10:00:00.000Z', now: '2026-12-23T10:00:00.000Z', isOpen: false },
  { lastInboundAt: null, now: '2026-12-22T10:00:00.000Z', isOpen: false },
  { lastInboundAt: 'yesterday', now: '2026-12-22T10:00:00.000Z', isOpen: false },
])('staff may write freely at $now after a message of $lastInboundAt: $isOpen', (example) => {
  // An unreadable time gives an invalid date here; comparing with it is false, so the window
  // counts as closed.
  const openUntil = whatsAppWindowOpenUntil(example.lastInboundAt);

  expect(isWhatsAppWindowOpen(openUntil, new Date(example.now))).toBe(example.isOpen);
});

// The Danish number has ten digits, like a Turkish one without its country code, and must stay
// Danish. Ten bare digits starting with 1 give null because no country code can be told from them.
test.each([
  ['0532 000 00 00', '905320000000'],
  ['+49 1512 3456789', '4915123456789'],
  [' 0049 1512 3456789', '4915123456789'],
  ['4915123456789', '4915123456789'],
  ['+45 22 34 56 78', '4522345678'],
  ['1512345678', null],
  ['+90 532 000 00', null],
  ['+1234567', null],
  ['+1234567890123456', null],
  ['+0123456789', null],
  ['', null],
])('the WhatsApp id of "%s" is %s', (phone, waId) => {
  expect(toWaId(phone)).toBe(waId);
});

test("the restaurant's own number and short link", () => {
  const accepts = (text: string) => whatsappNumberSchema.safeParse(text).success;
  const links = [
    'https://wa.me/message/ABC123',
    'http://wa.me/message/ABC123',
    'https://wa.me/message/ABC123?x=1',
  ];

  expect(['+905320000000', '+0532000000', '+123456789', '+1234567890123456'].map(accepts)).toEqual([
    true,
    false,
    false,
    false,
  ]);
  expect(links.map((link) => whatsappDeeplinkSchema.safeParse(link).success)).toEqual([true, false, false]);
});
