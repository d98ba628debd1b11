import { OrderArrows } from '@screens/kit/order-arrows';
import { Table } from '@screens/kit/table';
import { useState } from 'react';

export function Sorting() {
  const [notes, setNotes] = useState(['Zile basma', 'Plastik istemiyor', 'Acısız']);

  function move(from: number, to: number) {
    const moved = notes.toSpliced(from, 1);
    if (notes[to]) setNotes(moved.toSpliced(to, 0, notes[from]!));
  }

  return (
    <Table>
      <tbody>
        {notes.map((note, index) => (
          <tr key={note}>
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
