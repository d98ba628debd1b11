import { readCloudOrNull } from '@screens/base/cloud-read';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { areaPlanDtoSchema } from '@shared/records/tables/table-areas';
import { useCallback, useEffect, useState } from 'react';

// Pictures are large: each version of an area's is read once for the life of the page.
const images = new Map<string, string>();
const reads = new Map<string, Promise<string | null>>();

const RETRY_MS = 10_000;

const keyOf = (areaId: string, version: string) => `${areaId}:${version}`;

async function readPlan(areaId: string, key: string): Promise<string | null> {
  const plan = await readCloudOrNull(`/tables/areas/${encodeURIComponent(areaId)}/plan`, areaPlanDtoSchema);
  if (plan?.image) images.set(key, plan.image);
  return plan?.image ?? null;
}

// Null: it could not be read; whoever asks next reads again.
export function fetchPlan(areaId: string, version: string): Promise<string | null> {
  const key = keyOf(areaId, version);
  const known = images.get(key);
  if (known !== undefined) return Promise.resolve(known);
  const underWay = reads.get(key) ?? readPlan(areaId, key).finally(() => reads.delete(key));
  reads.set(key, underWay);
  return underWay;
}

// A data address. Null: the area has no picture, or it is still on its way.
export function usePlanImage(areaId: string, version: string | null): string | null {
  const [, draw] = useState<string | null>(null);
  const image = version === null ? null : (images.get(keyOf(areaId, version)) ?? null);

  const read = useCallback(async () => {
    if (version !== null) draw(await fetchPlan(areaId, version));
  }, [areaId, version]);
  useEffect(() => void read(), [read]);
  useKeepReading(read, { everyMs: RETRY_MS, pushes: [reconnected] }, version !== null && image === null);

  return image;
}
