import { readCloudOrNull } from '@screens/base/cloud-read';
import { type PriceRuleDto, priceRuleListSchema } from '@shared/domain/pricing/price-rules';

// Orders are taken without the rules rather than not at all.
export const fetchPriceRules = async (): Promise<readonly PriceRuleDto[]> =>
  (await readCloudOrNull('/menu/price-rules', priceRuleListSchema))?.rules ?? [];
