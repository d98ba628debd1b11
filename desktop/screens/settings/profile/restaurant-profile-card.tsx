/*
 * Shows the restaurant's logo, name, phone and address, and lets them be changed unless the card
 * is locked. The state and the saving live in the profile object from the parent; the card draws
 * it and calls its functions. The three texts are edited as a draft and go out together on submit,
 * while the logo has its own actions and its own busy flag.
 */
import { firstLetter } from '@core/name-initials';
import type { ProfileField } from '@core/settings/profile-draft';
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { PictureButton } from '@screens/kit/pictures/picture-button';
import { SettingsCard } from '@screens/kit/settings-card';
import { TextInput } from '@screens/kit/text-input';
import {
  RESTAURANT_ADDRESS_MAX,
  RESTAURANT_NAME_MAX,
  RESTAURANT_PHONE_MAX,
} from '@shared/records/accounts/restaurant-profile';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import type { RestaurantProfileState } from './use-restaurant-profile';

/**
 * The satisfies check makes the build fail if a profile field has no entry here. The length limits
 * come from the shared profile record, so they needn't be repeated.
 */
const INPUTS = {
  name: { autoComplete: 'organization', maxLength: RESTAURANT_NAME_MAX },
  phone: { type: 'tel', autoComplete: 'tel', maxLength: RESTAURANT_PHONE_MAX },
  address: { autoComplete: 'street-address', maxLength: RESTAURANT_ADDRESS_MAX },
} as const satisfies Record<ProfileField, Partial<ComponentProps<typeof TextInput>>>;

/**
 * When ownerOnly is true the card can be read but not changed: the inputs and buttons are
 * disabled, and the description says why.
 */
type RestaurantProfileCardProps = { profile: RestaurantProfileState; ownerOnly: boolean };

export function RestaurantProfileCard({ profile, ownerOnly }: RestaurantProfileCardProps) {
  const { t } = useTranslation();
  const { isLoaded, errorKey, draft, errors, dirty, saving, onChange, save } = profile;

  // Builds a field from its name, which picks the label, the draft value, the error and the input
  // attributes. It is called as a plain function on purpose of identity: a component defined in
  // here would be a new one at each render, and its input would lose the focus while typing.
  const field = (name: ProfileField) => {
    // Errors are translation keys. Without one, the falsy value goes through and nothing is
    // translated.
    const error = errors[name];
    return (
      <Field label={t(`settings.profile.${name}`)} error={error && t(error)}>
        <TextInput
          size="sm"
          placeholder={t(`settings.profile.${name}Placeholder`)}
          disabled={ownerOnly}
          value={draft[name]}
          onChange={(text) => onChange({ [name]: text })}
          {...INPUTS[name]}
        />
      </Field>
    );
  };

  // The error key matters only until the profile is loaded, where it tells a failed load from one
  // still running.
  return (
    <SettingsCard
      title={t('settings.profile.title')}
      description={ownerOnly && t('settings.profile.ownerOnly')}
    >
      {isLoaded ? (
        <div className="flex flex-col gap-3 py-2">
          <LogoRow profile={profile} ownerOnly={ownerOnly} />
          {/* The logo is stored by itself: the texts needn't wait for it. */}
          <Form onSubmit={save} className="gap-3">
            <div className="grid grid-cols-2 gap-3">
              {field('name')}
              {field('phone')}
            </div>
            {field('address')}
            <SubmitButton
              variant="outline"
              size="sm"
              disabled={ownerOnly || saving || !dirty}
              className="self-end"
            >
              {t('settings.profile.save')}
            </SubmitButton>
          </Form>
        </div>
      ) : (
        <p className="py-2.5 text-dim">{t(errorKey ? 'settings.profile.loadFailed' : 'common.loading')}</p>
      )}
    </SettingsCard>
  );
}

/**
 * Falls back to a dot when the name gives no letter, so the square isn't blank.
 */
const logoInitial = (name: string) => firstLetter(name) || '·';

/**
 * Without a logo, the square shows the initial of the draft name, so it changes while someone
 * types, before saving. Removing is offered only when there is a logo. The same busy flag disables
 * both buttons.
 */
function LogoRow({ profile, ownerOnly }: RestaurantProfileCardProps) {
  const { t } = useTranslation();
  const { logoUrl, logoBusy, draft, uploadLogo, removeLogo } = profile;
  return (
    <div className="flex items-center gap-3">
      {logoUrl ? (
        <img
          src={logoUrl}
          alt={t('settings.profile.logo')}
          className="size-14 shrink-0 rounded-control bg-on-fill object-contain"
        />
      ) : (
        <span className="grid size-14 shrink-0 place-items-center rounded-control bg-wash-strong text-xl font-semibold">
          {logoInitial(draft.name)}
        </span>
      )}
      <div className="min-w-0 flex-1">
        <p className="font-semibold">{t('settings.profile.logo')}</p>
        <Hint>{t('settings.profile.logoHint')}</Hint>
      </div>
      {logoUrl && (
        <Button variant="ghost" size="sm" disabled={ownerOnly || logoBusy} onClick={removeLogo}>
          {t('settings.profile.logoRemove')}
        </Button>
      )}
      <PictureButton
        variant="outline"
        size="sm"
        disabled={ownerOnly || logoBusy}
        busyText={t('settings.profile.logoUploading')}
        onPick={uploadLogo}
      >
        {t('settings.profile.logoUpload')}
      </PictureButton>
    </div>
  );
}
