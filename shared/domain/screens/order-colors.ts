// Blue, teal, red, amber, pink, green: neighbouring orders on the map never look alike.
export const ORDER_COLORS = ['#3f8cff', '#22c1a3', '#ff5f56', '#f0b429', '#ff6fb5', '#9fd13a'] as const;

// Drawn with an order colour: the number on a pin, or the pin inside a coloured ring.
export const ORDER_INK = '#11151c';

export function orderColor(dailyNumber: number | null | undefined): string {
  const isNumbered = Number.isFinite(dailyNumber) && dailyNumber! >= 1;
  const number = isNumbered ? Math.floor(dailyNumber!) : 1;
  return ORDER_COLORS[(number - 1) % ORDER_COLORS.length]!;
}
