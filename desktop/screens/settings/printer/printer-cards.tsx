import { PrinterPinGate } from '@screens/frame/pin/printer-pin-gate';
import { useRestaurantSettings } from '@screens/frame/restaurant-settings';
import { useIsOwner } from '@screens/frame/session';
import { useStaffAccess } from '@screens/frame/staff-access/use-staff-access';
import { KitchenStationsCard } from '@screens/kitchen/stations/kitchen-stations-card';
import { useTranslation } from 'react-i18next';
import type { SettingsCardsProps } from '../settings-cards';
import { PrintStationCard } from './print-station-card';
import { PrinterCard } from './printer-card';

export function PrinterCards({ form, onChange, printerTools, showToast }: SettingsCardsProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const isOpen = useStaffAccess().canOpen('printerSettings');
  const hasPin = useRestaurantSettings()?.hasManagerPin ?? false;
  if (!isOpen) return <p className="py-8 text-center text-dim">{t('staffAccess.blocked')}</p>;
  return (
    <PrinterPinGate hasPin={hasPin}>
      <PrinterCard
        printer={form.printer}
        onChange={(changes) => onChange({ printer: { ...form.printer, ...changes } })}
        tools={printerTools}
        showToast={showToast}
      />
      <PrintStationCard
        enabled={form.printStation.enabled}
        onSaved={(printStation) => onChange({ printStation })}
        onToast={showToast}
      />
      <KitchenStationsCard
        ownerOnly={!isOwner}
        onError={(message) => showToast(message, 'err')}
        onSaved={showToast}
      />
    </PrinterPinGate>
  );
}
