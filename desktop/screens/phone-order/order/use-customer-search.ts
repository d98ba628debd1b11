/*
 * Looks customers up while staff type. Each change of the trimmed text restarts the pause, and the
 * cleanup also marks a search already under way as outdated, so a slow answer to an earlier text
 * can't replace a newer one.
 */
import { looksLikePhone } from '@core/customers/phone-query';
import { bridge } from '@screens/frame/bridge';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { useEffect, useEffectEvent, useState } from 'react';

const MIN_QUERY_LENGTH = 2;
const PAUSE_MS = 200;

// Asks once staff pause typing. `onNewPhone` gets a number that nobody has.
export function useCustomerSearch(query: string, onNewPhone: (phone: string) => void) {
  const [found, setFound] = useState<readonly CustomerDto[]>([]);
  const wanted = query.trim();
  const isAsked = wanted.length >= MIN_QUERY_LENGTH;

  const answer = useEffectEvent((customers: readonly CustomerDto[]) => {
    setFound(customers);
    if (customers.length === 0 && looksLikePhone(wanted)) onNewPhone(wanted);
  });

  useEffect(() => {
    if (!isAsked) return setFound([]);
    let isNewest = true;
    const timer = setTimeout(async () => {
      const customers = await bridge.customers.search(wanted);
      if (isNewest) answer(customers);
    }, PAUSE_MS);
    return () => {
      isNewest = false;
      clearTimeout(timer);
    };
  }, [wanted, isAsked]);

  // `found` still holds the former list in the render where the text becomes too short, so it is
  // hidden here.
  return isAsked ? found : [];
}
