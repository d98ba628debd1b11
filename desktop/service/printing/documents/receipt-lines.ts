import type { EscPosBuilder } from './escpos-builder';
import { mapForPrinter, wrapToWidth } from './printer-text';

export const ITEM_INDENT = '    ';

export function labelledLine(paper: EscPosBuilder, label: string, value: string) {
  const line = mapForPrinter(`${label}: ${value}`);
  if (line.length <= paper.cols) paper.line(line);
  else paper.line(`${label}:`).wrapped(value);
}

type ItemLine = { qty: number; name: string; total: string; unitRow: string };

// The total stands at the right edge of the last row that has room for it.
export function itemLine(paper: EscPosBuilder, { qty, name, total, unitRow }: ItemLine) {
  const rows = itemRows(`${String(qty).padStart(2)}x `, name, paper.cols);
  const hasRoomForTotal = (row: string) => row.length + 1 + total.length <= paper.cols;
  const lastRow = rows.pop()!;
  for (const row of rows) paper.line(row);

  if (hasRoomForTotal(lastRow)) {
    paper.padLine(lastRow, total).wrapped(unitRow);
  } else if (unitRow && hasRoomForTotal(unitRow)) {
    paper.line(lastRow).padLine(unitRow, total);
  } else {
    paper.line(lastRow).wrapped(unitRow).padLine('', total);
  }
}

function itemRows(prefix: string, name: string, cols: number): string[] {
  const [first = '', ...others] = wrapToWidth(mapForPrinter(name), cols - prefix.length);
  return [(prefix + first).trimEnd(), ...others.map((row) => ITEM_INDENT + row)];
}

// As many parts on a line as fit; a part is only broken when it is longer than the paper.
export function packedLines(paper: EscPosBuilder, parts: string[]) {
  const lines: string[] = [];
  for (const part of parts.map(mapForPrinter)) {
    const joined = `${lines.at(-1)}  ${part}`;
    if (lines.length > 0 && joined.length <= paper.cols) lines[lines.length - 1] = joined;
    else lines.push(part);
  }
  for (const line of lines) {
    if (line.length <= paper.cols) paper.line(line);
    else paper.wrapped(line);
  }
}

// Large type at the right edge. The blanks before it keep their normal width, so that it ends exactly there.
export function rightShout(paper: EscPosBuilder, text: string) {
  const mapped = mapForPrinter(text);
  const width = mapped.length * 2 <= paper.cols ? 2 : 1;
  paper.bold(true);
  for (const row of wrapToWidth(mapped, Math.floor(paper.cols / width))) {
    paper.size(1, 2).text(' '.repeat(paper.cols - row.length * width));
    paper.size(width, 2).line(row);
  }
  paper.size().bold(false);
}
