/*
 * Fills the place of the settings with a loading line, or with the error once reading them has
 * failed.
 */
import { useErrorText } from '@screens/base/error-text';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { loadRestaurantSettings, useRestaurantSettingsError } from '@screens/base/restaurant-settings';
import { useTranslation } from 'react-i18next';
import { ErrorBox } from '../error-box';

// Stands in place of the restaurant's settings while they aren't known.
export function AwaitedSettings() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const errorKey = useRestaurantSettingsError();
  // Stands before the early return because hooks must run at every render; so reading is also set
  // up while the error shows.
  useKeepReading(loadRestaurantSettings, { pushes: [reconnected] });
  if (errorKey) return <ErrorBox>{errorText(errorKey)}</ErrorBox>;
  return <p className="text-dim">{t('common.loading')}</p>;
}
