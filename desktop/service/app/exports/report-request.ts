/*
 * Turns raw input into the path of a report download and the name of its file. The name and format
 * must be on fixed lists, or the answer is null. The parameters are read leniently, one field at a
 * time, and those that remain go into both the query and the file name.
 */
import { hhmmSchema } from '@shared/domain/delivery/weekdays';
import * as z from 'zod';

const REPORT_NAMES = [
  'overview',
  'day-summary',
  'top-products',
  'hourly',
  'courier-performance',
  'cancellations',
  'customers',
  'products',
  'payments',
  'couriers',
  'channel-summary',
  'tables',
  'courier-deliveries',
  'calls',
  'delivery-heat',
  'branches',
] as const;
const FORMATS = ['csv', 'xlsx'] as const;

/**
 * Both go into the path as they are, so only listed values may pass.
 */
const knownReport = z.object({ name: z.enum(REPORT_NAMES), format: z.enum(FORMATS) });

// What doesn't read is left out: the cloud then answers for its own default.
const day = z.string().min(1).optional().catch(undefined);
const clock = hhmmSchema.optional().catch(undefined);
/**
 * The object drops keys it doesn't know. The outer catch serves parameters that are no object at
 * all, such as undefined, and gives an empty query.
 */
const reportParams = z
  .object({
    from: day,
    to: day,
    fromTime: clock,
    toTime: clock,
    scope: z.enum(['platform', 'phone']).optional().catch(undefined),
  })
  .catch({});

export type ReportExportRequest = { format: (typeof FORMATS)[number]; path: string; fileName: string };

// Null for a report that nobody may export.
export function reportExportRequest(
  rawName: unknown,
  rawParams: unknown,
  rawFormat: unknown,
): ReportExportRequest | null {
  const { data: report } = knownReport.safeParse({ name: rawName, format: rawFormat });
  if (!report) return null;
  const { name, format } = report;
  const params = reportParams.parse(rawParams);
  const { from, to, fromTime, toTime, scope } = params;

  // URLSearchParams would write a missing value as the text "undefined".
  const query = new URLSearchParams(Object.entries(params).filter(([, value]) => value !== undefined));
  // Dates count only as a pair, but a clock range is filled up: 09:00 alone gives 0900-2359, and
  // 18:30 as the end alone gives 0000-1830. Absent parts are filtered out before the joining.
  const stamp = [
    name,
    scope,
    from && to && `${from}_${to}`,
    (fromTime || toTime) && `${digits(fromTime ?? '00:00')}-${digits(toTime ?? '23:59')}`,
  ];
  return {
    format,
    path: `/reports/${name}.${format}${query.size > 0 ? `?${query}` : ''}`,
    fileName: `${stamp.filter(Boolean).join('_')}.${format}`,
  };
}

/**
 * Windows allows no colon in a file name.
 */
const digits = (time: string) => time.replace(':', '');
