/*
 * Draws the bar of quick controls above the orders: switches for the restaurant, automatic
 * accepting and automatic advancing, the average delivery time, and the platform chips. Values and
 * handlers come from the switches object, and the bar itself stores nothing. A control is locked
 * while isSaving reports its own name, so one slow save leaves the others usable.
 */
import { connectedAccounts } from '@core/board/platform-accounts';
import { IconButton } from '@screens/kit/icon-button';
import { Options } from '@screens/kit/options';
import { PlainSelect } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { ChevronDown, ChevronUp } from 'lucide-react';
import { type ReactNode, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { PlatformChips } from './platform-chips';
import type { Switches } from './use-switches';

export const AVG_DELIVERY_CHOICES: readonly number[] = [10, 15, 20, 25, 30, 40, 50, 60];

// What staff touch during service, and how the restaurant stands with the platforms.
export function QuickSettingsBar({ switches, onHide }: { switches: Switches; onHide: () => void }) {
  const { t } = useTranslation();
  const { ops, health, isOwner, autoAdvanceOn, isSaving } = switches;
  // The orders below stay where they are when the switches come.
  if (!ops) return <div className="h-11.5 shrink-0 xl:h-12" />;
  // Without a connected account the switch for accepting still works and only gains a hint.
  const hasAccounts = connectedAccounts(health).length > 0;
  // autoAdvanceOn is null until it is known: the switch is then drawn as off but locked, so nobody
  // can turn a value that was never read. Others than the owner see its state and a hint, but
  // cannot turn it. The courier firm's switch is fixed: off, disabled and without a handler.
  return (
    <div className="flex shrink-0 items-start gap-3.5 xl:gap-6.5">
      <QuickSwitch
        label={t('home.quickbar.restaurant')}
        isOn={ops.restaurantOpen}
        disabled={isSaving('restaurantOpen')}
        onTurn={switches.openRestaurant}
      />
      <QuickSwitch
        label={t('home.quickbar.autoAccept')}
        hint={hasAccounts ? undefined : t('home.quickbar.autoAcceptNone')}
        isOn={ops.autoAcceptPlatform}
        disabled={isSaving('autoAccept')}
        onTurn={switches.turnAutoAccept}
      />
      <QuickSwitch
        label={t('home.quickbar.autoAdvance')}
        hint={isOwner ? undefined : t('home.quickbar.ownerOnly')}
        isOn={autoAdvanceOn === true}
        disabled={autoAdvanceOn === null || !isOwner || isSaving('autoAdvance')}
        onTurn={switches.turnAutoAdvance}
      />
      <DeliveryMinutes
        minutes={ops.avgDeliveryMin}
        disabled={isSaving('avgDelivery')}
        onChange={switches.setDeliveryMinutes}
      />
      <div className="max-xl:hidden">
        <QuickSwitch label={t('home.quickbar.courierFirm')} hint={t('home.nav.soon')} isOn={false} disabled />
      </div>
      <PlatformChips health={health} className="ml-auto" />
      <IconButton label={t('home.quickbar.hide')} size="icon-xs" onClick={onHide}>
        <ChevronUp />
      </IconButton>
    </div>
  );
}

type QuickSwitchProps = {
  label: string;
  hint?: string;
  isOn: boolean;
  disabled: boolean;
  /**
   * Left out for a switch that is permanently disabled.
   */
  onTurn?: (isOn: boolean) => void;
};

/**
 * The label gives the switch its name, and the hidden text after it, tied on by the state id, says
 * open or closed in words.
 */
function QuickSwitch({ label, hint, isOn, disabled, onTurn }: QuickSwitchProps) {
  const { t } = useTranslation();
  const id = useId();
  return (
    <Labelled id={id} label={label} hint={hint}>
      <Switch
        aria-labelledby={id}
        aria-describedby={`${id}-state`}
        checked={isOn}
        disabled={disabled}
        onCheckedChange={onTurn}
      />
      <span id={`${id}-state`} className="sr-only">
        {t(isOn ? 'home.quickbar.open' : 'home.quickbar.closed')}
      </span>
    </Labelled>
  );
}

type DeliveryMinutesProps = { minutes: number; disabled: boolean; onChange: (minutes: number) => void };

/**
 * A number outside the fixed choices gets an option of its own, as the select could not show it
 * otherwise: 35 lands between 30 and 40. With 30 the Set drops the double and the list stays at
 * eight.
 */
function DeliveryMinutes({ minutes, disabled, onChange }: DeliveryMinutesProps) {
  const { t } = useTranslation();
  const id = useId();
  // The owner may have chosen any other number elsewhere.
  const choices = [...new Set([...AVG_DELIVERY_CHOICES, minutes])].sort((a, b) => a - b);
  // The arrow is pulled back over the select by its negative margin and ignores the pointer, so a
  // press on it reaches the select below.
  return (
    <Labelled id={id} label={t('home.quickbar.avgDelivery')}>
      <PlainSelect
        actsAtOnce
        aria-labelledby={id}
        value={String(minutes)}
        disabled={disabled}
        onChange={(choice) => onChange(Number(choice))}
        // Over its word, too, which a press would only focus.
        className="-ml-1 h-11.5 self-end rounded-control bg-transparent pt-5 pr-7 pl-1 font-semibold"
      >
        <Options values={choices} text={(choice) => t('home.quickbar.minutes', { count: choice })} />
      </PlainSelect>
      <ChevronDown aria-hidden className="pointer-events-none -ml-6 size-4.5" />
    </Labelled>
  );
}

/**
 * The id goes on the word alone, and the control points to it with aria-labelledby. Named by the
 * whole label, a switch would also carry its hidden state text in its name.
 */
type LabelledProps = { id: string; label: string; hint?: string; children: ReactNode };

// Word and control are one target.
const Labelled = ({ id, label, hint, children }: LabelledProps) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: it holds its control.
  <label title={hint} className="grid gap-1">
    <span id={id} className="text-2xs whitespace-nowrap text-dim xl:text-xs">
      {label}
    </span>
    <span className="flex h-6.5 items-center">{children}</span>
  </label>
);
