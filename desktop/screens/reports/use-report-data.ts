import { fieldOf } from '@screens/base/api';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { type ReportRange, reportRangeSchema } from '@shared/records/reports/report-period';
import { useEffect, useEffectEvent, useState } from 'react';
import * as z from 'zod';

// The period that the cloud says it has counted.
const echoedRange = (body: unknown) => reportRangeSchema.safeParse(fieldOf(body, 'range')).data ?? null;

type Answered<Data> = { path: string; data: Data | null };

// Reads a report afresh for each path, and whenever its tab is opened. The last report stays while the next one loads, and
// gives way when that one fails: no figure stands under a date that isn't its own.
export function useReportData<Data>(
  path: string,
  record: z.ZodType<Data>,
  onRange?: (counted: ReportRange | null) => void,
) {
  const [answered, setAnswered] = useState<Answered<Data> | null>(null);

  const take = useEffectEvent((body: unknown) => {
    setAnswered({ path, data: record.safeParse(body).data ?? null });
    onRange?.(echoedRange(body));
  });

  useEffect(() => {
    let isAwaited = true;
    readCloudOrNull(path, z.unknown()).then((body) => isAwaited && take(body));
    return () => {
      isAwaited = false;
    };
  }, [path]);

  const data = answered?.data ?? null;
  const loading = answered?.path !== path;
  return { data, loading, failed: !loading && data === null };
}
