import { readCloudOrNull } from '@screens/base/cloud-read';
import { areaPlanDtoSchema } from '@shared/records/tables/table-areas';
import { useEffect, useState } from 'react';

// Pictures are large: each version of an area's is read once for the life of the page.
const images = new Map<string, string>();
const reads = new Map<string, Promise<string | null>>();

const keyOf = (areaId: string, version: string) => `${areaId}:${version}`;

async function readPlan(areaId: string, key: string): Promise<string | null> {
  const plan = await readCloudOrNull(`/tables/areas/${encodeURIComponent(areaId)}/plan`, areaPlanDtoSchema);
  if (plan?.image) images.set(key, plan.image);
  return plan?.image ?? null;
}

// Null: there is none, or it could not be read; whoever asks next reads again.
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
  const key = version && keyOf(areaId, version);
  const [fetched, setFetched] = useState<{ key: string; image: string | null } | null>(null);

  useEffect(() => {
    if (!version) return;
    let isCurrent = true;
    fetchPlan(areaId, version).then((image) => {
      if (isCurrent) setFetched({ key: keyOf(areaId, version), image });
    });
    return () => {
      isCurrent = false;
    };
  }, [areaId, version]);

  if (!key) return null;
  return images.get(key) ?? (fetched?.key === key ? fetched.image : null);
}
