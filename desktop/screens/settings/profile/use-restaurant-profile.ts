/*
 * Keeps a form over the restaurant's stored profile: the stored values are read from the cloud,
 * touched fields are laid over them, and saving sends the patch that the draft check makes of
 * both. Texts and logo go out through the same write, which puts the answer in place of the stored
 * copy, so untouched fields follow it at once. The two are sent under separate names, and each has
 * its own busy flag. The logo never enters the edits: it is written as soon as it is chosen or
 * removed.
 */
import {
  checkProfileDraft,
  draftOfProfile,
  EMPTY_DRAFT,
  type ProfileDraft,
  type ProfileErrors,
  storedProfileSchema,
} from '@core/settings/profile-draft';
import { apiRequest } from '@screens/base/api';
import { useCloudRead } from '@screens/base/cloud-read';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import { readMenu } from '@screens/base/menu';
import type { Refusable } from '@screens/base/refusable';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { uploadImage } from '@screens/kit/pictures/upload-image';
import type { RestaurantProfile, RestaurantProfilePatch } from '@shared/records/accounts/restaurant-profile';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

const PATH = '/restaurant/profile';
const FORBIDDEN = 403;

/**
 * A missing field counts as null, so { logoUrl: null } holds for a profile without a logo. One
 * field that differs is enough to make this false.
 */
const holds = (profile: RestaurantProfile, patch: RestaurantProfilePatch) =>
  Object.entries(patch).every(([field, value]) => (profile[field as keyof typeof patch] ?? null) === value);

// The restaurant's name, phone, address and logo, with the edits that are not saved yet.
export function useRestaurantProfile(showToast: ShowToast) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { data: saved, errorKey, replace } = useCloudRead(PATH, storedProfileSchema);
  const { send, isBusy } = useSend((errorKey) => showToast(errorText(errorKey), 'err'));
  // Only the fields that staff have touched: the others follow what is stored.
  const [edited, setEdited] = useState<Partial<ProfileDraft>>({});
  const [errors, setErrors] = useState<ProfileErrors>({});
  const stored = saved ? draftOfProfile(saved) : EMPTY_DRAFT;
  const draft = { ...stored, ...edited };
  // Compares texts, not touches: a name changed and then typed back to what is stored is no longer
  // dirty.
  const dirty =
    saved !== null && Object.entries(edited).some(([field, text]) => text !== stored[field as never]);

  function onChange(changes: Partial<ProfileDraft>) {
    setEdited((current) => ({ ...current, ...changes }));
    // Only the changed fields lose their error; the others keep theirs.
    setErrors((current) =>
      Object.fromEntries(Object.entries(current).filter(([field]) => !(field in changes))),
    );
  }

  async function write(patch: RestaurantProfilePatch): Promise<Refusable> {
    const sent = await apiRequest('PATCH', PATH, patch);
    const answer = await orDoneAnyway(sent, PATH, storedProfileSchema, (now) => holds(now, patch));
    if (answer.ok) {
      const stored = 'data' in answer ? answer.data : storedProfileSchema.safeParse(answer.body).data;
      // An answer that doesn't parse still counts as written, and the patch is then laid over the
      // copy known before.
      if (saved) replace(stored ?? { ...saved, ...patch });
      return answer;
    }
    return answer.status === FORBIDDEN ? { ...answer, errorKey: 'settings.profile.ownerOnly' } : answer;
  }

  // Tells whether all is stored.
  async function save(): Promise<boolean> {
    if (!saved) return false;
    const checked = checkProfileDraft(saved, draft);
    if (!checked.ok) {
      setErrors(checked.errors);
      // The fields may stand on another tab than the one that is being looked at.
      const [error] = Object.values(checked.errors);
      if (error) showToast(t(error), 'err');
      return false;
    }
    const { patch } = checked;
    // Keeps the very object that is being saved. onChange makes a new one for each edit, so
    // comparing the two by identity later shows whether anything was typed during the request.
    const sent = edited;
    const isSaved =
      patch === null ||
      // Receipts and top bars take the name from the menu.
      (await send(
        'texts',
        () => write(patch),
        () => readMenu(true).catch(() => null),
      ));
    if (!isSaved) return false;
    // What was typed meanwhile is still to be saved.
    setEdited((current) => (current === sent ? {} : current));
    if (patch) showToast(t('settings.profile.saved'));
    return true;
  }

  async function changeLogo(change: () => Promise<{ ok: boolean }>, done: string) {
    if (await send('logo', change)) showToast(done);
  }

  async function upload(file: File) {
    const uploaded = await uploadImage('logo', file);
    // Only a finished upload is written to the profile; a failed one goes back as it is, and the
    // old logo stays.
    return uploaded.ok ? write({ logoUrl: uploaded.url }) : uploaded;
  }

  return {
    isLoaded: saved !== null,
    errorKey,
    draft,
    errors,
    dirty,
    saving: isBusy('texts'),
    onChange,
    save,
    logoUrl: saved?.logoUrl ?? null,
    logoBusy: isBusy('logo'),
    uploadLogo: (file: File) => changeLogo(() => upload(file), t('settings.profile.logoSaved')),
    removeLogo: () => changeLogo(() => write({ logoUrl: null }), t('settings.profile.logoRemoved')),
  };
}

export type RestaurantProfileState = ReturnType<typeof useRestaurantProfile>;
