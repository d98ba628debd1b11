import { readCloud } from '@screens/base/cloud-read';
import { queryClient } from '@screens/base/query-client';
import { type PriceRuleDto, priceRuleListSchema } from '@shared/domain/pricing/price-rules';
import { queryOptions } from '@tanstack/react-query';

// Like the menu's, this copy is of one restaurant: for another one the page is loaded anew.
const priceRules = queryOptions({
  queryKey: ['price rules'],
  queryFn: async () => (await readCloud('/menu/price-rules', priceRuleListSchema)).rules,
  gcTime: Number.POSITIVE_INFINITY,
});

// Null: they could never be read, and orders are taken without them rather than not at all. An order can begin with them
// before the cloud has answered again.
export const knownPriceRules = (): readonly PriceRuleDto[] | null =>
  queryClient.getQueryData(priceRules.queryKey) ?? null;

// Once they were read, a bad line ends no happy hour. Rules that haven't changed are the same object as before, so that no
// price is worked out again.
export async function fetchPriceRules(): Promise<readonly PriceRuleDto[] | null> {
  await queryClient.prefetchQuery(priceRules);
  return knownPriceRules();
}
