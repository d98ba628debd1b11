/*
 * Puts the printer tab together behind two locks. Staff access decides first whether the tab shows
 * more than a short refusal, and the manager PIN gate then stands before all the cards at once.
 * The cards for the printer and the print station feed their changes into the shared settings
 * form.
 */
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import { KitchenStationsCard } from '@screens/kitchen/stations/kitchen-stations-card';
import { useTranslation } from 'react-i18next';
import { PrinterPinGate } from '../pin/printer-pin-gate';
import { ReceiptCustomCard } from '../receipt/receipt-custom-card';
import type { SettingsTabProps } from '../tabs/tab-props';
import { PrintStationCard } from './print-station-card';
import { PrinterCard } from './printer-card';

export function PrinterCards({ form, onChange, printerTools, receipt, showToast }: SettingsTabProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const isOpen = useStaffAccess().canOpen('printerSettings');
  const hasPin = useRestaurantSettings()?.hasManagerPin ?? false;
  // Stays below the hooks, since React needs the same hooks to run in every render.
  if (!isOpen) return <p className="py-8 text-center text-dim">{t('staffAccess.blocked')}</p>;
  // The printer card sends partial changes, so they are spread over the current printer: a new
  // port keeps the host and the columns.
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
      <ReceiptCustomCard receipt={receipt} />
    </PrinterPinGate>
  );
}
