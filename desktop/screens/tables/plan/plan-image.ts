import { readCloud, untilKnown } from '@screens/base/cloud-read';
import { queryClient } from '@screens/base/query-client';
import { areaPlanDtoSchema } from '@shared/records/tables/table-areas';
import { useQuery } from '@tanstack/react-query';

// A data address. Null: the area has no picture, or it is still on its way.
export function usePlanImage(areaId: string, version: string | null): string | null {
  const { data } = useQuery(
    {
      queryKey: ['area plan', areaId, version],
      queryFn: () => readCloud(`/tables/areas/${encodeURIComponent(areaId)}/plan`, areaPlanDtoSchema),
      enabled: version !== null,
      // Pictures are large: each version is read once for the life of the page.
      staleTime: Number.POSITIVE_INFINITY,
      gcTime: Number.POSITIVE_INFINITY,
      ...untilKnown,
    },
    queryClient,
  );
  return data?.image ?? null;
}
