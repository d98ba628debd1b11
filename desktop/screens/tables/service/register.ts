import { followSale } from '@core/tables/follow-bill';
import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { sendCloud } from '@screens/base/cloud-send';
import { readStored, writeStored } from '@screens/base/device-storage';
import { keepReading } from '@screens/base/keep-reading';
import { fiscalSaleDtoSchema, fiscalStateDtoSchema } from '@shared/records/fiscal/fiscal-register';
import type { TableDesk } from './table-desk';
import type { TableReadings } from './table-readings';
import type { Closing } from './table-service';

const LOOK_AGAIN_MS = 5000;
const LOOKS = 12;

const REGISTERLESS_KEY = 'dazazedere.registerless';

// Null: nothing was sent there, or nothing that this program knows.
const saleRecord = fiscalSaleDtoSchema.nullable().catch(null);

const pathOf = (orderId: string) => `/fiscal/orders/${encodeURIComponent(orderId)}`;

// Where a bill stands at the register.
//   free: nothing is left to do there; guests may have paid
//   waiting: its basket lies there
//   paying: guests are paying it
//   unknown: the register can't be asked
//   offline: nor can the cloud
export type Standing = 'free' | 'waiting' | 'paying' | 'unknown' | 'offline';

// The tables' bills at the restaurant's fiscal cash register.
export function createRegister(desk: TableDesk, readings: TableReadings) {
  const { state, change } = desk;
  // Answers may overtake each other: one that was asked for before that on show is dropped.
  let asked = 0;
  let shown = 0;

  function closingOf(orderId: string): Closing | null {
    const { dialog, bill } = state();
    return dialog?.kind === 'close' && bill?.id === orderId ? dialog : null;
  }

  async function look(orderId: string): Promise<Standing> {
    asked += 1;
    const turn = asked;
    const read = () => inTime(sendCloud('GET', pathOf(orderId), undefined, saleRecord));
    const first = await read();
    // One lost answer tells nothing yet.
    const answer = first.ok || first.status !== 0 ? first : await read();
    if (!answer.ok) {
      if (answer.status === 0) return 'offline';
      const hasNone = ['fiscal.not_paired', 'fiscal.not_configured'].includes(answer.errorKey);
      return hasNone || answer.status === 404 ? 'free' : 'unknown';
    }
    const closing = closingOf(orderId);
    const { bill } = state();
    if (closing && bill && turn > shown) {
      shown = turn;
      const settings = desk.house()?.settings ?? null;
      change({ dialog: followSale(closing, answer.data, bill, settings) });
    }
    if (answer.data?.status === 'SENT') return 'waiting';
    return answer.data?.status === 'LOCKED' ? 'paying' : 'free';
  }

  // Until it is known whether there is a register there may be one, unless there was none when last heard of.
  const isRegisterless = async () =>
    readStored(REGISTERLESS_KEY) === (await bridge.session.get())?.restaurantId;

  async function readPairing(orderId: string) {
    const answer = await sendCloud('GET', '/fiscal/settings', undefined, fiscalStateDtoSchema);
    if (!answer.ok) return;
    const hasRegister = answer.data.available && answer.data.device !== null;
    const { restaurantId = '' } = (await bridge.session.get()) ?? {};
    writeStored(REGISTERLESS_KEY, hasRegister ? '' : restaurantId);
    const closing = closingOf(orderId);
    if (closing) change({ dialog: { ...closing, hasRegister } });
  }

  // Takes back a basket that waits there: it would keep every other table from the register.
  async function leave(orderId: string): Promise<Standing> {
    if (await isRegisterless()) return 'free';
    const standing = await look(orderId);
    if (standing !== 'waiting') return standing;
    await inTime(apiRequest('DELETE', pathOf(orderId)));
    return look(orderId);
  }

  // One at a time with whatever else is done to the bill.
  async function ask(method: 'POST' | 'DELETE', where = '', body?: object) {
    const { entry, bill } = state();
    if (!entry || !bill) return;
    await readings.serve(entry.tableId, async () => {
      const before = closingOf(bill.id)?.sale;
      const answer = await inTime(apiRequest(method, `${pathOf(bill.id)}${where}`, body));
      await look(bill.id);
      const closing = closingOf(bill.id);
      if (!closing) return;
      // Only the answer may have been lost, or another till was faster: then it shows how the bill stands there.
      const isSame = closing.sale?.id === before?.id && closing.sale?.status === before?.status;
      change({ dialog: { ...closing, registerErrorKey: answer.ok || !isSame ? null : answer.errorKey } });
    });
  }

  return {
    leave,
    send: (discountKurus: number) => ask('POST', '/send', { discountKurus }),
    withdraw: () => ask('DELETE'),

    // Guests wait at the register, whatever became of its push.
    follow(): () => void {
      const { id = '' } = state().bill ?? {};
      const read = async () => {
        const pairing = closingOf(id)?.hasRegister === null && readPairing(id);
        if (!(await isRegisterless())) await look(id);
        await pairing;
      };
      read();
      const onChanged = (hear: () => void) =>
        bridge.orders.onFiscalChanged(({ orderId }) => orderId === id && hear());
      return keepReading(read, { everyMs: LOOK_AGAIN_MS, pushes: [onChanged] });
    },

    // After the end of a bill: nobody else can take back its basket any more.
    async clear(orderId: string, tableId: string) {
      for (let looks = 0; looks < LOOKS; looks += 1) {
        const standing = await leave(orderId);
        if (standing === 'free' || standing === 'paying') return;
        if (standing === 'waiting' && looks === 0) desk.tellError('fiscal.terminal_busy', tableId);
        await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
      }
    },
  };
}

export type Register = ReturnType<typeof createRegister>;

// Nobody stands at the till for longer because of the register.
const PATIENCE_MS = 4000;
const TOO_SLOW = { ok: false, status: 504, errorKey: 'fiscal.unreachable' } as const;
const inTime = <Answer>(answer: Promise<Answer>) => {
  const tooSlow = new Promise<typeof TOO_SLOW>((resolve) => {
    setTimeout(() => resolve(TOO_SLOW), PATIENCE_MS);
  });
  return Promise.race([answer, tooSlow]);
};
