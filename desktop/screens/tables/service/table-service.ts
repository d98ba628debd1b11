import type { CartAction } from '@core/cart/cart';
import type { CartLine, CartLineDraft } from '@core/cart/cart-line';
import type { PricedMenu } from '@core/menu/priced-menu';
import type { SplitSelection } from '@core/orders/split-bill';
import type { TenderDraft } from '@core/orders/tenders';
import type { AreaFocus } from '@core/tables/area-focus';
import type { LineBefore } from '@core/tables/round-lines';
import type { OrderDto } from '@shared/domain/orders/order';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import type { FiscalSaleDto } from '@shared/records/fiscal/fiscal-register';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import type { TableLineAdjustInput } from '@shared/records/tables/table-bills';
import type { BoardTable, TablesBoard } from '@shared/records/tables/tables-board';
import type { StoreApi } from 'zustand';

// What staff write down for a table before it is sent. It waits on this computer while they are elsewhere.
export type TableDraft = {
  lines: readonly CartLine[];
  note: string;
  // The instant at which its first line was kept; of a note alone, when that was.
  startedAt: string;
  // The bill that was open at the table when it was last read.
  billId: string | null;
  // Those of its lines that were sent and not answered yet.
  sent: SentRound | null;
};

export type SentRound = {
  // An opening chooses the id of its bill.
  orderId: string;
  lines: readonly CartLine[];
  // The order's note that went with them.
  note: string;
  // The lines that the bill had before. Null: there was no bill, these open the table.
  linesBefore: readonly LineBefore[] | null;
  // The cloud was asked and didn't have them: staff may change them, and send them again.
  isMissing: boolean;
};

type OnTable = { tableId: string; tableName: string; areaName: string };

// What the sheet is open for: the first round of a free table, or the next one of a bill.
export type SheetEntry = ({ kind: 'open' } & OnTable) | ({ kind: 'round'; orderId: string } & OnTable);

// One at a time, each with what staff have chosen in it so far. All of them close when the bill is gone.
export type SheetDialog =
  | { kind: 'price'; mode: 'discount' | 'surcharge'; amountKurus: number }
  | { kind: 'move' }
  | { kind: 'merge'; targetId: string | null }
  | { kind: 'split'; step: 'lines' | 'target'; selection: SplitSelection }
  | { kind: 'void'; reason: string }
  | {
      kind: 'close';
      parts: readonly TenderDraft[];
      discountKurus: number;
      // The cash that was handed over.
      tenderedKurus: number;
      // Cover and service are not asked for.
      waivesCharges: boolean;
      // How the bill stands at the fiscal register. Null: it wasn't sent there.
      sale: FiscalSaleDto | null;
    };

export type Closing = Extract<SheetDialog, { kind: 'close' }>;

// What staff say yes to before a bill is closed: guests are paying it at the register, or nobody knows.
export type ClosingQuestion = 'LOCKED' | 'unknown';

export type TableServiceState = {
  // Null: not read yet. `boardErrorKey` says why the newest read failed; the last board stays.
  board: TablesBoard | null;
  boardErrorKey: string | null;
  focus: AreaFocus;
  drafts: ReadonlyMap<string, TableDraft>;

  menu: PricedMenu | null;
  isMenuRead: boolean;

  // Null: the board is on show.
  entry: SheetEntry | null;
  cart: readonly CartLine[];
  // Lines on their way to the cloud, or maybe there already: they can't be changed any more, new ones can be added.
  sending: ReadonlySet<string>;
  orderNote: string;
  guests: number;
  // The bill of a round entry. Its table as the board shows it; null: somebody else has closed the bill, or moved it.
  table: BoardTable | null;
  // Null: not read yet. `billErrorKey` says why the newest read failed; it is tried again with each board.
  bill: OrderDto | null;
  billErrorKey: string | null;
  // The sent lines show their buttons.
  isEditing: boolean;
  dialog: SheetDialog | null;

  // A bill operation is under way at this table.
  isPending: boolean;
  // The same, or the change of a sent line: the buttons of sent lines wait for both.
  isAdjusting: boolean;
};

