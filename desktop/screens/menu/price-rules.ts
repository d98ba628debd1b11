import { apiRequest } from '@screens/base/api';
import { type PriceRuleDto, priceRuleListSchema } from '@shared/domain/pricing/price-rules';

const NO_RULES: readonly PriceRuleDto[] = [];

// Orders are taken without the rules rather than not at all.
export async function fetchPriceRules(): Promise<readonly PriceRuleDto[]> {
  try {
    const answer = await apiRequest('GET', '/menu/price-rules');
    if (!answer.ok) return NO_RULES;
    return priceRuleListSchema.safeParse(answer.body).data?.rules ?? NO_RULES;
  } catch {
    return NO_RULES;
  }
}
