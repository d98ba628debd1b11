import type { TableShape } from '@shared/records/tables/table-areas';
import type { RefObject } from 'react';

// A place on a floor plan, from 0 to 1 of its width and height.
export type PlanPoint = { x: number; y: number };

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
  // For whoever measures the plan.
  boxRef?: RefObject<HTMLDivElement | null>;
};
