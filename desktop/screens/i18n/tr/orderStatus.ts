/*
 * Exposes the shared Turkish order status labels in this locale.
 */
import { ORDER_STATUS_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

/**
 * An alias of the shared map, so status wording is edited there.
 */
export const orderStatus = ORDER_STATUS_LABELS_TR;
