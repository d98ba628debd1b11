import type { HttpMethod } from '@bridge/contract';
import { withOpenState } from '@core/platforms/store-panel';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { readCloudOrNull, useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { formatShortTime } from '@screens/base/format';
import type { usePress } from '@screens/kit/use-press';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import type { StoreCapabilities } from '@shared/records/integrations/store-controls';
import { type PlatformStoreInfo, platformStoreInfoSchema } from '@shared/records/integrations/store-details';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

export type Presses = ReturnType<typeof usePress>;

type StoreAction = {
  method?: HttpMethod;
  path: string;
  body?: object;
  // What is said when it worked.
  done?: string;
  // Actions of the same lock wait for one another.
  lock?: string;
  // The answer got lost: reads how things stand now, and tells whether it was done all the same.
  check?: () => Promise<boolean>;
  // Also after a refusal: what another till has done already can't be done again.
  checksRefusal?: boolean;
};

const PANEL = 'panel';

// One storefront on its platform: how it stands, and the one way in which it is told what to do.
export function useStore({ id }: PlatformAccountDto, presses: Presses) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [last, setLast] = useState<string | null>(null);
  const base = `/integrations/accounts/${id}/store`;
  const infoPath = `${base}/info`;
  const { data: info, replace, refresh } = useCloudRead(infoPath, platformStoreInfoSchema, { forgets: true });

  const lockOf = (lock: string) => `store ${id} ${lock}`;
  const fail = (errorKey: string) =>
    presses.showToast(errorText(errorKey, 'integrations.store.failed'), 'err');

  function report(done: string) {
    const time = formatShortTime(new Date().toISOString(), 'tr');
    setLast(t('integrations.store.last', { action: done, time }));
    presses.showToast(done);
  }

  // For what the store's info tells about.
  const checkInfo =
    (isDone: (now: PlatformStoreInfo, before: PlatformStoreInfo | null) => boolean = () => false) =>
    async () => {
      const now = await readCloudOrNull(infoPath, platformStoreInfoSchema);
      // Open or closed? Nobody knows any more, so both are offered.
      if (now ?? info) replace(now ?? { ...info!, open: null, channels: undefined });
      return now !== null && isDone(now, info);
    };

  // Answers only what worked; a refusal is told.
  const send = ({
    method = 'POST',
    path,
    body,
    done,
    lock = PANEL,
    check = checkInfo(),
    checksRefusal = false,
  }: StoreAction): Promise<Extract<ApiResult, { ok: true }> | null> =>
    presses.press(lockOf(lock), async () => {
      const answer = await apiRequest(method, base + path, body);
      if (answer.ok || ((checksRefusal || isUnanswered(answer)) && (await check()))) {
        if (done) report(done);
        return answer.ok ? answer : { ok: true, status: answer.status, body: {} };
      }
      fail(answer.errorKey);
      return null;
    });

  return {
    base,
    info,
    last,
    send,
    fail,
    checkInfo,
    isBusy: (lock = PANEL) => presses.isBusy(lockOf(lock)),
    // A first reading that is still under way may be older than the change.
    noteOpen: (open: boolean) => (info ? replace(withOpenState(info, open)) : refresh()),
  };
}

export type Store = ReturnType<typeof useStore>;

// What every part of the panel is given.
export type StoreProps = { store: Store; label: string; can: StoreCapabilities; isLocked: boolean };

export type StoreDialogProps = Pick<StoreProps, 'store' | 'label'> & { onClose: () => void };
