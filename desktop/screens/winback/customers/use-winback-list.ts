import type { CrmSegment } from '@core/winback/customer-list';
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import { WINBACK_SEGMENT_RISK_DAYS, winbackListSchema } from '@shared/records/winback/winback-lists';

// Those who came back have a list of their own, so nothing is asked for them here.
export function useWinbackList(segment: CrmSegment) {
  const path = `/customers/winback?days=${WINBACK_SEGMENT_RISK_DAYS}&includeOptedOut=true&segment=${segment}`;
  const read = useCloudRead(segment === 'returned' ? null : path, winbackListSchema, untilKnown);
  // Other tills write to these customers, too: rows that can't be read again are no longer told.
  return { ...read, data: read.errorKey ? null : read.data };
}
