/*
 * English texts for the delivery fee and its three modes: manual, flat and by distance.
 */
import type { phoneFee as turkish } from '../../tr/settings/phoneFee';

/**
 * `noTiers` and `tiersWhere` name the same menu path, so both follow if that screen moves.
 */
export const phoneFee: typeof turkish = {
  title: 'Delivery Fee',
  ownerOnly: 'Only the restaurant owner can change this',
  mode: {
    manual: 'Manual',
    flat: 'Flat fee',
    distance: 'By distance',
  },
  flatFee: 'Flat fee',
  noTiers: 'No distance tiers — add them under WhatsApp Management › Zones.',
  tiersWhere: 'Tiers are edited under WhatsApp Management › Zones.',
};
