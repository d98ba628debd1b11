import type { PlanPoint } from '@core/tables/plan-geometry';
import type { TableShape } from '@shared/records/tables/table-areas';
import type { RefObject } from 'react';

export type PlanTile = {
  id: string;
  name: string;
  shape: TableShape;
  planX: number;
  planY: number;
  state: 'free' | 'open' | 'draft' | 'closed';
  // A short text under the name.
  line: string | null;
};

// The tables board shows the plan, the administration arranges it.
export type TablePlanProps = {
  tables: readonly PlanTile[];
  // A data address; null: no picture.
  image: string | null;
  ariaLabel: string;
  editable?: boolean;
  selectedId?: string | null;
  onMove?: (tableId: string, point: PlanPoint) => void;
  onTap?: (tableId: string) => void;
  // What the screen needs of the window's height beside the plan, in px.
  reservedPx?: number;
  // For whoever measures the plan.
  boxRef?: RefObject<HTMLDivElement | null>;
};
