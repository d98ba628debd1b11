import type { PlatformDeliveryArea } from '@shared/records/integrations/store-details';

// Platforms give times as texts, and amounts in lira.

const PLAIN_MINUTES = /^\d+(?:\s*[-–]\s*\d+)?$/;

// "30-40" → "30-40 dk"; words stay as they are.
export const etaLabel = (eta: string) => (PLAIN_MINUTES.test(eta) ? `${eta} dk` : eta);

const lira = (useGrouping: boolean) =>
  new Intl.NumberFormat('tr-TR', { maximumFractionDigits: 2, useGrouping });
const SHOWN = lira(true);
const TYPED = lira(false);

// 1250.5 → "₺1.250,5"
export const liraText = (amount: number) => `₺${SHOWN.format(amount)}`;

// 1250.5 → "1250,5", as it is typed.
export const basketText = (minBasket: number | null) => (minBasket === null ? '' : TYPED.format(minBasket));

// Null: no amount that a platform takes.
export function parseMinBasket(text: string): number | null {
  if (!/^\d{1,6}(?:[.,]\d{1,2})?$/.test(text.trim())) return null;
  const amount = Number(text.trim().replace(',', '.'));
  return amount >= 1 ? amount : null;
}

// Null: the platform tells no time.
export function areaTimeText({ minMinutes, maxMinutes, eta }: PlatformDeliveryArea): string | null {
  if (minMinutes === null || maxMinutes === null) return eta && etaLabel(eta);
  return minMinutes === maxMinutes ? `${minMinutes} dk` : `${minMinutes}–${maxMinutes} dk`;
}
