import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { type TableRequestDto, tableRequestConfirmDtoSchema } from '@shared/records/table-qr/table-requests';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { readOrder } from '../service/table-readings';
import type { Decision } from './review-request';

// Another till, or staff at the table, was quicker.
const DECIDED_ALREADY = 409;

export type RequestDesk = {
  // Reads the requests and the board again.
  onChanged: () => Promise<unknown>;
  showToast: ShowToast;
};

const requestPath = (id: string, action: string) => `/table-qr/requests/${encodeURIComponent(id)}/${action}`;

export function useRequestDesk(requests: readonly TableRequestDto[], { onChanged, showToast }: RequestDesk) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const [reviewedId, review] = useState<string | null>(null);

  // A call that is answered twice is answered.
  const acknowledge = (id: string) =>
    run(id, async () => {
      const answer = await apiRequest('POST', requestPath(id, 'ack'));
      if (!answer.ok && answer.status !== DECIDED_ALREADY) showToast(errorText(answer.errorKey), 'err');
      await onChanged();
    });

  async function confirm({ id, tableName }: TableRequestDto) {
    const answer = await sendCloud(
      'POST',
      requestPath(id, 'confirm'),
      undefined,
      tableRequestConfirmDtoSchema,
    );
    if (!answer.ok) return answer;
    showToast(t('tableQr.confirmed', { table: tableName }));
    // The kitchen's screen shows the lines by itself; the receipt prints from the service's copy of the bill, which is as
    // new as the last answer that it has seen.
    const { orderId } = answer.data;
    await readOrder(orderId);
    const jobs = (await bridge.orders.get(orderId))
      ? await bridge.orders.printDocs(orderId, ['receipt'])
      : [];
    if (jobs.length === 0) showToast(t('home.orders.reprintFailed'), 'err');
    return answer;
  }

  async function reject({ id, tableName }: TableRequestDto) {
    const answer = await apiRequest('POST', requestPath(id, 'reject'));
    if (answer.ok) showToast(t('tableQr.rejected', { table: tableName }));
    return answer;
  }

  const decide = (request: TableRequestDto, decision: Decision) =>
    run(request.id, async () => {
      const answer = await (decision === 'confirm' ? confirm(request) : reject(request));
      if (!answer.ok) showToast(errorText(answer.errorKey), 'err');
      if (answer.ok || answer.status === DECIDED_ALREADY) review(null);
      await onChanged();
    });

  return {
    // Null also when somebody else has decided it meanwhile.
    reviewed: requests.find(({ id }) => id === reviewedId) ?? null,
    isBusy,
    review,
    acknowledge,
    decide,
  };
}
