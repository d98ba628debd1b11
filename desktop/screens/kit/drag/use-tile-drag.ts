import { type PlanPoint, pointInBox } from '@core/tables/plan-geometry';
import { type PointerEvent, type RefObject, useState } from 'react';
import { useLatest } from '../use-latest';
import { followPointer } from './follow-pointer';

// A finger that taps trembles.
const DRAG_FROM_PX = 4;

type TileDrag = {
  // The plan on which the tiles stand.
  box: RefObject<HTMLElement | null>;
  // Where the middle of the tile belongs now, from 0 to 1 of the plan's width and height.
  onMove: (tileId: string, point: PlanPoint) => void;
  // Pressed without being dragged.
  onTap: (tileId: string) => void;
};

// For tiles that stand with their middle on their place: <button onPointerDown={(event) => press(event, id)}>, with the
// class `touch-none` and without a click.
export function useTileDrag(drag: TileDrag) {
  const [draggedId, setDraggedId] = useState<string | null>(null);
  const latest = useLatest(drag);

  function press(event: PointerEvent<HTMLElement>, tileId: string) {
    if (event.button !== 0) return;
    const { clientX, clientY } = event;
    const tile = event.currentTarget.getBoundingClientRect();
    const toMiddle = {
      x: tile.left + tile.width / 2 - clientX,
      y: tile.top + tile.height / 2 - clientY,
    };
    let isDragged = false;

    function moveTo(at: { clientX: number; clientY: number }) {
      const { box, onMove } = latest.current;
      if (!box.current) return;
      const middle = { x: at.clientX + toMiddle.x, y: at.clientY + toMiddle.y };
      onMove(tileId, pointInBox(middle, box.current.getBoundingClientRect()));
    }

    followPointer(event, {
      onMove(at) {
        isDragged ||=
          Math.abs(at.clientX - clientX) >= DRAG_FROM_PX || Math.abs(at.clientY - clientY) >= DRAG_FROM_PX;
        if (!isDragged) return;
        setDraggedId(tileId);
        moveTo(at);
      },
      onEnd(isBrokenOff) {
        setDraggedId(null);
        if (isBrokenOff) {
          if (isDragged) moveTo({ clientX, clientY });
        } else if (!isDragged) latest.current.onTap(tileId);
      },
    });
  }

  return { press, draggedId };
}
