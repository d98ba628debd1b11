import { tablesOn } from '@core/tables/board-tables';
import { rowsOfArea } from '@core/tables/floor-sheet';
import { apiRequest } from '@screens/base/api';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { BarSaveButton } from '@screens/kit/bar-save-button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import { Segmented } from '@screens/kit/segmented';
import { Tabs, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import { BOARD_VIEWS } from '@shared/records/tables/table-areas';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { Pencil, Plus, QrCode, Trash2 } from 'lucide-react';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { AreaForm } from './area-form';
import { createFloorDraft, sortedAreas } from './floor-draft';
import { PlanEditor } from './plan-editor/plan-editor';
import { QrCodesSheet } from './qr/qr-codes-sheet';
import { TablesSheet } from './tables-sheet';

const NEW_AREA = 'new';

type OpenDialog =
  | { kind: 'area'; area: BoardArea | null }
  | { kind: 'deleteArea'; area: BoardArea }
  | { kind: 'deleteTable'; id: string; name: string }
  | { kind: 'qrCodes' };

// Where the owner lays out areas and tables.
export default function TablesAdmin() {
  const { t } = useTranslation();
  const { toast, showToast, showError, send, isBusy } = usePress();
  const [floor] = useState(createFloorDraft);
  const { board, isRead, rows, planImages, boardViews } = useStore(floor.store);
  const [areaId, setAreaId] = useState<string | null>(null);
  const [newName, setNewName] = useState('');
  const [dialog, setDialog] = useState<OpenDialog | null>(null);
  const isSending = isBusy('floor');

  useEffect(() => void floor.refresh(), [floor]);

  const areas = useMemo(() => sortedAreas(board), [board]);
  const bills = useMemo(() => new Map(tablesOn(board).map(({ id, openOrder }) => [id, openOrder])), [board]);
  const area = areas.find(({ id }) => id === areaId) ?? areas[0] ?? null;
  const view = area ? (boardViews.get(area.id) ?? area.boardView) : 'GRID';
  const changeCount = floor.changeCount();

  async function save() {
    const { count = 0 } = (await send('floor', floor.save)) ?? {};
    if (count > 0) showToast(t('tablesAdmin.sheet.saved', { count }));
    return count > 0;
  }

  // Gone is gone, though the answer was lost or another till was faster.
  async function remove(kind: 'areas' | 'tables', id: string) {
    await send('floor', async () => {
      const answer = await apiRequest('DELETE', `/tables/${kind}/${encodeURIComponent(id)}`);
      const now = await floor.refresh();
      const isGone = now !== null && ![...now.areas, ...tablesOn(now)].some((row) => row.id === id);
      return isGone ? { ok: true as const } : answer;
    });
    // By now staff may have opened another dialog.
    setDialog((current) => (current === dialog ? null : current));
  }

  if (!board) {
    return (
      <main className="grid flex-1 place-items-center text-dim">
        {isRead ? t('tablesAdmin.unavailable') : t('common.loading')}
      </main>
    );
  }
  return (
    <main className="flex min-h-0 flex-1 flex-col gap-2 overflow-y-auto p-2 xl:gap-3 xl:p-4">
      <TopBarPortal slot="actions">
        <IconButton label={t('tableQr.codes.title')} withWord onClick={() => setDialog({ kind: 'qrCodes' })}>
          <QrCode />
        </IconButton>
        <BarRefreshButton onRefresh={floor.refresh} />
        <BarSaveButton disabled={isSending || changeCount === 0} onSave={save} />
      </TopBarPortal>

      <div className="flex items-center gap-2 xl:gap-4">
        <div className="flex min-w-0 items-center gap-1">
          <Tabs
            value={area?.id ?? ''}
            // The arrow keys pass by "Yeni Alan" without opening it.
            activationMode="manual"
            onValueChange={(id) =>
              id === NEW_AREA ? setDialog({ kind: 'area', area: null }) : setAreaId(id)
            }
            className="min-w-0"
          >
            <TabsList
              aria-label={t('tablesAdmin.areas.title')}
              className="min-w-0 overflow-x-auto [scrollbar-width:none]"
            >
              {areas.map(({ id, name }) => (
                // What they show lies outside the tabs.
                <TabsTrigger key={id} value={id} aria-controls={undefined}>
                  {name} <span className="font-normal opacity-75">{rowsOfArea(rows, id).length}</span>
                </TabsTrigger>
              ))}
              <TabsTrigger
                value={NEW_AREA}
                aria-controls={undefined}
                aria-label={t('tablesAdmin.areas.new')}
                title={t('tablesAdmin.areas.new')}
              >
                <Plus className="size-4.5" />
              </TabsTrigger>
            </TabsList>
          </Tabs>
          {area && (
            <>
              <IconButton
                label={t('tablesAdmin.areas.edit')}
                onClick={() => setDialog({ kind: 'area', area })}
              >
                <Pencil />
              </IconButton>
              <IconButton
                label={t('tablesAdmin.areas.delete')}
                className="[&_.lucide]:text-err"
                onClick={() => setDialog({ kind: 'deleteArea', area })}
              >
                <Trash2 />
              </IconButton>
            </>
          )}
        </div>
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

      {!area && <p className="py-8 text-center text-dim">{t('tablesAdmin.areas.empty')}</p>}
      {area && view === 'PLAN' && (
        <PlanEditor
          key={area.id}
          area={area}
          rows={rows}
          bills={bills}
          drawnImage={planImages.get(area.id)}
          isBusy={isSending}
          onChange={floor.change}
          onDraw={(image) => floor.drawPlan(area.id, image)}
          onError={showError}
        />
      )}
      {area && view === 'GRID' && (
        <TablesSheet
          key={area.id}
          area={area}
          areas={areas}
          rows={rows}
          bills={bills}
          newName={newName}
          onNewName={setNewName}
          isBusy={isSending}
          onChange={floor.change}
          onDelete={(id, name) => setDialog({ kind: 'deleteTable', id, name })}
        />
      )}

      {dialog?.kind === 'area' && (
        <AreaForm
          area={dialog.area}
          onClose={() => setDialog(null)}
          onSaved={floor.refresh}
          // The next tables go into it.
          onNew={setAreaId}
        />
      )}
      {dialog?.kind === 'deleteArea' && (
        <ConfirmModal
          title={t('common.confirm')}
          message={t('tablesAdmin.areas.deleteConfirm', { name: dialog.area.name })}
          confirmLabel={t('common.confirm')}
          danger
          pending={isSending}
          onClose={() => setDialog(null)}
          onConfirm={() => remove('areas', dialog.area.id)}
        />
      )}
      {dialog?.kind === 'deleteTable' && (
        <ConfirmModal
          title={t('common.confirm')}
          message={t('tablesAdmin.tables.deleteConfirm', { name: dialog.name })}
          confirmLabel={t('common.confirm')}
          danger
          pending={isSending}
          onClose={() => setDialog(null)}
          onConfirm={() => remove('tables', dialog.id)}
        />
      )}
      {dialog?.kind === 'qrCodes' && (
        <QrCodesSheet showToast={showToast} showError={showError} onClose={() => setDialog(null)} />
      )}
      <Toast toast={toast} />
    </main>
  );
}
