/*
 * Builds the four headline tiles of the winback page from the overview, with numbers in Turkish
 * format. The same tiles come back before the overview is known, with dashes for values.
 */
import type { Message } from '@core/online-ordering/message';
import { formatKurus } from '@shared/domain/money/kurus';
import {
  WINBACK_OVERVIEW_WINDOW_DAYS,
  WINBACK_SEGMENT_LOST_DAYS,
  WINBACK_SEGMENT_RISK_DAYS,
  type WinbackOverview,
} from '@shared/records/winback/winback-lists';

const COUNT = new Intl.NumberFormat('tr-TR', { maximumFractionDigits: 0 });

export const formatCount = (count: number) => COUNT.format(count);

type WinbackTile = {
  key: 'risk' | 'lost' | 'sent' | 'returned';
  tone: 'warn' | 'neutral' | 'ok';
  value: string;
  foot: Message;
};

// Null: the figures aren't known.
export function winbackTiles(overview: WinbackOverview | null): WinbackTile[] {
  const days = overview?.windowDays ?? WINBACK_OVERVIEW_WINDOW_DAYS;
  // Zero is a real figure and is shown as "0"; just undefined becomes a dash.
  const text = (count: number | undefined) => (count === undefined ? '—' : formatCount(count));
  const period: Message = { key: 'whatsapp.admin.winback.crm.kpi.window', values: { days } };
  // Without an overview the two amounts fall back to zero, so their tiles show the plain period
  // below instead of a waiting count or revenue.
  const { segments, waiting = 0, returnedRevenueKurus = 0 } = overview ?? {};
  // The risk range ends the day before lost begins, so the two don't overlap. The lost tile adds
  // the dormant customers and therefore names no upper end.
  return [
    {
      key: 'risk',
      tone: 'warn',
      value: text(segments?.risk),
      foot: {
        key: 'whatsapp.admin.winback.crm.kpi.riskSub',
        values: { from: WINBACK_SEGMENT_RISK_DAYS, to: WINBACK_SEGMENT_LOST_DAYS - 1 },
      },
    },
    {
      key: 'lost',
      tone: 'neutral',
      value: text(segments && segments.lost + segments.dormant),
      foot: { key: 'whatsapp.admin.winback.crm.kpi.lostSub', values: { from: WINBACK_SEGMENT_LOST_DAYS } },
    },
    {
      key: 'sent',
      tone: 'neutral',
      value: text(overview?.sent),
      foot:
        waiting > 0 ? { key: 'whatsapp.admin.winback.crm.kpi.waiting', values: { count: waiting } } : period,
    },
    {
      key: 'returned',
      tone: 'ok',
      value: text(overview?.returned),
      foot:
        returnedRevenueKurus > 0
          ? {
              key: 'whatsapp.admin.winback.crm.kpi.returnedSub',
              values: { total: formatKurus(returnedRevenueKurus), days },
            }
          : period,
    },
  ];
}
