import type { TableRequestPush } from '@shared/records/table-qr/table-requests';
import type { Notice } from './notice';

const TEXT_OF_KIND = {
  ORDER: 'tableQr.toast.order',
  BILL: 'tableQr.toast.bill',
  WAITER: 'tableQr.toast.waiter',
} as const satisfies Record<TableRequestPush['kind'], string>;

// Only what guests have just asked for; what staff have answered is no news to them.
export const tableRequestNotice = ({ kind, status, tableName }: TableRequestPush): Notice | null =>
  status === 'PENDING'
    ? { key: TEXT_OF_KIND[kind], values: { table: tableName }, variant: 'warn', sound: 'announcement' }
    : null;
