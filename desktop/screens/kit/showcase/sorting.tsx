/*
 * Demonstrates three kinds of dragging: rows put in another order, tiles moved about a box, and a
 * separator that changes the width of a pane. Each part keeps its own state; the drag helpers
 * report a new place or value through a callback, and the next render shows it.
 */
import { type PlanPoint, tilePercent } from '@core/tables/plan-geometry';
import { classes } from '@screens/kit/classes';
import { DragHandle } from '@screens/kit/drag/drag-handle';
import { PaneSeparator } from '@screens/kit/drag/pane-separator';
import { useTileDrag } from '@screens/kit/drag/use-tile-drag';
import { OrderArrows } from '@screens/kit/order-arrows';
import { Table } from '@screens/kit/table';
import { useRef, useState } from 'react';

export const Sorting = () => (
  <>
    <SortedRows />
    <Plan />
    <Panes />
  </>
);

function SortedRows() {
  // A note's text is also the key of its row, so no two may be alike.
  const [notes, setNotes] = useState(['Zile basma', 'Plastik istemiyor', 'Acısız', 'Az pişmiş', 'Soğansız']);

  function move(from: number, to: number) {
    // The arrows ask for -1 above the first row and for 5 below the last; nothing stands there, so
    // the order stays. `to` counts in the list once the row is out: moving 0 to 2 puts "Zile
    // basma" third, after "Acısız".
    if (notes[to]) setNotes(notes.toSpliced(from, 1).toSpliced(to, 0, notes[from]!));
  }

  return (
    <Table>
      <tbody>
        {notes.map((note, index) => (
          <tr key={note}>
            <td className="w-0 pr-0">
              <DragHandle
                label={`${note} — sırayı sürükle`}
                index={index}
                count={notes.length}
                onMove={(to) => move(index, to)}
              />
            </td>
            <td>{note}</td>
            <td className="w-0">
              <OrderArrows onMove={(direction) => move(index, direction === 'up' ? index - 1 : index + 1)} />
            </td>
          </tr>
        ))}
      </tbody>
    </Table>
  );
}

function Plan() {
  const box = useRef<HTMLDivElement>(null);
  const [places, setPlaces] = useState<Record<string, PlanPoint>>({
    'Masa 1': { x: 0.2, y: 0.4 },
    'Masa 2': { x: 0.6, y: 0.5 },
  });
  const [selected, setSelected] = useState('Masa 2');
  // `press` is given a tile's name, a key of `places`, and the same name is what comes back here.
  const { press, draggedId } = useTileDrag({
    box,
    // Builds on the latest places, not on those of an earlier render, so that moves in quick
    // succession keep one another.
    onMove: (name, point) => setPlaces((all) => ({ ...all, [name]: point })),
    onTap: setSelected,
  });
  // Each tile is drawn back by half its own size, so its middle lies on its point.
  return (
    <div ref={box} className="relative h-48 overflow-clip rounded-control border bg-bg">
      {Object.entries(places).map(([name, point]) => (
        <button
          key={name}
          type="button"
          style={tilePercent(point)}
          onPointerDown={(event) => press(event, name)}
          className={classes(
            'absolute size-21 -translate-1/2 touch-none rounded-card border bg-panel text-sm font-semibold shadow-card',
            name === selected && 'outline-3 outline-offset-2 outline-accent',
            name === draggedId && 'z-1 shadow-float',
          )}
        >
          {name}
        </button>
      ))}
    </div>
  );
}

/**
 * `width` sets the first grid column, and the separator sets `width`. `valueAt` takes the left
 * edge from the pointer's place: x 450 with left 210 gives 240.
 */
function Panes() {
  const rail = useRef<HTMLDivElement>(null);
  const [width, setWidth] = useState(200);
  return (
    <div className="grid h-32" style={{ gridTemplateColumns: `${width}px 16px minmax(0, 1fr)` }}>
      <div ref={rail} className="rounded-card border p-3">
        {width} px
      </div>
      <PaneSeparator
        label="Sol panelin genişliği"
        orientation="vertical"
        value={width}
        min={120}
        max={400}
        step={24}
        pane={rail}
        valueAt={({ x }, { left }) => x - left}
        onChange={setWidth}
      />
      <div className="rounded-card border p-3">Harita</div>
    </div>
  );
}
