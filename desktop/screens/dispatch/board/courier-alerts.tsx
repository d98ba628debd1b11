import { parseStaffAlert, staffAlertNotice } from '@screens/alerts/staff-alerts';
import { bridge } from '@screens/base/bridge';
import { safePlayAlert } from '@screens/base/sounds/play-chime';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';

// Tells of couriers who leave the area and come back. Every other alert is told on all screens.
export function CourierAlerts() {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  useEffect(
    () =>
      bridge.dispatch.onStaffAlert((payload) => {
        const alert = parseStaffAlert(payload);
        const notice = alert && staffAlertNotice(alert);
        if (notice?.scope !== 'dispatch') return;
        showToast(t(notice.key, notice.values), notice.variant);
        if (notice.sound) safePlayAlert(notice.sound);
      }),
    [t, showToast],
  );
  return <Toast toast={toast} />;
}
