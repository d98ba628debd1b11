import { partsForSale } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import { bridge } from '@screens/base/bridge';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { forgetStored, readStored, writeStored } from '@screens/base/device-storage';
import { keepReading } from '@screens/base/keep-reading';
import { type FiscalSaleDto, fiscalSaleDtoSchema } from '@shared/records/fiscal/fiscal-register';
import { replaceEqualDeep } from '@tanstack/react-query';
import { closingOf } from './bill-changes';
import type { TableDesk } from './table-desk';
import type { TableReadings } from './table-readings';

const LOOK_AGAIN_MS = 5000;
const LOOKS = 12;
const REGISTERLESS_KEY = 'dazazedere.registerless';
const NO_REGISTER = ['fiscal.not_paired', 'fiscal.not_configured'];
// How clouds refuse that have nothing to do with registers, or not for this restaurant.
const NO_REGISTER_STATUSES = [403, 404, 501];

// Null: nothing was sent there, or nothing that this program knows.
const saleRecord = fiscalSaleDtoSchema.nullable().catch(null);

const ask = (method: 'GET' | 'POST' | 'DELETE', orderId: string, where = '', body?: object) =>
  sendCloud(method, `/fiscal/orders/${encodeURIComponent(orderId)}${where}`, body, saleRecord);

// Nobody waits for longer to close a bill because of the register. A basket that is sent may take its time.
const PATIENCE_MS = 4000;
const askBriefly = (method: 'GET' | 'DELETE', orderId: string) =>
  Promise.race([
    ask(method, orderId),
    new Promise<CloudAnswer<FiscalSaleDto | null>>((resolve) => {
      const tooSlow = { ok: false as const, status: 504, errorKey: 'fiscal.unreachable' };
      setTimeout(() => resolve(tooSlow), PATIENCE_MS);
    }),
  ]);

// How a bill stands there. Unknown: the register can't be asked. Offline: nor can the cloud.
type Standing = FiscalSaleDto['status'] | 'none' | 'unknown' | 'offline';

// The tables' bills at the restaurant's fiscal cash register.
export function createRegister(desk: TableDesk, readings: TableReadings) {
  const { state, change } = desk;
  // Calls may overtake each other: what was asked for before that on show is asked for again.
  let asked = 0;
  let shown = 0;

  // The closing dialog shows what is found.
  async function look(orderId: string): Promise<Standing> {
    asked += 1;
    const turn = asked;
    const first = await askBriefly('GET', orderId);
    // One lost answer tells nothing yet.
    const answer = first.ok || first.status !== 0 ? first : await askBriefly('GET', orderId);
    if (!answer.ok) {
      if (answer.status === 0) return 'offline';
      const hasNone = NO_REGISTER_STATUSES.includes(answer.status) || NO_REGISTER.includes(answer.errorKey);
      return hasNone ? 'none' : 'unknown';
    }
    if (turn < shown) return look(orderId);
    const { bill } = state();
    const closing = closingOf(state());
    if (closing && bill?.id === orderId) {
      shown = turn;
      const sale = replaceEqualDeep(closing.sale, answer.data);
      const { dueKurus } = closingPrice(bill, closing);
      const parts = partsForSale(closing, sale, dueKurus, desk.house()?.settings ?? null);
      change({ dialog: { ...closing, sale, parts } });
    }
    return answer.data?.status ?? 'none';
  }

  // Until it is known whether there is a register there may be one, unless there was none when last heard of.
  const restaurantId = async () => (await bridge.session.get())?.restaurantId;
  const isRegisterless = async () => readStored(REGISTERLESS_KEY) === (await restaurantId());

  // A basket that waits there is taken back: it would keep every other table from the register.
  async function leave(orderId: string): Promise<Standing> {
    if (await isRegisterless()) return 'none';
    const standing = await look(orderId);
    if (standing !== 'SENT') return standing;
    await askBriefly('DELETE', orderId);
    return look(orderId);
  }

  async function send(method: 'POST' | 'DELETE', where?: string, body?: object): Promise<string | null> {
    const { entry, bill } = state();
    if (!entry || !bill) return null;
    const before = closingOf(state())?.sale;
    const answer = await readings.serve(entry.tableId, () => ask(method, bill.id, where, body));
    await look(bill.id);
    // Only the answer may have been lost, or another till was faster.
    return !answer || answer.ok || closingOf(state())?.sale !== before ? null : answer.errorKey;
  }

  return {
    leave,
    send: (discountKurus: number) => send('POST', '/send', { discountKurus }),
    withdraw: () => send('DELETE'),

    // While a bill is being closed: guests wait at the register, whatever became of its push.
    follow(hasRegister: boolean | null): () => void {
      const { id = '' } = state().bill ?? {};
      const read = async () => {
        if (hasRegister) forgetStored(REGISTERLESS_KEY);
        if (hasRegister === false) writeStored(REGISTERLESS_KEY, (await restaurantId()) ?? '');
        if (!(await isRegisterless())) await look(id);
      };
      read();
      const onChanged = (hear: () => void) =>
        bridge.orders.onFiscalChanged(({ orderId }) => orderId === id && hear());
      return keepReading(read, { everyMs: LOOK_AGAIN_MS, pushes: [onChanged] });
    },

    // After a bill has ended: nobody else can take back its basket any more.
    async clear(orderId: string, tableId: string) {
      for (let looks = 0; looks < LOOKS; looks += 1) {
        const standing = await leave(orderId);
        if (!['SENT', 'unknown', 'offline'].includes(standing)) return;
        if (standing === 'SENT' && looks === 0) desk.tellError('fiscal.terminal_busy', tableId);
        await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
      }
    },
  };
}

export type Register = ReturnType<typeof createRegister>;
