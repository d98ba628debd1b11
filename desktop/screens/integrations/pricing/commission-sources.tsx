/*
 * Lists the secondary claims about a platform's commission, each with a link named by its host.
 */
import { Hint } from '@screens/kit/hint';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { commissionPresetFor } from '@shared/records/integrations/commission-presets';
import { useTranslation } from 'react-i18next';

// What others say that the platform keeps.
export function CommissionSources({ platform }: { platform: Platform }) {
  // The URL constructor throws on a relative or broken address, so each preset needs a complete
  // one. The address is also the React key and must not repeat within a platform.
  const { t } = useTranslation();
  return (
    <div>
      <Hint>{t('integrations.pricing.presetEmpty')}</Hint>
      {commissionPresetFor(platform).secondary.map(({ claim, url }) => (
        <Hint key={url} className="py-1.75">
          {t('integrations.pricing.secondary')}: {claim} —{' '}
          <a href={url} target="_blank" rel="noopener noreferrer" className="py-1.75 text-accent underline">
            {new URL(url).hostname}
          </a>
        </Hint>
      ))}
    </div>
  );
}