// What has been done, by its text of the tables screen. Only the last two name a bill.
export type TableNews =
  | 'opened'
  | 'roundAdded'
  | 'priceApplied'
  | 'moved'
  | 'merged'
  | 'splitDone'
  | 'released'
  | 'closed'
  | 'voided'
  | 'paperWaits';

// What the screen knows, as it is at the moment of a press.
export type TablesHouse = {
  isOwner: boolean;
  settings: RestaurantSettingsDto | null;
  // What guests wait for, and the way to read it again.
  requests: readonly TableRequestDto[];
  reloadRequests: () => Promise<unknown>;
  // `table` names the one that it is about, where staff have gone on elsewhere.
  tell: (news: TableNews, billNumber: number, table: string | null) => void;
  tellError: (errorKey: string, table: string | null) => void;
};

// Everything that the tables screen does. It draws nothing: board, sheet and dialogs show its state and call it.
export type TableService = {
  store: StoreApi<TableServiceState>;
  // Keeps reading until the answered function is called. What is on its way to the cloud then still gets there, and its
  // papers are printed.
  open(house: () => TablesHouse): () => void;

  // Board
  loadBoard(): Promise<TablesBoard | null>;
  // Keeps one identity and sees the latest state, so that tiles needn't be drawn again.
  selectTable(tableId: string, areaName: string): void;
  toggleFocus(areaId: string): void;

  // Sheet
  leaveSheet(): void;
  add(draft: CartLineDraft): void;
  changeCart(action: CartAction): void;
  // Both tell the cloud what was taken off.
  decrementLine(line: CartLine): void;
  removeLine(line: CartLine): void;
  changeNote(note: string): void;
  changeGuests(guests: number): void;
  toggleEditing(): void;

  // Sends the cart as the table's opening or as its next round. Answers the bill as it is then, null when nothing was sent.
  confirmEntry(): Promise<OrderDto | null>;
  adjustLine(itemId: string, change: TableLineAdjustInput): Promise<void>;
  markServed(): Promise<void>;
  // The bill on show as the cloud has it now, for whoever hands it to the guests; null when it could not be read.
  loadBill(): Promise<OrderDto | null>;
  releaseTable(): Promise<void>;

  // Dialogs. Each is opened by its `begin…`, changed by `changeDialog` and does its work by the last one.
  beginPrice(): void;
  beginMove(): void;
  beginMerge(): void;
  beginSplit(): void;
  beginVoid(): void;
  // Sends the cart first.
  beginClose(): Promise<void>;
  changeDialog<Kind extends SheetDialog['kind']>(
    kind: Kind,
    changes: Partial<Omit<Extract<SheetDialog, { kind: Kind }>, 'kind'>>,
  ): void;
  closeDialog(): void;
  applyPrice(): Promise<void>;
  moveTo(tableId: string): Promise<void>;
  merge(): Promise<void>;
  splitTo(tableId: string): Promise<void>;
  confirmVoid(): Promise<void>;
  // Takes over what the loyalty card has made of the bill that is being closed.
  takeReward(bill: OrderDto): void;
  // Closes the bill when it still costs what staff have read, `readKurus`, and is paid as the dialog shows. Answers the question
  // that they have to say yes to first.
  confirmClose(answered?: ClosingQuestion | null, readKurus?: number): Promise<ClosingQuestion | null>;

  // The bill that is being closed, at the fiscal register.
  register: {
    // Keeps reading how it stands there until the answered function is called. Null: whether there is a register isn't known yet.
    follow(hasRegister: boolean | null): () => void;
    // Both answer why it wasn't done.
    send(discountKurus: number): Promise<string | null>;
    withdraw(): Promise<string | null>;
  };
};
