/*
 * Turns a list of rows into the bytes of one receipt. Each row passes through the same builder in
 * turn, so alignment, weight and size carry over from row to row unless they are set again.
 */
import { type Alignment, EscPosBuilder, type Rule } from '@service/printing/documents/escpos-builder';

type Row =
  | {
      kind: 'text';
      text: string;
      align: Alignment;
      bold: boolean;
      width: number;
      height: number;
    }
  | { kind: 'pair'; left: string; right: string; bold: boolean; height: number }
  | { kind: 'rule'; char: Rule }
  | { kind: 'qr'; data: string }
  | { kind: 'cut' };

// What the yardstick for printed receipts calls: 48 columns, laid out with our own builder.
export default function buildReceipt(rows: readonly Row[]) {
  const paper = new EscPosBuilder({ cols: 48 }).initialize().selectCodepage();
  for (const row of rows) {
    if (row.kind === 'text') {
      // Size and weight are put back at the end of the row, because rules and QR codes set only
      // their alignment.
      paper.align(row.align).bold(row.bold).size(row.width, row.height).line(row.text).size().bold(false);
    } else if (row.kind === 'pair') {
      // A pair has a height but no width of its own: it stays at 1, so that left and right share
      // the full 48 columns.
      paper.align('left').bold(row.bold).size(1, row.height).padLine(row.left, row.right).size().bold(false);
    } else if (row.kind === 'rule') paper.align('left').hr(row.char);
    else if (row.kind === 'qr') paper.align('center').qr(row.data);
    else paper.feed(4).cutPartial();
  }
  return paper.build();
}
