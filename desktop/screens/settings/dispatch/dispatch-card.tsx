/*
 * Edits how orders are handed to couriers and where this computer's dispatch map starts. Three
 * stores are involved: the automatic assignment switch reads and writes its own cloud endpoint,
 * the other rules go through the settings card's save, and the coordinates are only reported to
 * the parent with onPlaceChange. Rules are saved as soon as they are changed and are shown
 * optimistically until the save ends.
 */
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { NumberInput } from '@screens/kit/number-input';
import { Select } from '@screens/kit/select';
import { SettingsCard } from '@screens/kit/settings-card';
import { SettingsRow } from '@screens/kit/settings-row';
import { SwitchRow } from '@screens/kit/switch-row';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import type { DeviceSettings } from '@shared/device/device-settings';
import {
  type DispatchMethod,
  type DispatchRules,
  defaultDispatchRules,
  dispatchSettingsDtoSchema,
} from '@shared/records/dispatch/dispatch-rules';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

const FORBIDDEN = 403;
const PATH = '/dispatch/settings';

/**
 * The satisfies clause makes the compiler demand a text for each dispatch method, so a new method
 * can't be left out of the list. The order here is the order of the options.
 */
const METHODS = {
  leastLoaded: 'settings.dispatch.methodLeastLoaded',
  nearest: 'settings.dispatch.methodNearest',
  tour: 'settings.dispatch.methodTour',
} as const satisfies Record<DispatchMethod, string>;
/**
 * The limits on offer for packages per courier and, below, for extra minutes. A stored value
 * outside them is still shown, because LimitRow adds it.
 */
const PACKAGES = [1, 2, 3, 4];
const MINUTES = [10, 15, 20];

type Place = DeviceSettings['dispatch'];

type DispatchCardProps = SettingsCardInputs & { place: Place; onPlaceChange: (place: Place) => void };

// How orders find their couriers, and where this computer's dispatch map begins.
export function DispatchCard({ place, onPlaceChange, ...inputs }: DispatchCardProps) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  // Shown while it is on its way.
  const [chosen, setChosen] = useState<Partial<DispatchRules>>({});
  // Later spreads win: stored rules, or the defaults where none are stored, and then the change in
  // progress. With a stored limit of 2 and { maxPerCourier: 3 } on its way, the row already shows
  // 3.
  const rules = { ...(settings.dispatchRules ?? defaultDispatchRules), ...chosen };

  async function change(changes: Partial<DispatchRules>) {
    setChosen(changes);
    // Merges into the rules that save passes in, not into the rendered `rules`, so only the fields
    // in `changes` are altered. The whole object is written, since dispatchRules is one setting.
    // If none is stored yet, the defaults are written along with the change.
    await save(({ dispatchRules = defaultDispatchRules }) => ({
      dispatchRules: { ...dispatchRules, ...changes },
    }));
    // From here the stored settings decide again what is shown. After a save that resolved without
    // storing anything, the control therefore falls back to its former value.
    setChosen({});
  }

  return (
    <SettingsCard
      title={t('settings.dispatch.title')}
      description={t(inputs.ownerOnly ? 'settings.dispatch.ownerOnly' : 'settings.dispatch.autoAssignHint')}
    >
      <AutoAssignSwitch {...inputs} />
      <SettingsRow label={t('settings.dispatch.method')}>
        <Select
          actsAtOnce
          size="sm"
          value={rules.method}
          disabled={isLocked}
          onChange={(method) => change({ method })}
        >
          {Object.entries(METHODS).map(([method, label]) => (
            <option key={method} value={method}>
              {t(label)}
            </option>
          ))}
        </Select>
      </SettingsRow>
      <LimitRow
        label={t('settings.dispatch.maxPerCourier')}
        none={t('settings.dispatch.unlimited')}
        choices={PACKAGES}
        nameOf={String}
        value={rules.maxPerCourier}
        disabled={isLocked}
        onChange={(maxPerCourier) => change({ maxPerCourier })}
      />
      <LimitRow
        label={t('settings.dispatch.maxExtra')}
        none={t('settings.dispatch.off')}
        choices={MINUTES}
        nameOf={(count) => t('dispatch.track.minutes', { count })}
        value={rules.maxExtraMinutes}
        disabled={isLocked}
        onChange={(maxExtraMinutes) => change({ maxExtraMinutes })}
      />
      {(['groupSameDirection', 'logAssignments'] as const).map((key) => (
        <SwitchRow
          key={key}
          label={t(`settings.dispatch.${key}`)}
          checked={rules[key]}
          disabled={isLocked}
          onCheckedChange={(isOn) => change({ [key]: isOn })}
        />
      ))}
      <div className="flex flex-col gap-2 py-2.5">
        <div className="flex gap-2">
          {(['restaurantLat', 'restaurantLng'] as const).map((key) => (
            <Field key={key} label={t(`settings.dispatch.${key}`)} className="flex-1">
              <NumberInput
                size="sm"
                decimals={20}
                placeholder={key === 'restaurantLat' ? '40.9903' : '29.0303'}
                value={place[key]}
                onChange={(degrees) => onPlaceChange({ ...place, [key]: degrees })}
              />
            </Field>
          ))}
        </div>
        <Hint>{t('settings.dispatch.restaurantHint')}</Hint>
      </div>
    </SettingsCard>
  );
}

