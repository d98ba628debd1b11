import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { useKeepReading } from '@screens/base/keep-reading';
import { useRunOnce } from '@screens/base/run-once';
import {
  type FiscalSaleDto,
  type FiscalTender,
  fiscalSaleDtoSchema,
} from '@shared/records/fiscal/fiscal-register';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { usePairing } from './use-pairing';

// Null: nothing was sent to the register, or nothing that this program knows.
const saleRecord = fiscalSaleDtoSchema.nullable().catch(null);

const POLL_MS = 5000;
// Nobody stands at the till for longer because of the register.
const PATIENCE_MS = 4000;

// Where a bill stands at the register when it is to be closed here.
//   left: there is nothing, or just what the dialog shows
//   changed: guests have paid there, or their receipt was voided, since the dialog last heard of it
//   waiting: its basket is still there and can't be withdrawn
//   paying: guests are paying it there
//   unknown: the register couldn't be asked
type Standing = 'left' | 'changed' | 'waiting' | 'paying' | 'unknown';

const paidSale = (sale: FiscalSaleDto | null) =>
  sale?.status === 'PAID' && sale.payments.length > 0 ? sale : null;

// One bill at the fiscal cash register, as it is sent, paid or given up there. `onPaid` hears once how the guests have paid
// there, however often that is read: staff may have changed the payments since. Null: they haven't after all.
export function useRegisterSale(orderId: string, onPaid: (payments: readonly FiscalTender[] | null) => void) {
  const path = `/fiscal/orders/${encodeURIComponent(orderId)}`;
  const { isPaired, mayBePaired } = usePairing();
  // By the next time that somebody closes this bill, the receipt may have been voided at the register.
  const {
    data: sale,
    refresh,
    replace,
    readNewest,
  } = useCloudRead(mayBePaired ? path : null, saleRecord, {
    forgets: true,
  });
  const { run, isBusy } = useRunOnce();
  const [errorKey, setErrorKey] = useState<string | null>(null);

  const onSaleChanged = (listener: () => void) =>
    bridge.orders.onFiscalChanged((changed) => changed.orderId === orderId && listener());
  // Guests wait at the register, whatever became of its push.
  useKeepReading(refresh, { everyMs: POLL_MS, pushes: [onSaleChanged] }, mayBePaired);

  const shownSaleId = useRef<string | null>(null);
  const show = useEffectEvent((payments: readonly FiscalTender[] | null) => onPaid(payments));
  useEffect(() => {
    const paid = paidSale(sale);
    const saleId = paid?.id ?? null;
    if (saleId === shownSaleId.current) return;
    shownSaleId.current = saleId;
    show(paid?.payments ?? null);
  }, [sale]);

  const asking = useRef<Promise<unknown>>(Promise.resolve());
  function ask(wanted: 'SENT' | 'CANCELLED', method: 'POST' | 'DELETE', where: string, body?: object) {
    asking.current = run('ask', async () => {
      setErrorKey(null);
      const answer = await apiRequest(method, where, body);
      if (answer.ok) return replace(saleRecord.parse(answer.body));
      // Only the answer may have been lost, or another till was faster.
      const now = await readNewest();
      const isNew = now.ok && (now.data?.id !== sale?.id || now.data?.status !== sale?.status);
      const isDone = isUnanswered(answer) && isNew && now.data?.status === wanted;
      if (!isDone) setErrorKey(answer.errorKey);
    });
  }

  async function standing(pressedSaleId: string | null): Promise<Standing> {
    const answer = await inTime(readNewest());
    if (!answer) return 'unknown';
    if (!answer.ok) return hasNothing(answer) ? 'left' : 'unknown';
    if (answer.data?.status === 'LOCKED') return 'paying';
    if (answer.data?.status === 'SENT') return 'waiting';
    return (paidSale(answer.data)?.id ?? null) === pressedSaleId ? 'left' : 'changed';
  }

  return {
    isPaired,
    sale,
    errorKey,
    isBusy: isBusy('ask'),
    send: (discountKurus: number) => ask('SENT', 'POST', `${path}/send`, { discountKurus }),
    withdraw: () => ask('CANCELLED', 'DELETE', path),

    // Before the bill is closed here: a basket that nobody takes back would keep every other table from the register.
    leave: () =>
      run('leave', async (): Promise<Standing> => {
        if (!mayBePaired) return 'left';
        const pressedSaleId = shownSaleId.current;
        // A basket may be on its way there.
        const isAnswered = await inTime(asking.current.then(() => true));
        const before = isAnswered ? await standing(pressedSaleId) : 'unknown';
        if (before !== 'waiting') return before;
        await inTime(apiRequest('DELETE', path));
        return standing(pressedSaleId);
      }),
  };
}

export type RegisterSale = ReturnType<typeof useRegisterSale>;

// Other refusals tell why nobody knows.
const hasNothing = ({ status, errorKey }: { status: number; errorKey: string }) =>
  status === 404 || ['fiscal.not_paired', 'fiscal.not_configured'].includes(errorKey);

const inTime = <Answer>(answer: Promise<Answer>): Promise<Answer | null> =>
  Promise.race([answer, new Promise<null>((resolve) => setTimeout(resolve, PATIENCE_MS, null))]);
