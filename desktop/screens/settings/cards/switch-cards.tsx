/*
 * Six cards whose switches show the restaurant settings and save on each press. A setting that is
 * a plain boolean sends just its new value. One that sits in a block, as in homeModules,
 * staffAlerts and tableQr, is written into a copy of the newest block that save hands over, so the
 * other keys keep what another till gave them. No card holds state of its own: the switches follow
 * settings and are disabled while isLocked.
 */
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { HOME_MODULE_KEYS } from '@shared/records/settings-blocks/home-modules';
import { useTranslation } from 'react-i18next';

// The cards that hold nothing but switches.

export function HomeModulesCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // Draws one switch for each key in HOME_MODULE_KEYS, in that order, so a new key also needs a
  // label under settings.homeModules. The patch carries the whole block with one key changed; the
  // key alone would make a block without the others.
  return (
    <SettingsCard title={t('settings.homeModules.title')}>
      {HOME_MODULE_KEYS.map((key) => (
        <SwitchRow
          key={key}
          label={t(`settings.homeModules.${key}`)}
          checked={settings.homeModules[key]}
          disabled={isLocked}
          onCheckedChange={(isOn) =>
            save(({ homeModules }) => ({ homeModules: { ...homeModules, [key]: isOn } }))
          }
        />
      ))}
    </SettingsCard>
  );
}

export function ReferencesCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // The contact switch works only while the restaurant is shown in the references. Turning the
  // first switch off sends no change for the second, so its choice is still there when the first
  // is turned on again.
  return (
    <SettingsCard title={t('settings.references.title')}>
      <SwitchRow
        label={t('settings.references.toggle')}
        checked={settings.showInReferences}
        disabled={isLocked}
        onCheckedChange={(showInReferences) => save(() => ({ showInReferences }))}
      />
      <SwitchRow
        label={t('settings.references.contact')}
        checked={settings.showContactInReferences}
        disabled={isLocked || !settings.showInReferences}
        onCheckedChange={(showContactInReferences) => save(() => ({ showContactInReferences }))}
      />
    </SettingsCard>
  );
}

export function StaffAlertsCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // The keys are written out here, and as const keeps them as literal types, so that they fit both
  // the label and the index into staffAlerts. Their order is the order of the switches.
  return (
    <SettingsCard title={t('settings.staffAlerts.title')}>
      {(['orders', 'geofence'] as const).map((key) => (
        <SwitchRow
          key={key}
          label={t(`settings.staffAlerts.${key}`)}
          checked={settings.staffAlerts[key]}
          disabled={isLocked}
          onCheckedChange={(isOn) =>
            save(({ staffAlerts }) => ({ staffAlerts: { ...staffAlerts, [key]: isOn } }))
          }
        />
      ))}
    </SettingsCard>
  );
}

export function KitchenScreenCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // The patch names kitchenScreen alone, so it needs no newest value and touches no other setting.
  return (
    <SettingsCard title={t('kitchen.title')}>
      <SwitchRow
        label={t('kitchen.settingLabel')}
        checked={settings.kitchenScreen}
        disabled={isLocked}
        onCheckedChange={(kitchenScreen) => save(() => ({ kitchenScreen }))}
      />
    </SettingsCard>
  );
}

export function TableQrCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // Ordering and calls are independent: neither switch disables the other, unlike the pair in
  // ReferencesCard. Each save still copies the newest tableQr, because both live in the same
  // block.
  return (
    <SettingsCard title={t('tableQr.settings.title')}>
      {(['ordering', 'calls'] as const).map((key) => (
        <SwitchRow
          key={key}
          label={t(`tableQr.settings.${key}`)}
          checked={settings.tableQr[key]}
          disabled={isLocked}
          onCheckedChange={(isOn) => save(({ tableQr }) => ({ tableQr: { ...tableQr, [key]: isOn } }))}
        />
      ))}
    </SettingsCard>
  );
}

export function StockAutoSoldOutCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // The switch carries a hint besides its label. As with the other plain booleans, the new value
  // is the whole patch.
  return (
    <SettingsCard title={t('settings.stockAutoSoldOut.title')}>
      <SwitchRow
        label={t('settings.stockAutoSoldOut.label')}
        hint={t('settings.stockAutoSoldOut.hint')}
        checked={settings.stockAutoSoldOut}
        disabled={isLocked}
        onCheckedChange={(stockAutoSoldOut) => save(() => ({ stockAutoSoldOut }))}
      />
    </SettingsCard>
  );
}
