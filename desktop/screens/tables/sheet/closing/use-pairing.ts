import { useCloudRead } from '@screens/base/cloud-read';
import { forgetStored, readStored, writeStored } from '@screens/base/device-storage';
import { useKeepReading } from '@screens/base/keep-reading';
import { useSessionUser } from '@screens/base/session';
import { fiscalStateDtoSchema } from '@shared/records/fiscal/fiscal-register';
import { useEffect } from 'react';

const ASK_AGAIN_MS = 5000;

const REGISTERLESS_KEY = 'dazazedere.registerless';

// Whether the restaurant has a register. Until that is known it may have one, unless it had none when last heard of.
export function usePairing() {
  const { data, refresh } = useCloudRead('/fiscal/settings', fiscalStateDtoSchema);
  const restaurantId = useSessionUser()?.restaurantId ?? '';
  const isPaired = Boolean(data?.available && data.device);
  const isKnown = data !== null;
  useKeepReading(refresh, { everyMs: ASK_AGAIN_MS }, !isKnown);
  useEffect(() => {
    if (isPaired) forgetStored(REGISTERLESS_KEY);
    else if (isKnown) writeStored(REGISTERLESS_KEY, restaurantId);
  }, [isKnown, isPaired, restaurantId]);
  return {
    isPaired,
    mayBePaired: isKnown ? isPaired : readStored(REGISTERLESS_KEY) !== restaurantId,
  };
}
