/*
 * Reuses the shared channel labels, so their wording is changed there.
 */
import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

export const channel = ORDER_CHANNEL_LABELS_TR;
