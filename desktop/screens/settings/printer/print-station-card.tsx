/*
 * Turns the print station on or off and stores the choice at once, without waiting for the form to
 * be saved. The switch shows the enabled prop, which this card changes only through onSaved, after
 * the bridge has answered.
 */
import { bridge } from '@screens/base/bridge';
import type { ToastVariant } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import type { PrintStationSettings } from '@shared/device/device-settings';
import { useTranslation } from 'react-i18next';

type PrintStationCardProps = {
  enabled: boolean;
  onSaved: (printStation: PrintStationSettings) => void;
  onToast: (message: string, variant?: ToastVariant) => void;
};

// Whether this till prints the receipts that staff phones ask for.
export function PrintStationCard({ enabled, onSaved, onToast }: PrintStationCardProps) {
  const { t } = useTranslation();
  const { press, isBusy } = useSend(() => onToast(t('settings.saveFailed'), 'err'));

  // Saved by itself: unsaved edits of the printer beside it stay unsaved.
  const change = (next: boolean) =>
    press('station', async () => {
      // Reads the stored settings afresh because set is given the whole object: building it from
      // the form would store the unsaved edits as well.
      const stored = await bridge.settings.get();
      const saved = await bridge.settings.set({ ...stored, printStation: { enabled: next } });
      // Passes on what the bridge gave back rather than what was asked for.
      onSaved(saved.printStation);
      onToast(t('settings.printer.station.saved'));
    });

  return (
    <SettingsCard
      title={t('settings.printer.station.title')}
      description={t('settings.printer.station.desc')}
    >
      <SwitchRow
        label={t('settings.printer.station.toggle')}
        hint={t('settings.printer.station.hint')}
        checked={enabled}
        disabled={isBusy('station')}
        onCheckedChange={change}
      />
    </SettingsCard>
  );
}
