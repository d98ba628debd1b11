import type { Notice } from '@screens/alerts/notice';
import { notifySystem } from '@screens/alerts/notify-system';
import { noteStaffAlert, parseStaffAlert, staffAlertNotice } from '@screens/alerts/staff-alerts';
import { stationNotice } from '@screens/alerts/station-notice';
import { tableRequestNotice } from '@screens/alerts/table-request-notice';
import { bridge } from '@screens/base/bridge';
import { useErrorText } from '@screens/base/error-text';
import type { ToastVariant } from '@screens/base/show-toast';
import { safePlayAlert } from '@screens/base/sounds/play-chime';
import { kitchenReadyNotice } from '@screens/kitchen/ready-notice';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

// Guests wait: this stays longer than other messages.
const TABLE_REQUEST_TOAST_MS = 10_000;

// Tells staff what happened elsewhere, on whichever screen they are.
export function useNotices(showToast: (text: string, variant?: ToastVariant, durationMs?: number) => void) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Outlives a sign-out: an order that is late is late for the next shift too.
  const seenStaffAlerts = useRef(new Set<string>());

  useEffect(() => {
    function tell({ key, values, variant, sound }: Notice, durationMs?: number) {
      const text = t(key, values);
      showToast(text, variant, durationMs);
      if (sound) safePlayAlert(sound);
      return text;
    }

    const ends = [
      bridge.integrations.onIncoming(({ dailyNumber }) =>
        showToast(t('alerts.incomingToast', { number: dailyNumber })),
      ),
      bridge.integrations.onAlert(({ messageKey }) =>
        showToast(errorText(messageKey, 'integrations.alertFallback'), 'warn'),
      ),
      bridge.update.onChanged(({ state, nextVersion, manualInstall }) => {
        if (state === 'downloaded' && !manualInstall)
          showToast(t('alerts.updateReady', { version: nextVersion ?? '' }));
      }),
      bridge.orders.onKitchenReady((order) => tell(kitchenReadyNotice(order))),
      bridge.print.onStationJob((job) => {
        const notice = stationNotice(job);
        if (notice) tell(notice);
      }),
      bridge.dispatch.onStaffAlert((payload) => {
        const alert = parseStaffAlert(payload);
        if (!alert) return;
        const notice = staffAlertNotice(alert);
        if (notice.scope === 'app' && noteStaffAlert(seenStaffAlerts.current, alert)) tell(notice);
      }),
      bridge.orders.onTableRequest((request) => {
        const notice = tableRequestNotice(request);
        if (notice) notifySystem(t('tableQr.stripTitle'), tell(notice, TABLE_REQUEST_TOAST_MS));
      }),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [t, errorText, showToast]);
}
