// Money is a whole number of kuruş until it is shown; a negative one is valid, such as a cheaper option.
export function assertKurus(value: unknown, label = 'amount'): asserts value is number {
  if (!Number.isSafeInteger(value)) {
    throw new TypeError(`${label} must be an integer amount of kurus (safe integer), got: ${value}`);
  }
}

const lira = new Intl.NumberFormat('tr-TR', {
  style: 'currency',
  currency: 'TRY',
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
  // No minus sign before a discount of −0.
  signDisplay: 'negative',
});

// 100000 → "₺1.000,00"
export function formatKurus(kurus: number): string {
  assertKurus(kurus, 'kurus');
  return lira.format(kurus / 100);
}
