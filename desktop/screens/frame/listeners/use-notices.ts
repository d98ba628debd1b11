/*
 * Turns events from the bridge into toasts, some of them with a sound. Guests' requests arrive in
 * two ways, pushed while the line is up and read as a list, and both pass through `tellGuests`,
 * which tells each id once. A stored time carries this over a restart, when the ids in memory are
 * gone. The other events are subscribed to in one effect and turned into texts one by one.
 */
import type { Notice } from '@screens/alerts/notice';
import { notifySystem } from '@screens/alerts/notify-system';
import { noteStaffAlert, parseStaffAlert, staffAlertNotice } from '@screens/alerts/staff-alerts';
import { stationNotice } from '@screens/alerts/station-notice';
import { pendingRequests, TABLE_REQUESTS_PATH } from '@screens/alerts/table-requests';
import { bridge } from '@screens/base/bridge';
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import { readStored, writeStored } from '@screens/base/device-storage';
import { useErrorText } from '@screens/base/error-text';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import type { ShowToast } from '@screens/base/show-toast';
import { safePlayAlert } from '@screens/base/sounds/play-chime';
import { kitchenReadyNotice } from '@screens/kitchen/ready-notice';
import type { TableRequestDto, TableRequestKind } from '@shared/records/table-qr/table-requests';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

// Guests wait: this stays longer than other messages.
const TABLE_REQUEST_TOAST_MS = 10_000;

/**
 * A new kind of request does not compile until it has a text here.
 */
const GUESTS_WANT = {
  ORDER: 'tableQr.toast.order',
  BILL: 'tableQr.toast.bill',
  WAITER: 'tableQr.toast.waiter',
} as const satisfies Record<TableRequestKind, string>;

/**
 * With another key, the time stored on a till would no longer be found, and its next start would
 * count as the first.
 */
const TOLD_UNTIL_KEY = 'dazazedere.toldGuestsUntil';

/**
 * Returns the very time it stores, so a first start works with the same value as the next one will
 * read.
 */
function noteTold(): number {
  const now = Date.now();
  writeStored(TOLD_UNTIL_KEY, String(now));
  return now;
}

// Tells staff what happened elsewhere, on whichever screen they are.
export function useNotices(showToast: ShowToast, isSignedIn: boolean) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Outlives a sign-out: an order that is late is late for the next shift too.
  const seenStaffAlerts = useRef(new Set<string>());
  // Shared by pushes and readings: a request told through one is skipped when it comes through the
  // other.
  const toldRequests = useRef(new Set<string>());
  // Outlives a restart, as people do it when the line is down.
  const [toldUntil] = useState(() => Number(readStored(TOLD_UNTIL_KEY) ?? noteTold()));

  // An effect event sees the current texts and `showToast` without being a dependency, so a change
  // in them does not tell the waiting list again.
  const tellGuests = useEffectEvent(
    (requests: readonly Pick<TableRequestDto, 'id' | 'kind' | 'status' | 'tableName'>[]) => {
      // What staff have answered is no news to them.
      const news = requests.filter(({ id, status }) => status === 'PENDING' && !toldRequests.current.has(id));
      // Leaves before the time is noted, so a list without news moves nothing forward.
      if (news.length === 0) return;
      for (const { id } of news) toldRequests.current.add(id);
      // Meant for the next start. `toldUntil` keeps its value during this run, in which the ids
      // prevent repeats.
      noteTold();
      // Several requests become one toast, such as "Salon 3: … · Salon 4: …", with one sound.
      const text = news.map(({ kind, tableName: table }) => t(GUESTS_WANT[kind], { table })).join(' · ');
      showToast(text, 'warn', TABLE_REQUEST_TOAST_MS);
      safePlayAlert('announcement');
      notifySystem(t('tableQr.stripTitle'), text);
    },
  );
  // What guests ask for while the line is down is never pushed.
  const path = isSignedIn ? TABLE_REQUESTS_PATH : null;
  // Signed out, the path is null and there is nothing to read.
  const { data: waiting, refresh } = useCloudRead(path, pendingRequests, untilKnown);
  useKeepReading(refresh, { pushes: [reconnected] }, isSignedIn);
  useEffect(() => {
    // Only requests newer than the stored time are passed on. If that is 18:00:00, one from
    // 18:00:00 is left out and one from 18:00:01 is told, even if the till started at 18:10.
    if (waiting) tellGuests(waiting.filter(({ createdAt }) => Date.parse(createdAt) > toldUntil));
  }, [waiting]);

  useEffect(() => {
    function tell({ key, values, variant, sound }: Notice) {
      showToast(t(key, values), variant);
      if (sound) safePlayAlert(sound);
    }

    // Each subscription returns the function that ends it. Table requests are pushed with
    // `requestId` and renamed to `id`, so that they match the ids in the list.
    const ends = [
      bridge.integrations.onIncoming(({ dailyNumber }) =>
        showToast(t('alerts.incomingToast', { number: dailyNumber })),
      ),
      bridge.integrations.onAlert(({ messageKey }) =>
        showToast(errorText(messageKey, 'integrations.alertFallback'), 'warn'),
      ),
      bridge.update.onChanged(({ state, nextVersion, manualInstall }) => {
        // An update that has to be installed by hand is not announced here.
        if (state === 'downloaded' && !manualInstall)
          showToast(t('alerts.updateReady', { version: nextVersion ?? '' }));
      }),
      bridge.orders.onKitchenReady((order) => tell(kitchenReadyNotice(order))),
      bridge.print.onStationJob((job) => {
        const notice = stationNotice(job);
        if (notice) tell(notice);
      }),
      bridge.dispatch.onStaffAlert((payload) => {
        // A payload that cannot be parsed is dropped without a message.
        const alert = parseStaffAlert(payload);
        if (!alert) return;
        const notice = staffAlertNotice(alert);
        // The scope is checked first, so an alert that is told elsewhere is not noted as seen
        // here.
        if (notice.scope === 'app' && noteStaffAlert(seenStaffAlerts.current, alert)) tell(notice);
      }),
      bridge.orders.onTableRequest(({ requestId: id, ...request }) => tellGuests([{ id, ...request }])),
    ];
    // Runs also before the effect is set up again, for example with a new `t`. Otherwise old
    // listeners would stay and each event would be told twice.
    return () => {
      for (const end of ends) end();
    };
  }, [t, errorText, showToast]);
}
