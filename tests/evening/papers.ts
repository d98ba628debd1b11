import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { kurusOf } from './figures';

const STATIONS = ['OCAK', 'SOĞUK'];

type Papers = readonly Uint8Array[];

const linesOn = (papers: Papers) =>
  papers.map((paper) => previewEscPos(paper, 48).lines.filter((line) => line.trim()));

const noteOn = (paper: readonly string[]) =>
  paper.find((line) => line.startsWith('NOT: '))?.slice('NOT: '.length);

// How many dishes the kitchen was told to make under each note.
export function cookedDishes(papers: Papers): Map<string, number> {
  const cooked = new Map<string, number>();
  const add = (note: string, qty: number) => cooked.set(note, (cooked.get(note) ?? 0) + qty);
  for (const ticket of linesOn(papers).filter(([station]) => STATIONS.includes(station!))) {
    const orderNote = noteOn(ticket);
    let qty = 0;
    for (const line of ticket) {
      qty = Number(/^ *(\d+)x /.exec(line)?.[1] ?? qty);
      const lineNote = /^ +! (.+)$/.exec(line)?.[1];
      if (lineNote) add(lineNote, qty);
      else if (orderNote && /^ *\d+x /.test(line)) add(orderNote, qty);
    }
  }
  return cooked;
}

// What each order's last receipt asks for: by its note, since a till without the cloud gives a number for now only, else by
// its number for the day.
export function receiptTotals(papers: Papers): Map<string, number> {
  return new Map(
    linesOn(papers).flatMap((receipt) => {
      const number = receipt.flatMap((line) => /(?:PAKET|SİPARİŞ) NO (\d+)/.exec(line)?.[1] ?? [])[0];
      const total = receipt.find((line) => line.startsWith('TOPLAM'));
      return number && total ? [[noteOn(receipt) ?? number, kurusOf(total)] as const] : [];
    }),
  );
}
