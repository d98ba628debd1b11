/*
 * Shows staff whether customers can order online, with a switch each for delivery and pickup and a
 * short summary of the hours, area, discounts and number behind it. What is shown is worked out
 * from the `settings` prop on each render; no copy is kept here. A switch sends its change through
 * `turn` and moves when the changed settings come back as a prop. The summary rows don't edit
 * anything: their buttons ask the caller to open the matching tab.
 */
import { joinMessages } from '@core/online-ordering/message';
import {
  discountChips,
  onlineAvailability,
  openStatus,
  orderingNotes,
  zoneSummary,
} from '@core/online-ordering/order-page';
import { useErrorText } from '@screens/base/error-text';
import { displayPhone } from '@screens/base/format';
import { changeRestaurantSettings } from '@screens/base/restaurant-settings';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { AwaitedSettings } from '@screens/kit/settings-draft/awaited-settings';
import { Switch } from '@screens/kit/switch';
import { useMapsConfig } from '@screens/maps/maps-config';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Ties each mode to its settings field. The switch reads through this table and `turn` writes
 * through it, so both stay on the same field.
 */
const MODES = { delivery: 'onlineDeliveryEnabled', pickup: 'onlinePickupEnabled' } as const;

type OrderPagePanelProps = {
  /**
   * Null until the settings are known; the card then keeps its title and shows `AwaitedSettings`
   * in place of the panel.
   */
  settings: RestaurantSettingsDto | null;
  readOnly: boolean;
  now: number;
  showToast: ShowToast;
  onNavigate: (tab: 'hours' | 'zones' | 'discounts' | 'advert') => void;
};

// Whether customers can order by themselves, and what they see at this moment.
export function OrderPagePanel({ settings, readOnly, now, showToast, onNavigate }: OrderPagePanelProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // A failed change is told in a toast and alters nothing here, so the switch goes on showing the
  // value from the settings.
  const { send, isBusy } = useSend((errorKey) =>
    showToast(errorText(errorKey, 'whatsapp.admin.saveFailed'), 'err'),
  );
  // Nobody is warned of what isn't known yet.
  const hasMaps = useMapsConfig()?.configured ?? true;

  // Sends a single field: turning pickup off sends `{ onlinePickupEnabled: false }`. Both modes
  // share the busy key 'mode', so both switches are disabled while one change is under way and two
  // changes can't cross.
  const turn = (mode: keyof typeof MODES, isOn: boolean) =>
    send('mode', () => changeRestaurantSettings({ [MODES[mode]]: isOn }));

  // `panel` is a function declaration, so it can be called above the place where it stands. It
  // takes the settings as a parameter because the null check made here wouldn't carry over into
  // its body.
  return (
    <Card className="gap-0 px-4 py-3 xl:px-5 xl:py-4">
      <CardTitle>{t('whatsapp.admin.page.title')}</CardTitle>
      {readOnly && <Hint>{t('whatsapp.admin.ownerOnly')}</Hint>}
      {settings ? panel(settings) : <AwaitedSettings />}
    </Card>
  );

  function panel(known: RestaurantSettingsDto) {
    // Gives for each mode the reason it can't be ordered, or nothing if it can. The same result
    // feeds the chips beside the switches and the notes at the bottom, so the two can't disagree.
    const availability = onlineAvailability(known, hasMaps);
    // Judged at `now`, so the chip changes with the time as soon as the caller passes a later one.
    const status = openStatus(known, now);
    // Each chip uses its translation key as its React key, so a key may appear just once in this
    // list.
    const discounts = discountChips(known);
    return (
      <>
        {(['delivery', 'pickup'] as const).map((mode) => {
          // 'switchedOff' gets no chip, since the switch beside it already says so. Other reasons
          // do: delivery can be switched on and still show a warning that the shop has no
          // location. The switch stays usable then, as it is disabled for `readOnly` and a running
          // change alone.
          const reason = availability[mode];
          return (
            <Field
              key={mode}
              inline
              className="min-h-13 border-t first-of-type:border-0"
              label={
                <span className="flex items-center gap-3 text-base">
                  {t(`whatsapp.admin.page.${mode}`)}
                  {reason && reason !== 'switchedOff' && (
                    <Chip tone="warn">{t(`whatsapp.admin.page.reason.${reason}`)}</Chip>
                  )}
                </span>
              }
            >
              <Switch
                checked={known[MODES[mode]]}
                disabled={readOnly || isBusy('mode')}
                onCheckedChange={(isOn) => turn(mode, isOn)}
              />
            </Field>
          );
        })}
        <h3 className="border-t pt-4 pb-1 text-lg font-semibold">{t('whatsapp.admin.overview.title')}</h3>
        <dl className="divide-y">
          <OverviewRow
            label={t('whatsapp.admin.overview.ordering')}
            action={t('whatsapp.admin.overview.goHours')}
            onGo={() => onNavigate('hours')}
          >
            <Chip tone={status.tone}>{t(status.key, status.values)}</Chip>
          </OverviewRow>
          <OverviewRow
            label={t('whatsapp.admin.overview.area')}
            action={t('whatsapp.admin.overview.goZones')}
            onGo={() => onNavigate('zones')}
          >
            {joinMessages(t, zoneSummary(known))}
          </OverviewRow>
          <OverviewRow
            label={t('whatsapp.admin.overview.discounts')}
            action={t('whatsapp.admin.overview.goDiscounts')}
            onGo={() => onNavigate('discounts')}
          >
            {discounts.map(({ key, values }) => (
              <Chip key={key}>{t(key, values)}</Chip>
            ))}
            {discounts.length === 0 && (
              <span className="font-normal text-dim">{t('whatsapp.admin.overview.none')}</span>
            )}
          </OverviewRow>
          <OverviewRow
            label={t('whatsapp.admin.overview.number')}
            action={t('whatsapp.admin.overview.goAdvert')}
            onGo={() => onNavigate('advert')}
          >
            {known.whatsappNumber ? (
              displayPhone(known.whatsappNumber)
            ) : (
              <Chip tone="warn">{t('whatsapp.admin.overview.notSet')}</Chip>
            )}
          </OverviewRow>
        </dl>
        {orderingNotes(availability).map((note) => (
          <p key={note} className="flex items-center gap-2 border-t pt-3 pb-1 text-sm font-medium">
            <TriangleAlert aria-hidden className="shrink-0 text-warn" />
            {t(`whatsapp.admin.page.note.${note}`)}
          </p>
        ))}
      </>
    );
  }
}

/**
 * `children` land in a wrapping flex row, so a caller may pass plain text, one chip or several.
 */
type OverviewRowProps = { label: string; action: string; onGo: () => void; children: ReactNode };

// The buttons share one width, so that they read as one column of ways out.
const OverviewRow = ({ label, action, onGo, children }: OverviewRowProps) => (
  <div className="grid min-h-15 grid-cols-[minmax(0,1fr)_96px] items-center gap-3 py-2">
    <div className="flex min-w-0 flex-col gap-1 xl:flex-row xl:items-center">
      <dt className="w-40 shrink-0 text-xs text-dim xl:text-sm">{label}</dt>
      <dd className="flex min-w-0 flex-wrap gap-1.5 font-semibold">{children}</dd>
    </div>
    <Button variant="outline" size="xs" onClick={onGo}>
      {action}
    </Button>
  </div>
);
