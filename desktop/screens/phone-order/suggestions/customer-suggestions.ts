/*
 * Reads the suggestions for one customer from the cloud and gives an empty list while there is no
 * data or after an error.
 */
import { useCloudRead } from '@screens/base/cloud-read';
import { type CustomerSuggestion, customerSuggestionListSchema } from '@shared/domain/customers/suggestions';

/**
 * One shared list keeps the same reference between renders, so a memo that depends on it isn't
 * computed again.
 */
const NONE: readonly CustomerSuggestion[] = [];

export const suggestionsPath = (customerId: string) =>
  `/customers/${encodeURIComponent(customerId)}/suggestions`;

// An order goes on without them, so a failed read is silent.
export function useCustomerSuggestions(customerId: string | null): readonly CustomerSuggestion[] {
  const path = customerId && suggestionsPath(customerId);
  const { data, errorKey } = useCloudRead(path, customerSuggestionListSchema);
  return errorKey ? NONE : (data ?? NONE);
}
