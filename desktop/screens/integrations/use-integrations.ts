import type { HttpMethod } from '@bridge/contract';
import { apiRequest } from '@screens/base/api';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useKeepReading } from '@screens/base/keep-reading';
import type { Refusable } from '@screens/base/refusable';
import { usePress } from '@screens/kit/use-press';
import {
  accountHealthSchema,
  integrationEventDtoSchema,
} from '@shared/records/integrations/integration-events';
import { unmappedItemDtoSchema } from '@shared/records/integrations/item-mappings';
import {
  type PlatformAccountDto,
  platformAccountDtoSchema,
} from '@shared/records/integrations/platform-accounts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';

const FORBIDDEN = 403;
const HEALTH_REFRESH_MS = 30_000;
const EVENTS_PATH = '/integrations/events?failed=true&limit=50';

// What concerns a platform that this program doesn't know yet is missing, not all the others.
const records = {
  health: z.object({ accounts: rowsOf(accountHealthSchema) }),
  accounts: rowsOf(platformAccountDtoSchema),
  unmapped: rowsOf(unmappedItemDtoSchema),
  events: rowsOf(integrationEventDtoSchema),
};

// Whether the storefronts are as a change would have them: without an id one was to be added, without a body one removed.
// Nobody can tell which keys are stored.
function isChanged(accounts: readonly PlatformAccountDto[], id: string, body: object | undefined): boolean {
  if (!body) return accounts.every((account) => account.id !== id);
  const { credentials, ...wanted } = body as { credentials?: unknown };
  if (id && credentials) return false;
  return accounts.some(
    (account) =>
      (!id || account.id === id) &&
      Object.entries(wanted).every(([field, value]) => Reflect.get(account, field) === value),
  );
}

// What the screen knows of the restaurant's storefronts, and the one way in which they change.
export function useIntegrations() {
  const { t } = useTranslation();
  const presses = usePress();
  const { send, showToast, isBusy } = presses;
  const health = useCloudRead('/integrations/health', records.health);
  const accounts = useCloudRead('/integrations/accounts', records.accounts);
  const unmapped = useCloudRead('/integrations/unmapped', records.unmapped);
  const events = useCloudRead(EVENTS_PATH, records.events);
  // The cloud has said so once: it would refuse the next change too.
  const [ownerOnly, setOwnerOnly] = useState(false);
  useKeepReading(health.refresh, { everyMs: HEALTH_REFRESH_MS });

  const rereadAccounts = () => Promise.all([health.refresh(), accounts.refresh()]);

  // One change at a time. Tells whether it was made; after that the lists are new.
  const change = async (work: () => Promise<Refusable>, reread: () => Promise<unknown>) =>
    (await send('change', work, reread)) !== null;

  const changeAccount = (method: HttpMethod, path: string, body?: object) =>
    change(async () => {
      const sent = await apiRequest(method, `/integrations/accounts${path}`, body);
      const answer = await orDoneAnyway(sent, '/integrations/accounts', records.accounts, (newest) =>
        isChanged(newest, path.slice(1), body),
      );
      if (answer.ok || answer.status !== FORBIDDEN) return answer;
      setOwnerOnly(true);
      return { ...answer, errorKey: 'integrations.accounts.ownerOnly' };
    }, rereadAccounts);

  // An event that fails once more stays in the list, with its new error.
  async function retryEvent(id: string) {
    const isSent = await change(
      () => apiRequest('POST', `/integrations/events/${id}/retry`),
      () => Promise.all([events.refresh(), unmapped.refresh(), health.refresh()]),
    );
    if (!isSent) return;
    const left = await events.readNewest();
    if (!left.ok) return presses.showError(left.errorKey);
    const failed = left.data.find((event) => event.id === id);
    if (failed) showToast(failed.error ?? t('common.serverError'), 'err');
    else showToast(t('integrations.events.retried'));
  }

  return {
    presses,
    health,
    accounts,
    unmapped,
    events,
    ownerOnly,
    isBusy: isBusy('change'),
    changeAccount,
    saveMapping: (kind: 'product' | 'modifier', body: object) =>
      change(() => apiRequest('PUT', `/integrations/mappings/${kind}`, body), unmapped.refresh),
    retryEvent,
    refreshAll: () =>
      Promise.all([health.refresh(), accounts.refresh(), unmapped.refresh(), events.refresh()]),
  };
}

export type Integrations = ReturnType<typeof useIntegrations>;
