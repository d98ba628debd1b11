/*
 * Holds the settings screen together: it picks the open tab and keeps the unsaved edits of device,
 * profile, shop place, receipt and table charges above the tabs, so they outlive a change of tab.
 * Each tab gets these states as props and changes them through their own functions. The bar's
 * button saves the device first and then, for the owner, each restaurant part that is dirty.
 * Messages from those parts pass through showOutcome, which remembers the last refusal so that it
 * can be repeated at the end. A field that can't be read keeps its tab open.
 */
import { useErrorText } from '@screens/base/error-text';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { loadRestaurantSettings, useRestaurantSettingsError } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import type { ShowToast } from '@screens/base/show-toast';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { Badge } from '@screens/kit/badge';
import { BarSaveButton } from '@screens/kit/bar-save-button';
import { ErrorBox } from '@screens/kit/error-box';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { Bar, BarTitle } from '@screens/kit/top-bar/bar';
import { SubBarStart } from '@screens/kit/top-bar/sub-bar-start';
import { useToast } from '@screens/kit/use-toast';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useTableCharges } from './cards/use-table-charges';
import { useShopPlace } from './dispatch/use-shop-place';
import { usePrinterTools } from './printer/use-printer-tools';
import { useRestaurantProfile } from './profile/use-restaurant-profile';
import { useReceipt } from './receipt/use-receipt';
import { SettingsCards } from './settings-cards';
import { SETTINGS_TABS, type SettingsTabKey, tabHasSaveButton } from './settings-tabs';
import { useDeviceForm } from './use-device-form';

export default function Settings({ initialTab, onBack }: ScreenProps['settings']) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  const [tab, setTab] = useState<SettingsTabKey>(initialTab);
  const ownerOnly = !useIsOwner();
  const errorText = useErrorText();
  const unreadKey = useRestaurantSettingsError();
  // The last argument is true only while an error stands for the restaurant's settings. A push
  // that tells of a new connection then leads to another reading.
  useKeepReading(loadRestaurantSettings, { pushes: [reconnected] }, unreadKey !== null);
  const device = useDeviceForm();
  const unreadable = useInvalidFields();
  const printerTools = usePrinterTools(tab === 'printer');
  // A ref rather than state: saveRestaurant has to see a refusal in the same run, and a state
  // value would still be the one from its own render.
  const refusal = useRef<string | null>(null);
  const showOutcome: ShowToast = (message, variant) => {
    if (variant === 'err') refusal.current = message;
    showToast(message, variant);
  };
  const profile = useRestaurantProfile(showOutcome);
  const shopPlace = useShopPlace(device, showOutcome);
  const receipt = useReceipt(ownerOnly, showOutcome);
  const charges = useTableCharges({ ownerOnly, onError: (message) => showOutcome(message, 'err') });

  // Figures and addresses that can't be read are only in their fields, and would go with them.
  function openTab(next: SettingsTabKey) {
    const field = unreadable.element;
    // Only the field that is registered as unreadable holds the tab; ordinary unsaved edits don't,
    // as their state lives in this component.
    if (!field) return setTab(next);
    // Left, it says what is wrong.
    field.blur();
    field.scrollIntoView({ block: 'center' });
  }

  async function save() {
    // A failure here ends the save before any request for the restaurant's parts, and their edits
    // stay for the next press.
    if (!(await device.save())) {
      showToast(t('settings.saveFailed'), 'err');
      return false;
    }
    // For anyone but the owner the save ends with the device, and that counts as complete.
    const isSaved = ownerOnly || (await saveRestaurant());
    if (isSaved) showToast(t('settings.saved'));
    return isSaved;
  }

  // Each of these tells for itself how it went. What was refused is told last.
  async function saveRestaurant() {
    // Cleared for each run, or a refusal from an earlier press would be told again after a save
    // that went well.
    refusal.current = null;
    // A part without edits counts as saved. Each result gets its own name instead of being
    // chained, so a refused place doesn't keep the profile, receipt and charges from being tried.
    // They run one after another, which also fixes the order of their messages.
    const isPlaced = !shopPlace.isDirty || (await shopPlace.saveChosen());
    const isNamed = !profile.dirty || (await profile.save());
    const isWorded = !receipt.isDirty || (await receipt.save());
    const isCharged = !charges.isDirty || (await charges.save());
    // A part saved after the refused one may have shown its success over the refusal. If several
    // were refused, the last one is repeated.
    if (refusal.current) showToast(refusal.current, 'err');
    return isPlaced && isNamed && isWorded && isCharged;
  }

  return (
    <InvalidFieldsContext value={unreadable}>
      <div className="flex h-full min-h-0 flex-col">
        <Bar>
          <SubBarStart onBack={onBack} />
          <BarTitle label={t('settings.title')}>{t('settings.generalTitle')}</BarTitle>
          {tabHasSaveButton(tab) && <BarSaveButton disabled={!device.form} onSave={save} />}
        </Bar>
        {device.form ? (
          <Tabs
            orientation="vertical"
            value={tab}
            onValueChange={(next) => openTab(next as SettingsTabKey)}
            className="flex-1 gap-0"
          >
            <div className="w-56 shrink-0 overflow-y-auto p-4 pr-1 max-xl:w-44 max-xl:p-2 max-xl:pr-1">
              <SettingsTabList />
            </div>
            {/* Each begins at its top. */}
            <TabsContent key={tab} value={tab} className="overflow-y-auto p-4 max-xl:p-2">
              <div className="flex max-w-250 flex-col gap-2 xl:gap-3">
                <ErrorBox>{unreadKey && errorText(unreadKey)}</ErrorBox>
                <SettingsCards
                  tab={tab}
                  form={device.form}
                  onChange={device.change}
                  printerTools={printerTools}
                  ownerOnly={ownerOnly}
                  profile={profile}
                  shopPlace={shopPlace}
                  receipt={receipt}
                  charges={charges}
                  showToast={showToast}
                  showError={(message) => showToast(message, 'err')}
                />
              </div>
            </TabsContent>
          </Tabs>
        ) : (
          <p className="p-8 text-center text-dim">{t('common.loading')}</p>
        )}
        <Toast toast={toast} />
      </div>
    </InvalidFieldsContext>
  );
}

function SettingsTabList() {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const isPrinterOpen = useStaffAccess().canOpen('printerSettings');
  return (
    <TabsList aria-label={t('settings.title')}>
      {SETTINGS_TABS.filter((key) => key !== 'staff' || isOwner).map((key) => {
        // A closed printer tab stays in the list, disabled and with a badge, whereas the staff tab
        // is left out altogether for anyone but the owner.
        const isClosed = key === 'printer' && !isPrinterOpen;
        return (
          <TabsTrigger key={key} value={key} disabled={isClosed}>
            {t(`settings.tabs.${key}`)}
            {isClosed && <Badge className="ml-auto">{t('launcher.tagOff')}</Badge>}
          </TabsTrigger>
        );
      })}
    </TabsList>
  );
}
