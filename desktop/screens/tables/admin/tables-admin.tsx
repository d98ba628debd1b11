/*
 * Lets staff edit areas and tables in a local draft and send the changes together. TablesAdmin
 * creates the draft and reads its store, picks the area and view on show, and holds the pending
 * removal; AreaTables passes edits back through floor.change. FloorActions puts saving, refreshing
 * and the QR sheet into the top bar. Saving and removing share the busy key 'floor', so while one
 * is under way the save button and the table controls tied to it are blocked.
 */
import { tablesOn } from '@core/tables/board-tables';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { BarSaveButton } from '@screens/kit/bar-save-button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Segmented } from '@screens/kit/segmented';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import { BOARD_VIEWS, type BoardView } from '@shared/records/tables/table-areas';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { QrCode } from 'lucide-react';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { AreaTabs } from './area-tabs';
import { createFloorDraft, type FloorDraft, sortedAreas } from './floor-draft';
import { PlanEditor } from './plan-editor/plan-editor';
import { QrCodesSheet } from './qr/qr-codes-sheet';
import { TablesSheet } from './tables-sheet';

/**
 * The message is built when the removal is asked for, so the dialog keeps the name shown at that
 * moment.
 */
type Removal = { kind: 'areas' | 'tables'; id: string; message: string };

// Where the owner lays out areas and tables.
export default function TablesAdmin() {
  const { t } = useTranslation();
  const presses = usePress();
  // createFloorDraft is passed uncalled, so React runs it for the initial state and later renders
  // keep the same draft. Its refresh, save and change are handed on as bare functions and so must
  // work without `this`.
  const [floor] = useState(createFloorDraft);
  const { board, isRead, rows, boardViews } = useStore(floor.store);
  // What was chosen by tab; null until then, which falls back to the first area below.
  const [areaId, setAreaId] = useState<string | null>(null);
  const [removal, setRemoval] = useState<Removal | null>(null);
  const isSending = presses.isBusy('floor');

  // `void` drops the promise, because React accepts nothing but a cleanup function or undefined
  // from an effect.
  useEffect(() => void floor.refresh(), [floor]);

  const areas = useMemo(() => sortedAreas(board), [board]);
  // Looked up by id in the current areas, so when the chosen area is gone the first one takes its
  // place; with no areas at all it is null.
  const area = areas.find(({ id }) => id === areaId) ?? areas[0] ?? null;
  // A view held in the draft wins over the one on the board. If the board says GRID and the draft
  // holds PLAN for this area, PLAN is shown.
  const view = area ? (boardViews.get(area.id) ?? area.boardView) : 'GRID';
  // Read anew on each render; the store subscription above is what brings a render when the
  // draft's state changes.
  const changeCount = floor.changeCount();

  async function remove(asked: Removal) {
    // Runs under the same key as saving, which also turns on the dialog's pending state through
    // isSending.
    await presses.send('floor', () => floor.remove(asked.kind, asked.id));
    // By now staff may have opened another dialog.
    setRemoval((current) => (current === asked ? null : current));
  }

  // isRead tells the two cases without a board apart: a read that has finished with nothing to
  // show, and one still to come.
  if (!board) {
    return (
      <main className="grid flex-1 place-items-center text-dim">
        {isRead ? t('tablesAdmin.unavailable') : t('common.loading')}
      </main>
    );
  }
  return (
    <ScrollingMain>
      <FloorActions floor={floor} presses={presses} hasChanges={changeCount > 0} />
      <div className="flex items-center gap-2 xl:gap-4">
        <AreaTabs
          areas={areas}
          area={area}
          rows={rows}
          onChoose={setAreaId}
          onSaved={floor.refresh}
          onDelete={({ id, name }) =>
            setRemoval({ kind: 'areas', id, message: t('tablesAdmin.areas.deleteConfirm', { name }) })
          }
        />
        <Segmented
          label={t('tablesAdmin.plan.viewLabel')}
          options={BOARD_VIEWS.map((value) => ({ value, label: t(`tablesAdmin.plan.boardViews.${value}`) }))}
          value={view}
          disabled={!area || isSending}
          onChange={(next) => area && floor.chooseView(area.id, next)}
        />
        {changeCount > 0 && (
          <span className="ml-auto truncate text-sm font-medium">
            {t('tablesAdmin.sheet.unsaved', { count: changeCount })}
          </span>
        )}
      </div>
      <AreaTables
        floor={floor}
        areas={areas}
        area={area}
        view={view}
        isBusy={isSending}
        onDelete={(id, name) =>
          setRemoval({ kind: 'tables', id, message: t('tablesAdmin.tables.deleteConfirm', { name }) })
        }
        onError={presses.showError}
      />
      {removal && (
        <ConfirmModal
          title={t('common.confirm')}
          message={removal.message}
          confirmLabel={t('common.confirm')}
          danger
          pending={isSending}
          onClose={() => setRemoval(null)}
          onConfirm={() => remove(removal)}
        />
      )}
      <Toast toast={presses.toast} />
    </ScrollingMain>
  );
}

