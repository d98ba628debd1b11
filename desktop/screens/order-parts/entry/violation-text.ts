/*
 * Words a broken option rule for staff; the count is the limit itself, not the number chosen.
 */
import type { ModifierViolation } from '@core/menu/modifier-selection';
import type { Translate } from '@core/translate';

export function violationText(violation: ModifierViolation, t: Translate): string {
  // There is no default, so a further kind fails the type check here until it has a text.
  switch (violation.kind) {
    case 'under':
      return t('order.picker.underMin', { count: violation.required });
    case 'over':
      return t('order.picker.overMax', { count: violation.allowed });
    case 'duplicate':
      return t('order.picker.duplicate');
  }
}
