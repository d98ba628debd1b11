import { HEALTH_POLL_MS } from '@core/board/refresh-times';
import { rereadCloud, rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { useKeepReading } from '@screens/base/keep-reading';
import { accountHealthSchema } from '@shared/records/integrations/integration-events';
import * as z from 'zod';

const PATH = '/integrations/health';

// A platform that this program doesn't know yet keeps nobody from closing the restaurant.
const health = z.object({ accounts: rowsOf(accountHealthSchema) });

export const refreshHealth = () => rereadCloud(PATH);

// How the restaurant stands with the delivery platforms; null until it is known.
export function usePlatformHealth() {
  const { data, readNewest } = useCloudRead(PATH, health);
  useKeepReading(refreshHealth, { everyMs: HEALTH_POLL_MS });
  return { health: data, readHealth: readNewest };
}
