/*
 * Exposes the shared Turkish payment method labels in this locale.
 */
import { PAYMENT_METHOD_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

/**
 * Refers to the shared map directly, so no separate wording exists here.
 */
export const paymentMethod = PAYMENT_METHOD_LABELS_TR;
