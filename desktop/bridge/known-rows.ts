// A list that one side sends again and again. Rows that the other side has already go as the stretch of the list before
// in which they stood.
type Stretch = [from: number, to: number];
export type KnownRows = (object | Stretch)[];

export function createRowSender() {
  let places = new Map<object, number>();
  return (rows: readonly object[]): KnownRows => {
    const sent: KnownRows = [];
    for (const row of rows) {
      const place = places.get(row);
      const last = sent.at(-1);
      if (place === undefined) sent.push(row);
      else if (Array.isArray(last) && last[1] === place) last[1] += 1;
      else sent.push([place, place + 1]);
    }
    places = new Map(rows.map((row, place) => [row, place]));
    return sent;
  };
}

export function createRowReader() {
  let rows: unknown[] = [];
  return (sent: KnownRows): unknown[] => {
    rows = sent.flatMap((part) => (Array.isArray(part) ? rows.slice(...(part as Stretch)) : [part]));
    // Whoever asked may sort its list.
    return [...rows];
  };
}
