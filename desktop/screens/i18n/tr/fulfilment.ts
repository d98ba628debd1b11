/*
 * Exposes the shared Turkish fulfilment labels under this locale's own key.
 */
import { FULFILMENT_TYPE_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

/**
 * Same object as the shared map, not a copy; wording changes belong there.
 */
export const fulfilment = FULFILMENT_TYPE_LABELS_TR;
