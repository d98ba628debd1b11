import { rangeQuery } from '@core/staff-shifts/shifts';
import { useCloudRead } from '@screens/base/cloud-read';
import { useEffect, useRef, useState } from 'react';
import type * as z from 'zod';
import { isRangeValid, type ShiftFilter } from './range-filter';

// What the cloud knows of a range of days. A range that ends before it begins isn't asked for: the last one stays.
export function useRangeList<Data>(
  what: 'entries' | 'report',
  filter: ShiftFilter,
  record: z.ZodType<Data>,
  revision: number,
) {
  const [asked, setAsked] = useState(filter);
  if (asked !== filter && isRangeValid(filter)) setAsked(filter);
  const path = `/staff-shifts/${what}?${rangeQuery(asked, asked.staffUserId)}`;
  const read = useCloudRead(path, record, { keepsLast: true });

  const { refresh } = read;
  const seen = useRef(revision);
  useEffect(() => {
    if (seen.current === revision) return;
    seen.current = revision;
    refresh();
  }, [revision, refresh]);
  // What is on screen belongs to another range than the one that stands above it.
  return { ...read, isOutdated: asked !== filter || read.dataPath !== path };
}
