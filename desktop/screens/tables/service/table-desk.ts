import { findTable, fullTableName } from '@core/tables/board-tables';
import { bridge } from '@screens/base/bridge';
import { afterRecovery } from '@screens/base/lasting-storage';
import type { OrderDto } from '@shared/domain/orders/order';
import { isTerminal } from '@shared/domain/vocabulary/order-status';
import type { BoardTable, TablesBoard } from '@shared/records/tables/tables-board';
import { createStore } from 'zustand';
import { DUE_PAPERS_STORAGE_KEY } from './round-papers';
import {
  type DraftChanges,
  readDrafts,
  recentDrafts,
  storeDrafts,
  TABLE_DRAFTS_STORAGE_KEY,
  withDraft,
} from './table-drafts';
import type { SheetEntry, TableDraft, TableNews, TableServiceState, TablesHouse } from './table-service';

const NO_SHEET = {
  entry: null,
  cart: [],
  sending: new Set<string>(),
  orderNote: '',
  table: null,
  bill: null,
  billErrorKey: null,
  dialog: null,
  isPending: false,
  isAdjusting: false,
} satisfies Partial<TableServiceState>;

const START = {
  board: null,
  boardErrorKey: null,
  focus: null,
  menu: null,
  isMenuRead: false,
  guests: 2,
  isEditing: false,
  ...NO_SHEET,
} satisfies Partial<TableServiceState>;

// What all that happens at the tables shares: what is on show, what is written down, and which tables are being served.
export function createTableDesk() {
  const store = createStore<TableServiceState>()(() => ({ ...START, drafts: readDrafts(Date.now()) }));
  const state = store.getState;
  const change = store.setState;
  let isRecovered = false;
  const waiting: (() => void)[] = [];
  afterRecovery([TABLE_DRAFTS_STORAGE_KEY, DUE_PAPERS_STORAGE_KEY], () => {
    change({ drafts: readDrafts(Date.now()) });
    storeDrafts(state().drafts);
    isRecovered = true;
    for (const work of waiting) work();
  });

  let house: (() => TablesHouse) | null = null;
  const pending = new Set<string>();
  const adjusting = new Map<string, Promise<unknown>>();

  const names = new Map<string, string>();
  const nameElsewhere = (tableId: string | null) =>
    desk.isOnShow(tableId ?? '') ? null : (names.get(tableId ?? '') ?? null);

  function showWhoIsServed() {
    const tableId = state().entry?.tableId ?? '';
    const isPending = pending.has(tableId);
    change({ isPending, isAdjusting: isPending || adjusting.has(tableId) });
  }

  // The sheet's cart is its table's draft, so nothing that was typed needs to be saved on leaving.
  const shownDraft = (draft: TableDraft | undefined) => ({
    cart: draft?.lines ?? [],
    orderNote: draft?.note ?? '',
    sending: new Set(draft?.sent && !draft.sent.isMissing ? draft.sent.lines.map(({ id }) => id) : []),
  });

  const desk = {
    store,
    state,
    change,

    // That of the last screen once it has closed: whoever pressed there still hears of a failure.
    house: () => house?.() ?? null,
    tell: (news: TableNews, { dailyNumber, tableId }: OrderDto) =>
      house?.().tell(news, dailyNumber, nameElsewhere(tableId)),
    tellError: (errorKey: string, tableId: string) => house?.().tellError(errorKey, nameElsewhere(tableId)),

    open(next: () => TablesHouse): () => void {
      house = next;
      // What came after the last screen had closed is old by now.
      change({ ...START, drafts: recentDrafts(state().drafts, Date.now()) });
      desk.onceRecovered(() => storeDrafts(state().drafts));
      return () => {
        // The next screen may have opened already.
        if (house === next) change(START);
      };
    },

    // After a power cut what was written last comes back a moment later than the rest.
    onceRecovered(work: () => void) {
      if (isRecovered) work();
      else waiting.push(work);
    },

    isOnShow: (tableId: string) => state().entry?.tableId === tableId,
    isBusy: (tableId: string) => pending.has(tableId),

    // One bill operation at a time at each table, after the change of a line that is still on its way. Null: another one is
    // at work.
    async alone<Answer>(tableId: string, work: () => Promise<Answer>): Promise<Answer | null> {
      if (pending.has(tableId)) return null;
      pending.add(tableId);
      showWhoIsServed();
      try {
        await adjusting.get(tableId);
        return await work();
      } finally {
        pending.delete(tableId);
        showWhoIsServed();
      }
    },

    async adjust(tableId: string, work: () => Promise<unknown>): Promise<void> {
      if (pending.has(tableId) || adjusting.has(tableId)) return;
      const done = work();
      adjusting.set(
        tableId,
        done.catch(() => {}),
      );
      showWhoIsServed();
      try {
        await done;
      } finally {
        adjusting.delete(tableId);
        showWhoIsServed();
      }
    },

    draftOf: (tableId: string) => state().drafts.get(tableId),

    // Answers once it outlasts a power cut.
    changeDraft(tableId: string, changes: DraftChanges): Promise<unknown> {
      const drafts = withDraft(state().drafts, tableId, changes);
      change({ drafts, ...(desk.isOnShow(tableId) && shownDraft(drafts.get(tableId))) });
      return storeDrafts(drafts);
    },

    // A note without lines is for the guests who sit there, and ends with their bill.
    followBills(board: TablesBoard) {
      for (const [tableId, { lines, billId }] of state().drafts) {
        const table = findTable(board, tableId);
        const openId = table?.openOrder?.id ?? null;
        const hasEnded = lines.length === 0 && billId !== null;
        if (table && openId !== billId)
          desk.changeDraft(tableId, { billId: openId, ...(hasEnded && { note: '' }) });
      }
    },

    // Another till may have opened and closed their bill while this one showed no tables.
    async forgetOldNotes() {
      for (const { order } of await bridge.orders.listToday()) {
        const tableId = order.tableId ?? '';
        const draft = desk.draftOf(tableId);
        const isTheirs =
          draft?.lines.length === 0 && Date.parse(order.createdAt) > Date.parse(draft.startedAt);
        if (isTheirs && isTerminal(order.status)) desk.changeDraft(tableId, { note: '' });
      }
    },

    showSheet(entry: SheetEntry, table: BoardTable | null) {
      const { tableId, tableName } = entry;
      names.set(tableId, fullTableName(state().board, { id: tableId, name: tableName }));
      change({ ...NO_SHEET, entry, table, ...shownDraft(desk.draftOf(tableId)) });
      showWhoIsServed();
    },
    leaveSheet: () => change(NO_SHEET),
  };
  return desk;
}

export type TableDesk = ReturnType<typeof createTableDesk>;
