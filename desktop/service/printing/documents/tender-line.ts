/*
 * Words the payment line of a receipt in capitals, one way for money the courier collects and
 * another for orders already paid. A label is first looked up among the system's own methods and
 * meal cards; otherwise its own text is used. The lookups give candidates from fullest to
 * shortest, and the first that fits the columns wins.
 */
import { paymentTextTr } from '@shared/domain/payments/payment-text';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { MEAL_CARD_BRANDS } from '@shared/domain/vocabulary/enumerations';
import { MEAL_CARD_BRAND_LABELS_TR, PAYMENT_METHOD_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { upper } from './printed-values';
import { mapForPrinter } from './printer-text';

/**
 * Keyed by the exact label, so a label that differs in a single letter counts as the restaurant's
 * own text.
 */
const SYSTEM_TENDERS: ReadonlyMap<string, string> = new Map([
  [PAYMENT_METHOD_LABELS_TR.CASH, 'NAKİT'],
  [PAYMENT_METHOD_LABELS_TR.CARD_AT_DOOR, 'KART'],
  [PAYMENT_METHOD_LABELS_TR.CARD_IN_STORE, 'KART'],
  [PAYMENT_METHOD_LABELS_TR.CARI, 'CARİ'],
  [PAYMENT_METHOD_LABELS_TR.OTHER, 'DİĞER'],
]);

const MEAL_CARD = 'YEMEK KARTI';

// Brands are names: MULTINET, not MULTİNET.
const mealCardTenders: ReadonlyMap<string, string[]> = new Map([
  [PAYMENT_METHOD_LABELS_TR.MEAL_CARD, [MEAL_CARD]],
  ...MEAL_CARD_BRANDS.map((brand): [string, string[]] => {
    const name = withoutParentheses(MEAL_CARD_BRAND_LABELS_TR[brand]).trim().toUpperCase();
    return [
      paymentTextTr({ paymentMethod: 'MEAL_CARD', mealCardBrand: brand, paymentLabel: null }),
      brand === 'OTHER' ? [MEAL_CARD] : [`${MEAL_CARD} · ${name}`, MEAL_CARD],
    ];
  }),
]);

// As restaurants type it into the names of their own payment methods, on any keyboard.
const DOOR_WORD = /(?<!\p{L})kap[ıiİ]da(?!\p{L})/giu;

// Whether the name of a restaurant's own method says that the courier collects.
export const isDoorPayment = (paymentLabel: string) => paymentLabel.search(DOOR_WORD) >= 0;

// What the courier collects: the fullest wording that fits the line.
export function doorLine(paymentLabel: string, cols: number): string {
  // The trim is for a label that is nothing but the door word: its tender is empty, and KAPIDA
  // stands alone.
  const lines = doorTenders(paymentLabel).map((tender) => `KAPIDA ${tender}`.trim());
  // If none fits, the shortest is returned even though it is too long. The caller has to cope with
  // that.
  return lines.find((line) => fits(line, cols)) ?? lines.at(-1)!;
}

export function paidLine(paymentLabel: string, cols: number): string {
  const paid = 'ÖDENDİ';
  // A label that already says it is paid would otherwise say so twice.
  if (lowerTr(paymentLabel).includes('ödendi')) return paid;
  const lines = paidTenders(paymentLabel).map((tender) => `${paid} · ${tender}`);
  return lines.find((line) => fits(line, cols)) ?? paid;
}

function doorTenders(label: string): string[] {
  return knownTenders(label) ?? [upper(withoutParentheses(label).replace(DOOR_WORD, ' '))];
}

function paidTenders(label: string): string[] {
  // Without parentheses both wordings are equal and the Set keeps one; a label of only parentheses
  // leaves an empty one, which is filtered out.
  const own = () => [...new Set([upper(label), upper(withoutParentheses(label))])].filter(Boolean);
  return knownTenders(label) ?? own();
}

function knownTenders(label: string): string[] | undefined {
  const word = SYSTEM_TENDERS.get(label);
  return word ? [word] : mealCardTenders.get(label);
}

/**
 * Has to stay a function declaration: mealCardTenders calls it while the module loads, before this
 * point is reached.
 */
function withoutParentheses(text: string): string {
  return text.replace(/\([^)]*\)/g, '');
}

/**
 * Measured after mapping, since that is the text that reaches the paper.
 */
const fits = (text: string, cols: number) => mapForPrinter(text).length <= cols;
