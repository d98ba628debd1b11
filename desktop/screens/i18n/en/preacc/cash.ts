/*
 * English texts for the cash drawer: the opening balance, cash income and expenses, and the
 * comparison with counted cash.
 */
import type { cash as turkish } from '../../tr/preacc/cash';

/**
 * The counted amount is compared and not saved, as countHint says. If 120 is expected, counting
 * 115 reads '5 short' and 125 reads '5 over'. basis and selected are keyed by period, but month is
 * found only under basis. An unset opening balance doesn't stop the calculation; openingNote.unset
 * says it was left out.
 */
export const cash: typeof turkish = {
  carryOver: 'Carry over last month’s close · {{amount}}',
  closing: 'Expected in drawer',
  counted: 'Counted cash',
  countHint: 'Not saved, only compared',
  diffLabel: 'Difference',
  editOpening: 'Edit the opening balance',
  expenses: 'Cash-paid expenses',
  income: 'Cash income',
  match: 'Drawer matches',
  opening: 'Opening balance',
  openingUnset: 'Not recorded',
  over: '{{amount}} over',
  saved: 'Opening balance saved',
  short: '{{amount}} short',
  title: 'Cash Drawer',
  today: 'Today +{{income}} in · −{{expense}} out',
  basis: {
    custom: "vs the period's net",
    day: "vs the day's net",
    month: 'vs expected',
    week: "vs the week's net",
  },
  openingDialog: {
    hint: 'Cash in the drawer at the start of the month.',
    label: '{{month}} opening balance',
    title: 'Opening Balance',
  },
  openingNote: {
    negative: 'The drawer goes negative — check the cash expenses',
    unset: 'Calculated without an opening balance',
  },
  selected: {
    custom: 'Selected period: +{{income}} · −{{expense}} · net {{net}}',
    day: 'Selected day: +{{income}} · −{{expense}} · net {{net}}',
    week: 'Selected week: +{{income}} · −{{expense}} · net {{net}}',
  },
};
