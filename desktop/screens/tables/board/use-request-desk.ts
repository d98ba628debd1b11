import { findTable } from '@core/tables/board-tables';
import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import type { Refusable } from '@screens/base/refusable';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { useWaitingPaper } from '@screens/order-parts/use-waiting-paper';
import {
  type TableRequestDto,
  tableRequestConfirmDtoSchema,
  tableRequestListDtoSchema,
} from '@shared/records/table-qr/table-requests';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { readOrder } from '../service/table-readings';
import type { Decision } from './review-request';

// Another till, or staff at the table, was quicker.
const DECIDED_ALREADY = 409;

async function printReceipt(orderId: string): Promise<string[]> {
  await readOrder(orderId);
  if (!(await bridge.orders.get(orderId))) return [];
  return bridge.orders.printDocs(orderId, ['receipt']).catch(() => []);
}

export type RequestDesk = {
  // Reads the requests and the board again.
  onChanged: () => Promise<unknown>;
  showToast: ShowToast;
};

const REQUESTS = '/table-qr/requests';
const requestPath = (id: string, action: string) => `${REQUESTS}/${encodeURIComponent(id)}/${action}`;

// What nobody waits for any more was decided, also when only the answer was lost.
const orDecided = <Answer extends Refusable>(answer: Answer, { id }: TableRequestDto) =>
  orDoneAnyway(answer, REQUESTS, tableRequestListDtoSchema, (requests) =>
    requests.every((request) => request.id !== id || request.status !== 'PENDING'),
  );

// The bill of a table holds what was confirmed there.
async function billIdAt({ tableId }: TableRequestDto): Promise<string | null> {
  const board = await readCloudOrNull('/tables/board', tablesBoardSchema);
  return findTable(board, tableId)?.openOrder?.id ?? null;
}

export function useRequestDesk(requests: readonly TableRequestDto[], { onChanged, showToast }: RequestDesk) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { send, isBusy } = useSend((errorKey) => showToast(errorText(errorKey), 'err'));
  const tellIfWaiting = useWaitingPaper(showToast);
  const [reviewedId, review] = useState<string | null>(null);

  // A call that is answered twice is answered.
  const acknowledge = (request: TableRequestDto) =>
    send(
      request.id,
      async () => {
        const answer = await orDecided(await apiRequest('POST', requestPath(request.id, 'ack')), request);
        return !answer.ok && answer.status === DECIDED_ALREADY ? { ok: true } : answer;
      },
      onChanged,
    );

  async function confirm(request: TableRequestDto): Promise<Refusable> {
    const path = requestPath(request.id, 'confirm');
    const sent = await sendCloud('POST', path, undefined, tableRequestConfirmDtoSchema);
    const answer = await orDecided(sent, request);
    if (!answer.ok) return answer;
    showToast(t('tableQr.confirmed', { table: request.tableName }));
    // The kitchen's screen shows the lines by itself; the receipt prints from the service's copy of the bill, which is as
    // new as the last answer that it has seen.
    const orderId = sent.ok ? sent.data.orderId : await billIdAt(request);
    const jobs = orderId ? await printReceipt(orderId) : [];
    if (jobs.length === 0) showToast(t('home.orders.reprintFailed'), 'err');
    else tellIfWaiting(jobs);
    return answer;
  }

  async function reject(request: TableRequestDto): Promise<Refusable> {
    const answer = await orDecided(await apiRequest('POST', requestPath(request.id, 'reject')), request);
    if (answer.ok) showToast(t('tableQr.rejected', { table: request.tableName }));
    return answer;
  }

  async function decide(request: TableRequestDto, decision: Decision) {
    const answer = () => (decision === 'confirm' ? confirm(request) : reject(request));
    if (await send(request.id, answer, onChanged)) review(null);
  }

  return {
    // Null also when somebody else has decided it meanwhile.
    reviewed: requests.find(({ id }) => id === reviewedId) ?? null,
    isBusy,
    review,
    acknowledge,
    decide,
  };
}
