import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { winbackQueueDtoSchema } from '@shared/records/winback/winback-lists';
import { useCallback, useEffect, useRef } from 'react';

const PATH = '/customers/winback/queue';

// Whom the cloud would write to now. `settingsKey` changes with the settings that decide it.
export function useWinbackQueue(settingsKey: string) {
  const { data, refresh, replace } = useCloudRead(PATH, winbackQueueDtoSchema);

  const readFor = useRef(settingsKey);
  useEffect(() => {
    if (readFor.current === settingsKey) return;
    readFor.current = settingsKey;
    refresh();
  }, [settingsKey, refresh]);

  // For whoever needs the answer itself.
  const readNewest = useCallback(async () => {
    const answer = await sendCloud('GET', PATH, undefined, winbackQueueDtoSchema);
    if (answer.ok) replace(answer.data);
    return answer;
  }, [replace]);

  return { queue: data, refresh, readNewest };
}

export type WinbackQueue = ReturnType<typeof useWinbackQueue>;
