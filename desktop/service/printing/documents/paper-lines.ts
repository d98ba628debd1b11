import type { EscPosBuilder } from './escpos-builder';
import { mapForPrinter } from './printer-text';

// As large as the paper allows: double width where the whole text fits on one line.
export function shout(paper: EscPosBuilder, text: string) {
  const width = mapForPrinter(text).length * 2 <= paper.cols ? 2 : 1;
  paper
    .bold(true)
    .size(width, 2)
    .wrapped(text, Math.floor(paper.cols / width))
    .size()
    .bold(false);
}

// A label and its value at the right edge, or below the label where the line is too short for both.
export function pairLine(paper: EscPosBuilder, label: string, value: string) {
  const labelWidth = mapForPrinter(label).length;
  const valueWidth = mapForPrinter(value).length;
  if (labelWidth + 1 + valueWidth <= paper.cols) {
    paper.padLine(label, value);
    return;
  }
  paper.wrapped(label);
  if (valueWidth <= paper.cols) paper.padLine('', value);
  else paper.wrapped(value);
}
