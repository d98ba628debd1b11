/*
 * Exposes the shared Turkish meal card brand labels in this locale.
 */
import { MEAL_CARD_BRAND_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

/**
 * Points at the shared map itself, so edits there appear here.
 */
export const mealCardBrand = MEAL_CARD_BRAND_LABELS_TR;
