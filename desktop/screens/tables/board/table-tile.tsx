/*
 * Draws one table of the board as a button. Whether it has an open bill or unsent lines is worked
 * out first, and the ground, the edge, the round mark and the two lines at the bottom follow from
 * that. For those lines a bill goes before a draft, and a draft before a reservation. The tile
 * keeps no state of its own: it shows what tileFacts has put together and reports a click with its
 * table and area.
 */
import type { Translate } from '@core/translate';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

// Null: there is none. Plain values only, so that a tile is drawn again only when one of them has changed.
export type TableTileProps = {
  tableId: string;
  name: string;
  areaName: string;
  // False: out of service.
  active: boolean;
  // The open bill, and the lines that wait to be sent.
  totalKurus: number | null;
  /**
   * tileFacts takes this and the total from the same open order, so both are null when there is
   * none.
   */
  elapsedMin: number | null;
  draftKurus: number | null;
  draftElapsedMin: number | null;
  reservationTime: string | null;
  /**
   * May be null beside a time; the reservation's line then counts 0 guests.
   */
  reservationParty: number | null;
  // What its guests ask for.
  qrBadge: string | null;
  // Their food waits in the kitchen.
  kitchenReady: boolean;
  /**
   * Must stay the same function from one render of the board to the next: memo compares it like
   * the other props, and a new one would draw each tile again. It is given the table and the area,
   * so one function serves all tiles.
   */
  onSelect: (tableId: string, areaName: string) => void;
};

export const TableTile = memo(function TableTile(tile: TableTileProps) {
  const { t } = useTranslation();
  const { tableId, name, areaName, active, totalKurus, draftKurus, reservationTime, qrBadge, onSelect } =
    tile;
  // Compared with null, not tested for truth: a bill of 0 kuruş is still open.
  const isOpen = totalKurus !== null;
  const hasDraft = draftKurus !== null;

  // An open bill keeps a table out of service clickable, so that the bill can be ended. Unsent
  // lines alone don't: such a tile is disabled, and neither they nor a reservation are shown on
  // it.
  if (!active && !isOpen) {
    return (
      <button type="button" disabled className={`${TILE} border opacity-45`}>
        <TileHead name={name} isQuiet mark="border-dashed border-border-strong" />
        <span className="mt-auto text-sm text-dim">{t('tables.closedTile')}</span>
      </button>
    );
  }

  // Food that is ready counts only together with a bill; it brings the chip, the edge and the
  // shorter name.
  const isReady = isOpen && tile.kitchenReady;
  return (
    <button
      type="button"
      data-table={tableId}
      title={reservationTime === null ? undefined : reservationLine(tile, t)}
      onClick={() => onSelect(tableId, areaName)}
      className={classes(
        TILE,
        isOpen ? 'bg-wash-strong' : 'hover:bg-wash',
        edgeOf(qrBadge !== null, isReady, !isOpen && hasDraft),
      )}
    >
      {qrBadge !== null && (
        <span className="absolute -top-2.75 left-2 rounded-full bg-warn-fill px-2 text-xs font-semibold text-on-warn">
          {qrBadge}
        </span>
      )}
      <TileHead
        name={name}
        isQuiet={!isOpen && !hasDraft}
        isShort={isReady}
        mark={markOf(isOpen, hasDraft)}
      />
      {isReady && (
        <Chip tone="ok" className="mt-0.5 h-5 px-2">
          {t('kitchen.readyChip')}
        </Chip>
      )}
      <span className="mt-auto text-xs whitespace-nowrap text-dim">{ageLine(tile, t)}</span>
      <AmountLine {...tile} />
    </button>
  );
});

/**
 * The height is fixed however many lines a tile has, and mt-auto in the lines below pushes the
 * last ones to the bottom. The badge is placed against this element, which therefore has to stay
 * relative.
 */
const TILE =
  'relative flex h-26 min-w-0 flex-col items-start rounded-card px-2.5 pt-2.5 pb-1.5 text-left transition enabled:active:scale-98';

