import { type RefObject, useCallback, useEffect, useLayoutEffect, useState } from 'react';

// A tile and the gap below it.
const ROW_PX = 80;
const ROWS_BEYOND = 2;

type Sight = { columns: number; firstRow: number; rows: number };

// Of the last box. The next one begins with it: tiles for another sight would have to be laid out twice.
let lastSight: Sight = { columns: 4, firstRow: 0, rows: 12 };

const isSame = (one: Sight, other: Sight) =>
  one.columns === other.columns && one.firstRow === other.firstRow && one.rows === other.rows;

function lookAt(box: HTMLElement): Sight {
  const { gridTemplateColumns } = getComputedStyle(box.firstElementChild as Element);
  return {
    columns: gridTemplateColumns.split(' ').length,
    firstRow: Math.max(0, Math.floor(box.scrollTop / ROW_PX) - ROWS_BEYOND),
    rows: Math.ceil(box.clientHeight / ROW_PX) + 1 + 2 * ROWS_BEYOND,
  };
}

// A menu may have hundreds of products: only the tiles in sight exist. The box scrolls, and holds the grid.
export function useTilesInSight(box: RefObject<HTMLElement | null>, count: number) {
  const [sight, setSight] = useState<Sight>(() => ({ ...lastSight, firstRow: 0 }));
  const { columns, firstRow, rows } = sight;

  const look = useCallback(() => {
    if (!box.current) return;
    const seen = lookAt(box.current);
    lastSight = seen;
    setSight((known) => (isSame(known, seen) ? known : seen));
  }, [box]);

  useLayoutEffect(look, [look]);
  useEffect(() => {
    const observer = new ResizeObserver(look);
    if (box.current) observer.observe(box.current);
    return () => observer.disconnect();
  }, [box, look]);

  return {
    look,
    first: firstRow * columns,
    last: (firstRow + rows) * columns,
    // Keeps the place of the tiles that don't exist.
    style: { height: Math.ceil(count / columns) * ROW_PX, paddingTop: firstRow * ROW_PX },
    show(index: number) {
      const { current } = box;
      if (!current) return;
      const top = Math.floor(index / columns) * ROW_PX;
      const lowest = top + ROW_PX - current.clientHeight;
      current.scrollTop = Math.min(top, Math.max(lowest, current.scrollTop));
    },
  };
}
