import { useIsOwner } from '@screens/frame/session';
import { lockedServerUrl } from '@screens/frame/sign-in/locked-server-url';
import type { ToastVariant } from '@screens/kit/use-toast';
import { PickupBoardCard } from '@screens/kitchen/pickup-board-card';
import { AutoAdvanceCard } from '@screens/orders-board/board/switches/auto-advance-card';
import type { DeviceSettings } from '@shared/device/device-settings';
import { useTranslation } from 'react-i18next';
import { CallAutoOpenCard } from './caller-id/call-auto-open-card';
import { CallerIdCard } from './caller-id/caller-id-card';
import { PhoneDeliveryFeeCard } from './caller-id/phone-delivery-fee-card';
import { AppearanceCard } from './device/appearance-card';
import { DevicePrefsCard } from './device/device-prefs-card';
import { SoundsCard } from './device/sounds-card';
import { UpdateCard } from './device/update-card';
import { PrinterCards } from './printer/printer-cards';
import type { PrinterTools } from './printer/use-printer-tools';
import { ServerCard } from './server-card';
import type { SettingsTabKey } from './settings-tabs';

export type SettingsCardsProps = {
  form: DeviceSettings;
  onChange: (changes: Partial<DeviceSettings>) => void;
  printerTools: PrinterTools;
  showToast: (message: string, variant?: ToastVariant) => void;
};

export function SettingsCards({ tab, ...settings }: SettingsCardsProps & { tab: SettingsTabKey }) {
  const { form, onChange, showToast } = settings;
  const isOwner = useIsOwner();
  const showError = (message: string) => showToast(message, 'err');

  switch (tab) {
    case 'general':
      if (lockedServerUrl(document)) return <NotBuiltYet />;
      return <ServerCard serverUrl={form.serverUrl} onChange={(serverUrl) => onChange({ serverUrl })} />;
    case 'orders':
      if (!isOwner) return <NotBuiltYet />;
      return <PickupBoardCard onError={showError} onSaved={showToast} />;
    case 'printer':
      return <PrinterCards {...settings} />;
    case 'callerId':
      return (
        <>
          <CallerIdCard serverUrl={form.serverUrl} />
          <CallAutoOpenCard />
          <PhoneDeliveryFeeCard ownerOnly={!isOwner} onError={showError} />
        </>
      );
    case 'dispatch':
      return <AutoAdvanceCard ownerOnly={!isOwner} onError={showError} />;
    case 'device':
      return (
        <>
          <AppearanceCard />
          <SoundsCard />
          <DevicePrefsCard />
          <UpdateCard />
        </>
      );
    default:
      return <NotBuiltYet />;
  }
}

function NotBuiltYet() {
  const { t } = useTranslation();
  return <p className="py-8 text-center text-dim">{t('settingsHub.soon')}</p>;
}
