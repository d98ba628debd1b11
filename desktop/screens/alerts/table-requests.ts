import { oldestFirst } from '@core/orders/by-creation';
import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { type TableRequestDto, tableRequestListDtoSchema } from '@shared/records/table-qr/table-requests';

const isPending = ({ status }: TableRequestDto) => status === 'PENDING';

// What guests still wait for: each request once, the longest waiting first.
function mergeRequests(list: readonly TableRequestDto[]): TableRequestDto[] {
  const pending = list.filter(isPending);
  const ids = pending.map(({ id }) => id);
  return pending.filter(({ id }, index) => ids.indexOf(id) === index).sort(oldestFirst);
}

export const TABLE_REQUESTS_PATH = '/table-qr/requests';
export const pendingRequests = tableRequestListDtoSchema.transform(mergeRequests);
const NONE: readonly TableRequestDto[] = [];
const READ_EVERY_MS = 60_000;

// What guests asked for by the QR code of their table. Nothing is asked while not enabled.
export function useTableRequests(enabled: boolean) {
  const { data, refresh } = useCloudRead(enabled ? TABLE_REQUESTS_PATH : null, pendingRequests);

  // A request that another till has answered is pushed too; what happens while the line is down isn't.
  const pushes = [bridge.orders.onTableRequest, reconnected];
  useKeepReading(refresh, { everyMs: READ_EVERY_MS, onFocus: true, pushes }, enabled);

  return { requests: data ?? NONE, reload: refresh };
}

export type TableBadge = { order: number; waiter: boolean; bill: boolean };

// What a table's tile on the floor plan shows, by the table's id.
export function badgesByTable(requests: readonly TableRequestDto[]): ReadonlyMap<string, TableBadge> {
  const badges = new Map<string, TableBadge>();
  for (const { tableId, kind } of requests.filter(isPending)) {
    const badge = badges.get(tableId) ?? { order: 0, waiter: false, bill: false };
    badges.set(tableId, {
      order: badge.order + Number(kind === 'ORDER'),
      waiter: badge.waiter || kind === 'WAITER',
      bill: badge.bill || kind === 'BILL',
    });
  }
  return badges;
}
