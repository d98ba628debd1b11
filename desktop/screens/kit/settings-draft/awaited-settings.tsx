import { useErrorText } from '@screens/base/error-text';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { loadRestaurantSettings, useRestaurantSettingsError } from '@screens/base/restaurant-settings';
import { useTranslation } from 'react-i18next';
import { ErrorBox } from '../error-box';

const RETRY_MS = 10_000;

// Stands in place of the restaurant's settings while they aren't known, and asks for them until they are.
export function AwaitedSettings() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const errorKey = useRestaurantSettingsError();
  useKeepReading(loadRestaurantSettings, { everyMs: RETRY_MS, pushes: [reconnected] });
  if (errorKey) return <ErrorBox>{errorText(errorKey)}</ErrorBox>;
  return <p className="text-dim">{t('common.loading')}</p>;
}