/**
 * A tile has one edge, so the first match wins: with a badge and ready food it is that of the
 * badge, and the food is told by the chip alone. The caller passes a draft only where no bill is
 * open.
 */
function edgeOf(isCalling: boolean, isReady: boolean, isDraft: boolean): string {
  if (isCalling) return 'border-2 border-warn-fill';
  if (isReady) return 'border-2 border-ok-fill';
  return isDraft ? 'border border-dashed border-border-strong' : 'border';
}

/**
 * A bill fills the mark, and unsent lines beside it add a ring around it. That ring is their only
 * sign on such a tile, since the edge and the amount leave them out.
 */
function markOf(isOpen: boolean, hasDraft: boolean): string {
  if (isOpen) return `border-ink bg-ink ${hasDraft ? 'outline-2 outline-offset-2 outline-ink' : ''}`;
  return hasDraft ? 'border-dashed border-ink bg-wash-strong' : 'border-border-strong';
}

/**
 * Up to 20 letters a name is large and may take two lines, as "Havuz Başı 11" with its 13 does; a
 * longer one turns small and may take three. isShort overrules both with one large line, because
 * the chip needs the room.
 */
type TileHeadProps = { name: string; isQuiet: boolean; isShort?: boolean; mark: string };

// As many letters as two lines of the usual size hold for sure.
const TWO_LINES = 20;

// "Havuz Başı 11" and "Havuz Başı 12" must not both end in dots.
const TileHead = ({ name, isQuiet, isShort, mark }: TileHeadProps) => (
  <span className="flex w-full gap-2">
    <span
      className={classes(
        'min-w-0 flex-1 font-semibold wrap-anywhere',
        name.length > TWO_LINES && !isShort
          ? 'line-clamp-3 text-xs leading-4'
          : `text-lg leading-5 ${isShort ? 'line-clamp-1' : 'line-clamp-2'}`,
        isQuiet && 'text-dim',
      )}
    >
      {name}
    </span>
    <span className={`mt-0.75 size-3.5 shrink-0 rounded-full border-2 ${mark}`} />
  </span>
);

/**
 * Used for the tooltip and for the last line of a table without bill or draft, so that both say
 * the same.
 */
const reservationLine = ({ reservationTime, reservationParty }: TableTileProps, t: Translate) =>
  t('tables.reservationLine', { time: reservationTime, count: reservationParty ?? 0 });

/**
 * A bill 42 minutes old with guests at 20:30 gives "42 dk · Rez. 20:30". Beside a draft the
 * reservation is left to the tooltip. For null the caller's span stays there empty and still
 * pushes the line after it down.
 */
function ageLine(tile: TableTileProps, t: Translate): string | null {
  const { elapsedMin, draftKurus, draftElapsedMin, reservationTime } = tile;
  if (elapsedMin !== null) {
    const age = t('tables.openedFor', { count: elapsedMin });
    return reservationTime === null
      ? age
      : `${age} · ${t('tables.reservationShort', { time: reservationTime })}`;
  }
  if (draftKurus === null || draftElapsedMin === null) return null;
  return t('tables.draftFor', { count: draftElapsedMin });
}

function AmountLine(tile: TableTileProps) {
  const { t } = useTranslation();
  const { totalKurus, draftKurus, reservationTime } = tile;
  // Never a sum: a bill of 128 000 with unsent lines of 31 000 shows ₺1.280,00. Only null falls
  // through to the draft, so a total of 0 is shown as such.
  const amountKurus = totalKurus ?? draftKurus;
  if (amountKurus !== null) {
    return (
      <span className={classes('text-lg font-semibold', totalKurus === null && 'text-dim')}>
        {formatMoney(amountKurus)}
      </span>
    );
  }
  // Reached with neither bill nor draft, so here the reservation has the amount's place to itself.
  if (reservationTime !== null) {
    return <span className="text-xs font-semibold whitespace-nowrap">{reservationLine(tile, t)}</span>;
  }
  return <span className="text-sm text-dim">{t('tables.emptyTile')}</span>;
}
