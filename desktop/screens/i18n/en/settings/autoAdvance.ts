/*
 * English texts for dispatching and delivering orders automatically.
 */
import type { autoAdvance as turkish } from '../../tr/settings/autoAdvance';

/**
 * Both delays are worded as counted from acceptance, so delivery is not timed from dispatch.
 */
export const autoAdvance: typeof turkish = {
  title: 'Auto dispatch / deliver',
  enabled: 'Automatically dispatch and deliver delivery orders',
  onlineOnly: 'Only orders paid online',
  dispatchAfter: 'Dispatch (after acceptance)',
  deliverAfter: 'Deliver (after acceptance)',
};
