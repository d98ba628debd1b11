import type { LoyaltyMode, LoyaltySettings } from '@shared/domain/customers/loyalty';

// It can be handed out: there is a reward, and something that earns stamps.
export const isStampCardReady = ({ reward, mode, productIds }: LoyaltySettings) =>
  reward !== null && (mode === 'ORDER' || productIds.length > 0);

export type StampChange = (newest: LoyaltySettings) => Partial<LoyaltySettings>;

// The card is on as soon as all is there that it needs, and off as soon as something is missing.
export function withStampChange(
  newest: LoyaltySettings,
  change: StampChange,
  isWanted: boolean,
): LoyaltySettings {
  const changed = { ...newest, ...change(newest) };
  return { ...changed, enabled: isWanted && isStampCardReady(changed) };
}

// Whoever only looks at the other rule doesn't start handing out cards by it.
export function withStampMode(newest: LoyaltySettings, mode: LoyaltyMode): LoyaltySettings {
  const changed = { ...newest, mode };
  return { ...changed, enabled: newest.enabled && isStampCardReady(changed) };
}
