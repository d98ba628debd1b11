import { type PlanPoint, tilePercent } from '@core/tables/plan-geometry';
import { classes } from '@screens/kit/classes';
import { useTileDrag } from '@screens/kit/drag/use-tile-drag';
import { useRef, useState } from 'react';
import type { PlanTile, TablePlanProps } from './plan-tile';

// A plan without a picture, or before its picture has come.
const USUAL_ASPECT = 16 / 9;
// Beside the plan of the tables board: the top bar, "Self Servis" and the area's name.
const BOARD_RESERVE_PX = 300;
// "SALON-11" and "SALON-12" must not both end in dots, nor "Havuz Başı 11" and "Havuz Başı 12".
const SHORT_NAME_MAX = 7;

// The floor as it is, with each table in its place.
export function TablePlan({
  tables,
  image,
  ariaLabel,
  editable = false,
  selectedId = null,
  onMove,
  onTap,
  reservedPx = BOARD_RESERVE_PX,
  boxRef,
}: TablePlanProps) {
  const [measured, setMeasured] = useState<{ image: string; aspect: number } | null>(null);
  const ownBox = useRef<HTMLDivElement>(null);
  const box = boxRef ?? ownBox;
  const { press, draggedId } = useTileDrag({
    box,
    onMove: (id, point) => onMove?.(id, point),
    onTap: (id) => onTap?.(id),
  });
  const aspect = measured && measured.image === image ? measured.aspect : USUAL_ASPECT;
  // While a save runs, an edited plan stands still.
  const isEdited = onMove !== undefined;

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't keep an aspect ratio.
    <div
      ref={box}
      role="group"
      aria-label={ariaLabel}
      style={{ aspectRatio: aspect, maxWidth: `calc((100dvh - ${reservedPx}px) * ${aspect})` }}
      className={classes(
        'relative isolate mx-auto w-full shrink-0 overflow-clip rounded-control border bg-bg',
        !image &&
          'bg-[linear-gradient(var(--wash)_1px,transparent_1px),linear-gradient(90deg,var(--wash)_1px,transparent_1px)] bg-size-[40px_40px]',
      )}
    >
      {image && (
        <img
          src={image}
          alt=""
          draggable={false}
          // Faded, so that the tables stand out and a white picture doesn't glare at night.
          className="absolute inset-0 -z-1 size-full opacity-25"
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
            if (naturalWidth > 0 && naturalHeight > 0)
              setMeasured({ image, aspect: naturalWidth / naturalHeight });
          }}
        />
      )}
      {tables.map((table) => (
        <button
          key={table.id}
          type="button"
          data-table={table.id}
          aria-label={table.line ? `${table.name} · ${table.line}` : table.name}
          aria-pressed={isEdited ? table.id === selectedId : undefined}
          disabled={!isEdited && table.state === 'closed'}
          style={insideEdges({ x: table.planX, y: table.planY })}
          className={classes(
            planTileClass(table, table.id === selectedId),
            isEdited && 'touch-none cursor-grab',
            table.id === draggedId && 'z-1 cursor-grabbing shadow-float',
          )}
          // Where tables are moved, a press either drags or picks.
          onPointerDown={editable ? (event) => press(event, table.id) : undefined}
          onClick={({ detail: pointerClicks }) => {
            if (!isEdited || pointerClicks === 0) onTap?.(table.id);
          }}
        >
          <span
            className={classes(
              'max-w-18 font-semibold',
              table.name.length > SHORT_NAME_MAX
                ? 'line-clamp-3 text-center text-2xs leading-3.5'
                : 'truncate text-sm',
            )}
          >
            {table.name}
          </span>
          <span className="max-w-18 truncate text-xs">{table.line}</span>
        </button>
      ))}
    </div>
  );
}

// On a small window a tile near the edge would be cut off: half of its 84 px stay on either side.
function insideEdges(place: PlanPoint) {
  const { left, top } = tilePercent(place);
  const kept = (middle: string) => `clamp(42px, ${middle}, calc(100% - 42px))`;
  return { left: kept(left), top: kept(top) };
}

const STATES = {
  free: 'border text-dim',
  open: 'border-2 border-ink',
  draft: 'border-2 border-dashed border-border-strong text-dim',
  closed: 'border border-dashed text-dim opacity-45',
};

// Under the tiles may lie any picture, so each has a ground of its own.
const planTileClass = ({ shape, state }: PlanTile, isSelected: boolean) =>
  classes(
    'absolute flex size-21 -translate-1/2 flex-col items-center justify-center bg-panel shadow-card transition active:scale-98',
    shape === 'ROUND' ? 'rounded-full' : 'rounded-card',
    STATES[state],
    isSelected && 'outline-3 outline-offset-2 outline-accent',
  );
