import { useCloudRead } from '@screens/base/cloud-read';
import { winbackQueueDtoSchema } from '@shared/records/winback/winback-lists';
import { useEffect, useRef } from 'react';

const PATH = '/customers/winback/queue';

// Whom the cloud would write to now. `settingsKey` changes with the settings that decide it.
export function useWinbackQueue(settingsKey: string) {
  const { data, refresh, readNewest } = useCloudRead(PATH, winbackQueueDtoSchema);

  const readFor = useRef(settingsKey);
  useEffect(() => {
    if (readFor.current === settingsKey) return;
    readFor.current = settingsKey;
    refresh();
  }, [settingsKey, refresh]);

  return { queue: data, refresh, readNewest };
}

export type WinbackQueue = ReturnType<typeof useWinbackQueue>;
