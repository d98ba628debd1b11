import { HEALTH_POLL_MS } from '@core/board/refresh-times';
import { rereadCloud, useCloudRead } from '@screens/base/cloud-read';
import { useKeepReading } from '@screens/base/keep-reading';
import { integrationHealthDtoSchema } from '@shared/records/integrations/integration-events';

const PATH = '/integrations/health';

export const refreshHealth = () => rereadCloud(PATH);

// How the restaurant stands with the delivery platforms; null until it is known.
export function usePlatformHealth() {
  const { data, readNewest } = useCloudRead(PATH, integrationHealthDtoSchema);
  useKeepReading(refreshHealth, { everyMs: HEALTH_POLL_MS });
  return { health: data, readHealth: readNewest };
}
