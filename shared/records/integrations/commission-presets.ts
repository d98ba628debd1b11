import type { Platform } from '@shared/domain/vocabulary/enumerations';

// No platform publishes what it keeps, so the owner enters the rates; others' claims help to judge them.

export type CommissionClaim = { claim: string; url: string; secondary: true };

export type CommissionPreset = {
  // When the restaurant's own couriers deliver.
  ownCourierPct: number | null;
  platformCourierPct: number | null;
  commissionVatPct: number | null;
  paymentFeePct: number | null;
  checkedOn: string;
  officialSource: string | null;
  secondary: readonly CommissionClaim[];
};

const CHECKED = '2026-10-20';

const empty = (secondary: readonly CommissionClaim[] = []): CommissionPreset => ({
  ownCourierPct: null,
  platformCourierPct: null,
  commissionVatPct: null,
  paymentFeePct: null,
  checkedOn: CHECKED,
  officialSource: null,
  secondary,
});

// Pages that tell such rates come and go; a search finds those that stand.
const claimed = (claim: string, search: string): CommissionClaim => ({
  claim,
  url: `https://www.google.com/search?q=${encodeURIComponent(search)}`,
  secondary: true,
});

export const PLATFORM_COMMISSION_PRESETS: Readonly<Partial<Record<Platform, CommissionPreset>>> = {
  YEMEKSEPETI: empty([
    claimed(
      'Kendi kurye ~%12 + KDV; Vale (platform kuryesi) ~%32 + KDV',
      'yemeksepeti komisyon oranı kendi kurye vale',
    ),
    claimed(
      'Platform kuryesi ~%38 + KDV, örnekte ~%2 POS/ödeme ücreti',
      'yemeksepeti komisyon oranı platform kuryesi pos ücreti',
    ),
  ]),
  TRENDYOL: empty([
    claimed(
      'Trendyol kuryesi (büyük şehirler) %38,4 KDV dahil; restoran kuryesi %12',
      'trendyol yemek komisyon oranı trendyol kuryesi restoran kuryesi',
    ),
  ]),
  GETIR: empty(),
  MIGROS: empty(),
  TIKLA_GELSIN: empty(),
};

export const commissionPresetFor = (platform: Platform) => PLATFORM_COMMISSION_PRESETS[platform] ?? empty();
