import type { CustomerDto } from '@shared/domain/customers/customer';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { bridge } from './bridge';

const MIN_QUERY_LENGTH = 2;
const PAUSE_MS = 200;

type Customers = readonly CustomerDto[];
type Found = { query: string; customers: Customers };

const NOBODY: Found = { query: '', customers: [] };

// Asks once staff pause typing, or at once with `ask`. Until the answer, the customers are those of the text before.
export function useCustomerSearch(query: string, onFound: (customers: Customers) => void) {
  const [found, setFound] = useState(NOBODY);
  const isAsked = query.length >= MIN_QUERY_LENGTH;

  const ask = useMemo(() => {
    let asked: Promise<Customers> | undefined;
    return () => (asked ??= bridge.customers.search(query));
  }, [query]);

  const answer = useEffectEvent((customers: Customers) => {
    setFound({ query, customers });
    onFound(customers);
  });

  const isAnswered = useEffectEvent(() => found.query === query);

  useEffect(() => {
    if (!isAsked) return setFound(NOBODY);
    // A parked order that comes back asks nothing anew: staff have gone on with the answer.
    if (isAnswered()) return;
    let isNewest = true;
    const timer = setTimeout(async () => {
      const customers = await ask();
      if (isNewest) answer(customers);
    }, PAUSE_MS);
    return () => {
      isNewest = false;
      clearTimeout(timer);
    };
  }, [ask, isAsked]);

  return { customers: isAsked ? found.customers : [], isSearching: isAsked && found.query !== query, ask };
}
