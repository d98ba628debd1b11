import { elapsedMinutes } from '@core/board/waiting-time';
import { type TableLabels, tableReservation } from '@core/reservations/table-labels';
import type { TableBadge } from '@screens/alerts/table-requests';
import type { BoardTable } from '@shared/records/tables/tables-board';
import { draftTotalKurus, type TableDrafts } from '../service/table-drafts';
import type { TableTileProps } from './table-tile';

// What the tiles of all areas are made of.
export type FloorFacts = {
  now: number;
  drafts: TableDrafts;
  labels: TableLabels;
  // By table id, what its guests ask for, in words.
  badges: ReadonlyMap<string, string>;
  onSelect: TableTileProps['onSelect'];
};

export function tileFacts(
  { id, name, active, openOrder }: BoardTable,
  areaName: string,
  { now, drafts, labels, badges, onSelect }: FloorFacts,
): TableTileProps {
  const draft = drafts.get(id);
  const reservation = tableReservation(labels, id, openOrder !== null);
  return {
    tableId: id,
    name,
    areaName,
    active,
    totalKurus: openOrder?.grandTotalKurus ?? null,
    elapsedMin: openOrder && elapsedMinutes(openOrder.openedAt, now),
    draftKurus: draftTotalKurus(draft),
    draftElapsedMin: draft ? elapsedMinutes(draft.startedAt, now) : null,
    reservationTime: reservation?.time ?? null,
    reservationParty: reservation?.partySize ?? null,
    qrBadge: badges.get(id) ?? null,
    kitchenReady: Boolean(openOrder?.kitchenReadyAt),
    onSelect,
  };
}

// An order counts more than a bill, and that more than a call.
export function badgeTextKey({ order, bill }: TableBadge) {
  if (order > 0) return 'tableQr.badge.order';
  return bill ? 'tableQr.badge.bill' : 'tableQr.badge.waiter';
}
