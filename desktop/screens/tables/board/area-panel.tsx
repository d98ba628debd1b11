/*
 * Shows one area of the board as a card: its name, its table count, a button to focus on it, and
 * its tables as tiles or on a plan. The card's width follows from the number of tables, so that
 * small areas can share a row while a plan takes a full one.
 */
import { Badge } from '@screens/kit/badge';
import { Card } from '@screens/kit/card';
import { IconButton } from '@screens/kit/icon-button';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { AreaPlan } from './area-plan';
import { TableTile } from './table-tile';
import { type FloorFacts, tileFacts } from './tile-facts';

/**
 * Also written out as 148px in the grid class of AreaTables, and the gap likewise as gap-3; change
 * them together or the widths no longer match the tiles.
 */
const TILE_MIN_PX = 148;
const TILE_MAX_PX = 172;
const TILE_GAP_PX = 12;
// The panel's own padding and edges.
const AREA_PANEL_CHROME_PX = 34;

// So wide that its tables stand in one row.
export function areaPanelWidth(tableCount: number, tilePx: number): number {
  // Three tiles of 148 need 444 + 2 × 12 + 34 = 502px. An empty area counts as one tile, 182px,
  // which leaves room for its header.
  const count = Math.max(1, tableCount);
  return count * tilePx + (count - 1) * TILE_GAP_PX + AREA_PANEL_CHROME_PX;
}

type AreaPanelProps = {
  area: BoardArea;
  facts: FloorFacts;
  // Only this area is on show.
  isAlone: boolean;
  /**
   * Called with the same id for focusing and for going back, so the parent has to tell the two
   * apart.
   */
  onToggleFocus: (areaId: string) => void;
};

export function AreaPanel({ area, facts, isAlone, onToggleFocus }: AreaPanelProps) {
  const { t } = useTranslation();
  const { id, name, tables, boardView } = area;
  // A plan starts from the whole row without an upper limit. Tiles start from the width at 148px
  // and may grow to that at 172px: 502 to 574px for three tables.
  const isPlan = boardView === 'PLAN';
  return (
    <Card
      aria-label={name}
      className="min-w-0 grow gap-2.5 p-4 pt-2"
      style={
        isPlan
          ? { flexBasis: '100%' }
          : {
              flexBasis: areaPanelWidth(tables.length, TILE_MIN_PX),
              maxWidth: areaPanelWidth(tables.length, TILE_MAX_PX),
            }
      }
    >
      <header className="flex items-center gap-2">
        <h2 className="truncate text-lg font-semibold">{name}</h2>
        <Badge>{tables.length}</Badge>
        <IconButton
          label={isAlone ? t('tables.showAllAreas') : t('tables.focusArea', { area: name })}
          aria-expanded={!isAlone}
          className="-mr-2 ml-auto"
          onClick={() => onToggleFocus(id)}
        >
          {isAlone ? <ChevronLeft /> : <ChevronRight />}
        </IconButton>
      </header>
      <AreaTables area={area} facts={facts} />
    </Card>
  );
}

function AreaTables({ area, facts }: Pick<AreaPanelProps, 'area' | 'facts'>) {
  const { t } = useTranslation();
  // Comes before the view check, so an area without tables shows this text even when it is set to
  // PLAN.
  if (area.tables.length === 0) return <p className="text-sm text-dim">{t('tables.noTables')}</p>;
  if (area.boardView === 'PLAN') return <AreaPlan area={area} facts={facts} />;
  return (
    <div className="grid grid-cols-[repeat(auto-fill,minmax(148px,1fr))] gap-3">
      {area.tables.map((table) => (
        <TableTile key={table.id} {...tileFacts(table, area.name, facts)} />
      ))}
    </div>
  );
}
