/**
 * Turkish summary texts; loss carries its own word, so {{amount}} needs no minus sign.
 */
export const hero = {
  kicker: '{{period}} · ön muhasebe',
  line: '{{revenue}} ciro, {{expense}} gider.',
  loss: '{{amount}} zarar',
  net: 'Net',
  noUnpaid: 'vadesi gelen yok',
  profit: '{{amount}} kâr',
};
