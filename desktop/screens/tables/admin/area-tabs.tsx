/*
 * Shows a tab for each area with its number of tables, a last tab that opens the form for a new
 * area, and buttons for the chosen area. Which area is chosen is decided by the parent through
 * `area` and `onChoose`; the only state here is whether the form is open and for which area. The
 * form reports a new area's id through `onChoose` as well, so it becomes the chosen one.
 */
import { type Rows, rowsOfArea } from '@core/tables/floor-sheet';
import { IconButton } from '@screens/kit/icon-button';
import { Tabs, TabsList, TabsTrigger } from '@screens/kit/tabs';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { Pencil, Plus, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AreaForm } from './area-form';

/**
 * Shares the tab values with the area ids, so it must never equal one; `onValueChange` tells the
 * two apart by it.
 */
const NEW_AREA = 'new';

type AreaTabsProps = {
  areas: readonly BoardArea[];
  /**
   * Null when no area is chosen: no tab is marked then, and the edit and delete buttons are left
   * out.
   */
  area: BoardArea | null;
  /**
   * The numbers on the tabs are counted from these rows and not from the tables inside `areas`.
   */
  rows: Rows;
  onChoose: (id: string) => void;
  // Reads the board again.
  onSaved: () => Promise<unknown>;
  /**
   * Only reports the press; nothing is deleted or asked here.
   */
  onDelete: (area: BoardArea) => void;
};

// The restaurant's areas: one is chosen, and the chosen one can be changed or deleted.
export function AreaTabs({ areas, area, rows, onChoose, onSaved, onDelete }: AreaTabsProps) {
  const { t } = useTranslation();
  // Null for `area`: a new one.
  const [form, setForm] = useState<{ area: BoardArea | null } | null>(null);
  // Pressing the plus tab leaves `area` as it is, so the former area stays marked while the form
  // is open.
  return (
    <div className="flex min-w-0 items-center gap-1">
      <Tabs
        value={area?.id ?? ''}
        // The arrow keys pass by "Yeni Alan" without opening it.
        activationMode="manual"
        onValueChange={(id) => (id === NEW_AREA ? setForm({ area: null }) : onChoose(id))}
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
          <IconButton label={t('tablesAdmin.areas.edit')} onClick={() => setForm({ area })}>
            <Pencil />
          </IconButton>
          <IconButton
            label={t('tablesAdmin.areas.delete')}
            className="[&_.lucide]:text-err"
            onClick={() => onDelete(area)}
          >
            <Trash2 />
          </IconButton>
        </>
      )}
      {form && (
        // The next tables go into a new one.
        <AreaForm
          area={form.area}
          areas={areas}
          onClose={() => setForm(null)}
          onSaved={onSaved}
          onNew={onChoose}
        />
      )}
    </div>
  );
}
