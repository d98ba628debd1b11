import type { StationJob } from '@shared/device/print-jobs';
import type { Notice } from './notice';

// What a staff phone asked this till to print. Paper that came out needs no message.
export function stationNotice({ phase, requestedByName, tableName, dailyNumber }: StationJob): Notice | null {
  if (phase === 'printed') return null;
  const name = requestedByName.trim();
  const place = tableName || (dailyNumber !== null && `#${dailyNumber}`);
  const values = { name, where: place ? ` · ${place}` : '' };
  if (phase === 'failed') return { key: 'printStation.failed', values, variant: 'err' };
  return {
    key: name ? 'printStation.printingBy' : 'printStation.printing',
    values,
    variant: 'ok',
  };
}
