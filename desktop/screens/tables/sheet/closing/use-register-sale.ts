import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { useKeepReading } from '@screens/base/keep-reading';
import { useRunOnce } from '@screens/base/run-once';
import { fiscalSaleDtoSchema, fiscalStateDtoSchema } from '@shared/records/fiscal/fiscal-register';
import { useState } from 'react';

// Null: nothing was sent to the register, or nothing that this program knows.
const saleRecord = fiscalSaleDtoSchema.nullable().catch(null);

const SALE_POLL_MS = 5000;

// One bill at the fiscal cash register, as it is sent, paid or given up there.
export function useRegisterSale(orderId: string) {
  const path = `/fiscal/orders/${encodeURIComponent(orderId)}`;
  const { data: register } = useCloudRead('/fiscal/settings', fiscalStateDtoSchema);
  const isPaired = Boolean(register?.available && register.device);
  // By the next time that somebody closes this bill, the receipt may have been voided at the register.
  const reading = useCloudRead(isPaired ? path : null, saleRecord, { forgets: true });
  const { data: sale, refresh, replace } = reading;
  const { run, isBusy } = useRunOnce();
  const [errorKey, setErrorKey] = useState<string | null>(null);

  const onSaleChanged = (listener: () => void) =>
    bridge.orders.onFiscalChanged((changed) => changed.orderId === orderId && listener());
  // Guests wait at the register, whatever became of its push.
  useKeepReading(refresh, { everyMs: SALE_POLL_MS, pushes: [onSaleChanged] }, isPaired);

  const ask = (method: 'POST' | 'DELETE', where: string, body?: object) =>
    run('sale', async () => {
      setErrorKey(null);
      const answer = await apiRequest(method, where, body);
      if (answer.ok) return replace(saleRecord.parse(answer.body));
      setErrorKey(answer.errorKey);
      // It may have reached the register all the same.
      if (isUnanswered(answer)) await refresh();
    });

  return {
    isPaired,
    isReading: reading.isLoading,
    sale,
    errorKey,
    isBusy: isBusy('sale'),
    send: (discountKurus: number) => ask('POST', `${path}/send`, { discountKurus }),
    withdraw: () => ask('DELETE', path),
  };
}
