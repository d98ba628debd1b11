// A list that one side sends again and again: a row that the other side has already goes as the place where it stood in
// the list before.
export type KnownRows = (object | number)[];

export function createRowSender() {
  let places = new Map<unknown, number>();
  return (rows: readonly object[]): KnownRows => {
    const sent = rows.map((row) => places.get(row) ?? row);
    places = new Map(rows.map((row, place) => [row, place]));
    return sent;
  };
}

export function createRowReader() {
  let rows: unknown[] = [];
  return (sent: KnownRows): unknown[] => {
    rows = sent.map((row) => (typeof row === 'number' ? rows[row] : row));
    // Whoever asked may sort its list.
    return [...rows];
  };
}
