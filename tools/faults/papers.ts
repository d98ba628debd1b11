import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { paperOf, RECEIPT } from './promises';

const named = new Map<string, string | null>();

// `null`: no order's, or cut off before it said whose it is.
function nameOfPaper(paper: Uint8Array): string | null {
  const lines = previewEscPos(paper, 48).lines.filter((line) => line.trim() !== '');
  const note = lines.find((line) => line.startsWith('NOT: '))?.slice('NOT: '.length);
  const isReceipt = lines.some((line) => line.startsWith('TOPLAM'));
  return note === undefined ? null : paperOf(note, isReceipt ? RECEIPT : lines[0]!);
}

// Each paper is looked at several times: as a job, and when it came out.
export function namesOfPapers(papers: readonly Uint8Array[]): string[] {
  return papers.flatMap((paper) => {
    const key = Buffer.from(paper).toString('latin1');
    if (!named.has(key)) named.set(key, nameOfPaper(paper));
    return named.get(key) ?? [];
  });
}