/**
 * Kept apart from the other rules because its value lives behind PATH rather than in the card's
 * settings. It takes only ownerOnly and onError from the inputs and tracks its own busy state, so
 * switching it doesn't go through `change` above.
 */
function AutoAssignSwitch({ ownerOnly, onError }: SettingsCardInputs) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const { data, replace } = useCloudRead(PATH, dispatchSettingsDtoSchema);

  // Nothing is shown ahead of the answer here: the switch keeps its old position, disabled, until
  // the cloud has replied.
  const change = (autoAssignEnabled: boolean) =>
    run('switch', async () => {
      const sent = await sendCloud('POST', PATH, { autoAssignEnabled }, dispatchSettingsDtoSchema);
      // A failed answer doesn't prove that the change was not made, for instance when the reply
      // was lost. The last argument tells whether the settings as they are now already hold the
      // wanted value.
      const answer = await orDoneAnyway(
        sent,
        PATH,
        dispatchSettingsDtoSchema,
        (now) => now.autoAssignEnabled === autoAssignEnabled,
      );
      // Puts the answered settings in place of the ones read before, which is what moves the
      // switch.
      if (answer.ok) return replace(answer.data);
      // A 403 gets the text about owners instead of the general one for its error key.
      onError(answer.status === FORBIDDEN ? t('settings.dispatch.ownerOnly') : errorText(answer.errorKey));
    });

  return (
    <SwitchRow
      label={t('settings.dispatch.autoAssign')}
      checked={data?.autoAssignEnabled ?? false}
      disabled={ownerOnly || !data || isBusy('switch')}
      onCheckedChange={change}
    />
  );
}

type LimitRowProps = {
  label: string;
  // What no limit is called.
  none: string;
  choices: readonly number[];
  nameOf: (choice: number) => string;
  /**
   * Null means no limit. It is a value of its own and not the same as 0.
   */
  value: number | null;
  disabled: boolean;
  onChange: (value: number | null) => void;
};

/**
 * A row for a numeric limit that may be absent. A select deals in strings, so null travels as ''
 * and comes back as null, while "3" comes back as 3. A stored 5 with the choices 1 to 4 gives the
 * options 1, 2, 3, 4 and 5. Without that extra option the select would have no entry matching its
 * value.
 */
function LimitRow({ label, none, choices, nameOf, value, disabled, onChange }: LimitRowProps) {
  // Another program may have stored a limit that isn't offered here.
  const all = value === null || choices.includes(value) ? choices : [...choices, value];
  return (
    <SettingsRow label={label}>
      <Select
        actsAtOnce
        size="sm"
        value={String(value ?? '')}
        disabled={disabled}
        onChange={(text) => onChange(text ? Number(text) : null)}
      >
        <option value="">{none}</option>
        {all.map((choice) => (
          <option key={choice} value={choice}>
            {nameOf(choice)}
          </option>
        ))}
      </Select>
    </SettingsRow>
  );
}
