import { EscPosBuilder } from './escpos-builder';
import { shout } from './paper-lines';
import { formatTime, upper } from './printed-values';

export type KitchenTicketLine = {
  qty: number;
  productName: string;
  variantName: string | null;
  modifiers: string[];
  note: string | null;
};

export type KitchenTicket = {
  stationName: string;
  dailyNumber: number;
  channelLabel: string;
  tableName: string | null;
  createdAt: Date;
  note: string | null;
  lines: KitchenTicketLine[];
};

export function renderKitchenTicket(
  ticket: KitchenTicket,
  printer: { cols?: number; codepage?: number } = {},
) {
  const paper = new EscPosBuilder(printer).initialize().selectCodepage();
  printHeading(paper, ticket);
  printOrderNote(paper, ticket.note);
  for (const line of ticket.lines) printLine(paper, line);
  return paper.hr().feed(4).cutPartial().build();
}

function printHeading(paper: EscPosBuilder, ticket: KitchenTicket) {
  const table = upper(ticket.tableName ?? '');
  const channel = upper(ticket.channelLabel);
  const order = table ? [channel, `NO ${ticket.dailyNumber}`].filter(Boolean).join(' · ') : channel;

  paper.align('center').bold(true).wrapped(upper(ticket.stationName)).bold(false);
  shout(paper, table || `#${ticket.dailyNumber}`);
  paper.align('left').hr('=').padLine(order, formatTime(ticket.createdAt)).hr('=');
}

function printOrderNote(paper: EscPosBuilder, note: string | null) {
  if (!note?.trim()) return;
  paper.bold(true).size(1, 2).wrapped(`NOT: ${note}`).size().bold(false).hr();
}

function printLine(
  paper: EscPosBuilder,
  { qty, productName, variantName, modifiers, note }: KitchenTicketLine,
) {
  const name = variantName ? `${productName} (${variantName})` : productName;
  paper
    .bold(true)
    .size(1, 2)
    .wrapped(`${`${qty}x`.padStart(3)} ${name}`)
    .size()
    .bold(false);
  for (const modifier of modifiers) paper.wrapped(`    + ${modifier}`);
  if (note?.trim()) paper.bold(true).wrapped(`    ! ${note}`).bold(false);
}
