import { bySortOrder } from '@core/menu/sort-order';
import { tablesOn } from '@core/tables/board-tables';
import {
  mergeSheet,
  type Rows,
  rowNameError,
  type SheetRow,
  settleSheet,
  sheetChanges,
  sheetFromBoard,
  withoutLostAreas,
} from '@core/tables/floor-sheet';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { type BoardView, diningTableInputSchema } from '@shared/records/tables/table-areas';
import {
  diningTableDtoSchema,
  type TablesBoard,
  tablesBoardSchema,
} from '@shared/records/tables/tables-board';
import { createStore } from 'zustand';

type FloorState = {
  // Null: not read yet, or never readable.
  board: TablesBoard | null;
  isRead: boolean;
  rows: Rows;
  // By area id, what is drawn under its plan from now on; null takes the picture away.
  planImages: ReadonlyMap<string, string | null>;
  boardViews: ReadonlyMap<string, BoardView>;
};

type Sent = Map<string, { row: SheetRow; id: string | null }>;
// `count`: how many changes there were.
type SaveResult = { ok: true; count: number } | { ok: false; errorKey: string };

export type FloorDraft = ReturnType<typeof createFloorDraft>;

const path = (kind: 'tables' | 'areas', id: string) => `/tables/${kind}/${encodeURIComponent(id)}`;

// The restaurant's floor with all that was changed here and not saved yet.
export function createFloorDraft() {
  const store = createStore<FloorState>(() => ({
    board: null,
    isRead: false,
    rows: [],
    planImages: new Map(),
    boardViews: new Map(),
  }));
  // Something was sent, and the board that would tell what became of it could not be read.
  let isUnsure = false;

  // Puts the newest board under the draft; null when it could not be read.
  async function read(merge: typeof mergeSheet) {
    const board = await readCloudOrNull('/tables/board', tablesBoardSchema);
    store.setState(({ board: before, rows, planImages, boardViews }) => {
      if (!board) return { isRead: true };
      const fresh = sheetFromBoard(board.areas);
      const areaIds = new Set(board.areas.map(({ id }) => id));
      const views = new Map(board.areas.map(({ id, boardView }) => [id, boardView]));
      return {
        isRead: true,
        board,
        rows: withoutLostAreas(fresh, merge(fresh, sheetFromBoard(before?.areas ?? []), rows), areaIds),
        planImages: new Map([...planImages].filter(([id]) => areaIds.has(id))),
        boardViews: new Map(
          [...boardViews].filter(([id, view]) => areaIds.has(id) && views.get(id) !== view),
        ),
      };
    });
    return board;
  }

  const refresh = () => read(mergeSheet);

  async function settle(sent: Sent): Promise<boolean> {
    const board = await read((fresh, before, draft) => settleSheet(fresh, before, draft, sent));
    isUnsure = board === null;
    return board !== null;
  }

  function changes() {
    const { board, rows, planImages, boardViews } = store.getState();
    const { patches, creates } = sheetChanges(tablesOn(board), rows);
    return { patches, creates, count: patches.length + creates.length + planImages.size + boardViews.size };
  }

  // One request after the other; the first refusal ends it.
  async function sendAll(sent: Sent): Promise<ApiResult | null> {
    const { board, planImages, boardViews } = store.getState();
    const { patches, creates } = changes();
    for (const { row, input } of patches) {
      const answer = await apiRequest('PATCH', path('tables', row.id ?? ''), input);
      if (!answer.ok) return answer;
      sent.set(row.key, { row, id: row.id });
    }
    for (const { row, input } of creates) {
      const answer = await apiRequest('POST', '/tables/tables', diningTableInputSchema.parse(input));
      if (!answer.ok) return answer;
      const id = diningTableDtoSchema.safeParse(answer.body).data?.id;
      if (id) sent.set(row.key, { row, id });
    }
    for (const [areaId, image] of planImages) {
      const answer = await apiRequest('PUT', `${path('areas', areaId)}/plan`, { image });
      if (!answer.ok) return answer;
      forget('planImages', areaId, image);
    }
    for (const [areaId, boardView] of boardViews) {
      const area = board?.areas.find(({ id }) => id === areaId);
      if (!area) continue;
      const { name, sortOrder } = area;
      const answer = await apiRequest('PATCH', path('areas', areaId), { name, sortOrder, boardView });
      if (!answer.ok) return answer;
    }
    return null;
  }

  // What was chosen anew since is still to be saved.
  function forget(kind: 'planImages', areaId: string, sentValue: string | null) {
    store.setState(({ [kind]: drafts }) => {
      if (drafts.get(areaId) !== sentValue) return {};
      const left = new Map(drafts);
      left.delete(areaId);
      return { [kind]: left };
    });
  }

  return {
    store,
    refresh,
    changeCount: () => changes().count,

    change: (next: (rows: Rows) => Rows) => store.setState(({ rows }) => ({ rows: next(rows) })),

    drawPlan: (areaId: string, image: string | null) =>
      store.setState(({ planImages }) => ({ planImages: new Map(planImages).set(areaId, image) })),

    // The view that is stored is no change.
    chooseView: (areaId: string, view: BoardView) =>
      store.setState(({ board, boardViews }) => {
        const next = new Map(boardViews);
        next.delete(areaId);
        const stored = board?.areas.find(({ id }) => id === areaId)?.boardView;
        return { boardViews: stored === view ? next : next.set(areaId, view) };
      }),

    async save(): Promise<SaveResult> {
      if (changes().count === 0) return { ok: true, count: 0 };
      if (store.getState().rows.some(({ name }) => rowNameError(name))) {
        return { ok: false, errorKey: 'tablesAdmin.sheet.nameInvalid' };
      }
      // Else a table that has arrived would be made once more, and what another till has changed be taken back.
      const isCurrent = isUnsure ? await settle(new Map()) : (await refresh()) !== null;
      if (!isCurrent) return { ok: false, errorKey: 'common.networkError' };
      const { count } = changes();
      const sent: Sent = new Map();
      isUnsure = true;
      const refusal = await sendAll(sent);
      await settle(sent);
      if (refusal && !refusal.ok) return { ok: false, errorKey: refusal.errorKey };
      return { ok: true, count };
    },

    // Gone is gone, though the answer was lost or another till was faster.
    async remove(kind: 'tables' | 'areas', id: string) {
      const answer = await apiRequest('DELETE', path(kind, id));
      const now = await refresh();
      const isGone = now !== null && ![...now.areas, ...tablesOn(now)].some((row) => row.id === id);
      return isGone ? { ok: true as const } : answer;
    },
  };
}

export const sortedAreas = (board: TablesBoard | null) => board?.areas.toSorted(bySortOrder) ?? [];