type FloorActionsProps = { floor: FloorDraft; presses: ReturnType<typeof usePress>; hasChanges: boolean };

// In the top bar.
function FloorActions({ floor, presses, hasChanges }: FloorActionsProps) {
  const { t } = useTranslation();
  // The toast state belongs to TablesAdmin, so a message from the QR sheet stays visible after the
  // sheet is closed.
  const { send, isBusy, showToast, showError } = presses;
  const [showsCodes, setShowsCodes] = useState(false);

  async function save() {
    // A send without a result becomes an empty object and so a count of 0: no toast, and the
    // button is told false. A count of 3 gives the toast and true.
    const { count = 0 } = (await send('floor', floor.save)) ?? {};
    if (count > 0) showToast(t('tablesAdmin.sheet.saved', { count }));
    return count > 0;
  }

  return (
    <TopBarPortal slot="actions">
      <IconButton label={t('tableQr.codes.title')} withWord onClick={() => setShowsCodes(true)}>
        <QrCode />
      </IconButton>
      <BarRefreshButton onRefresh={floor.refresh} />
      <BarSaveButton disabled={isBusy('floor') || !hasChanges} onSave={save} />
      {showsCodes && (
        <QrCodesSheet showToast={showToast} showError={showError} onClose={() => setShowsCodes(false)} />
      )}
    </TopBarPortal>
  );
}

type AreaTablesProps = {
  floor: FloorDraft;
  areas: readonly BoardArea[];
  area: BoardArea | null;
  view: BoardView;
  isBusy: boolean;
  onDelete: (tableId: string, name: string) => void;
  onError: (errorKey: string) => void;
};

// The tables of the chosen area, on its plan or in a list.
function AreaTables({ floor, areas, area, view, isBusy, onDelete, onError }: AreaTablesProps) {
  const { t } = useTranslation();
  const { board, rows, planImages } = useStore(floor.store);
  // Kept here and not in TablesSheet, which is remounted for each area by its key; a half-typed
  // name thus survives a change of area or view.
  const [newName, setNewName] = useState('');
  // Covers the tables of the whole board, so changing the area needs no new map.
  const bills = useMemo(() => new Map(tablesOn(board).map(({ id, openOrder }) => [id, openOrder])), [board]);

  if (!area) return <p className="py-8 text-center text-dim">{t('tablesAdmin.areas.empty')}</p>;
  // The props that both the plan and the list take; edits from either go into the same draft.
  const shared = { area, rows, bills, isBusy, onChange: floor.change };
  // The key starts the editor or list afresh for another area, so its local state does not carry
  // over.
  return view === 'PLAN' ? (
    <PlanEditor
      key={area.id}
      {...shared}
      drawnImage={planImages.get(area.id)}
      onDraw={(image) => floor.drawPlan(area.id, image)}
      onError={onError}
    />
  ) : (
    <TablesSheet
      key={area.id}
      {...shared}
      areas={areas}
      newName={newName}
      onNewName={setNewName}
      onDelete={onDelete}
    />
  );
}
