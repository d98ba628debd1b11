import { useQuery } from '@tanstack/react-query';
import { bridge } from './bridge';
import { queryClient } from './query-client';
import { useSessionUser } from './session';

export function useRestaurantName(): string | null {
  const restaurantId = useSessionUser()?.restaurantId ?? null;
  const { data } = useQuery(
    {
      queryKey: ['restaurant name', restaurantId],
      queryFn: async () => (await bridge.menu.get())?.restaurant.name ?? null,
    },
    queryClient,
  );
  return data ?? null;
}
