/*
 * Reads a customer's reservation summary and shows it in one badge.
 */
import { useCloudRead } from '@screens/base/cloud-read';
import { Badge } from '@screens/kit/badge';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';

const summarySchema = z.object({ total: z.number(), noShow: z.number() });

// How often a customer has reserved a table, and stayed away.
export function ReservationHistoryBadge({ customerId }: { customerId: string }) {
  const { t } = useTranslation();
  const { data } = useCloudRead(
    `/reservations/customers/${encodeURIComponent(customerId)}/summary`,
    summarySchema,
  );
  // Without data, or with a total of 0, there is no badge.
  if (!data || data.total <= 0) return null;
  // False when `noShow` is 0, and the filter below then drops it: 5 and 0 give one part, 5 and 2
  // give two with a dot between.
  const noShow = data.noShow > 0 && t('reservations.historyNoShow', { count: data.noShow });
  return (
    <Badge variant="outline" className="text-dim">
      {[t('reservations.historyLine', { count: data.total }), noShow].filter(Boolean).join(' · ')}
    </Badge>
  );
}
