import { bridge } from '@screens/base/bridge';
import { readCloud } from '@screens/base/cloud-read';
import { queryClient } from '@screens/base/query-client';
import { type PriceRuleDto, priceRuleListSchema } from '@shared/domain/pricing/price-rules';
import { queryOptions } from '@tanstack/react-query';

const rulesOf = (restaurantId: string | undefined) =>
  queryOptions({
    queryKey: ['price rules', restaurantId],
    queryFn: async () => (await readCloud('/menu/price-rules', priceRuleListSchema)).rules,
    gcTime: Number.POSITIVE_INFINITY,
  });

// Null: they could never be read, and orders are taken without them rather than not at all. Once they were read, a bad line
// ends no happy hour. Rules that haven't changed are the same object as before, so that no price is worked out again.
export async function fetchPriceRules(): Promise<readonly PriceRuleDto[] | null> {
  const user = await bridge.session.get().catch(() => null);
  const priceRules = rulesOf(user?.restaurantId);
  await queryClient.prefetchQuery(priceRules);
  return queryClient.getQueryData(priceRules.queryKey) ?? null;
}
