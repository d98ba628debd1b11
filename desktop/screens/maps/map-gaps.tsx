import { Hint } from '@screens/kit/hint';
import { useTranslation } from 'react-i18next';

// Over a map whose tiles did not all come: what is drawn on it still holds.
export function MapGaps() {
  const { t } = useTranslation();
  return (
    <Hint role="status" className="absolute top-2 left-2 rounded-control border bg-panel px-2.5 py-1.5">
      {t('maps.incomplete')}
    </Hint>
  );
}
