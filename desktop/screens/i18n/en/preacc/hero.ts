/*
 * English texts for a period's headline: revenue, expenses and the resulting profit or loss.
 */
import type { hero as turkish } from '../../tr/preacc/hero';

export const hero: typeof turkish = {
  kicker: '{{period}} · bookkeeping',
  line: '{{revenue}} revenue, {{expense}} expenses.',
  loss: '{{amount}} loss',
  net: 'Net',
  noUnpaid: 'nothing due',
  profit: '{{amount}} profit',
};
