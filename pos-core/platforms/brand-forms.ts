/*
 * Carries a storefront's form from typing to request. A new one starts as an empty draft, is
 * checked by brandProblems and becomes a full input; an existing one is compared with its account
 * and becomes a patch. Both trim what was typed and leave out blank keys, and both add the store
 * id to the keys where the platform wants it there.
 */
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import {
  BRAND_LABEL_MAX,
  EXTERNAL_RESTAURANT_ID_MAX,
  type PlatformAccountDto,
  type PlatformAccountInput,
  type PlatformAccountPatch,
} from '@shared/records/integrations/platform-accounts';
import {
  CREDENTIAL_FIELDS,
  type Credentials,
  enteredCredentials,
  wantsStoreId,
  withStoreId,
} from './credentials';

export type BrandForm = { label: string; externalRestaurantId: string; credentials: Credentials };
export type BrandDraft = BrandForm & { platform: Platform };

export const emptyBrandDraft = (platform: Platform): BrandDraft => ({
  platform,
  label: '',
  externalRestaurantId: '',
  credentials: {},
});

export type BrandProblem =
  | 'label'
  | 'labelTooLong'
  | 'duplicateLabel'
  | 'storeId'
  | 'storeIdTooLong'
  | 'duplicateStoreId'
  | 'partialCredentials';

const isSameName = (name: string, other: string) => lowerTr(name.trim()) === lowerTr(other.trim());

/**
 * Each field reports its first problem only, so the list holds three at most. Duplicates are
 * looked for within the same platform; two platforms may share a name or a store id.
 */
export function brandProblems(draft: BrandDraft, accounts: readonly PlatformAccountDto[]): BrandProblem[] {
  const siblings = accounts.filter(({ platform }) => platform === draft.platform);
  const problems = [
    labelProblem(draft.label.trim(), siblings),
    storeIdProblem(draft.externalRestaurantId.trim(), siblings),
    isPartial(draft) ? ('partialCredentials' as const) : null,
  ];
  return problems.filter((problem) => problem !== null);
}

function labelProblem(label: string, siblings: readonly PlatformAccountDto[]): BrandProblem | null {
  if (!label) return 'label';
  if (label.length > BRAND_LABEL_MAX) return 'labelTooLong';
  // Names are compared without regard to case, store ids exactly.
  return siblings.some((sibling) => isSameName(sibling.label, label)) ? 'duplicateLabel' : null;
}

function storeIdProblem(storeId: string, siblings: readonly PlatformAccountDto[]): BrandProblem | null {
  if (!storeId) return 'storeId';
  if (storeId.length > EXTERNAL_RESTAURANT_ID_MAX) return 'storeIdTooLong';
  return siblings.some((sibling) => sibling.externalRestaurantId === storeId) ? 'duplicateStoreId' : null;
}

// A storefront can be connected before its keys have come, but not with half of them.
function isPartial({ platform, credentials }: BrandDraft): boolean {
  const entered = enteredCredentials(credentials);
  // Optional keys are never missing, but typing one counts as a start: a chainCode alone for
  // YEMEKSEPETI is partial, an empty form isn't.
  const isMissing = CREDENTIAL_FIELDS[platform].some(({ key, isOptional }) => !isOptional && !entered[key]);
  return isMissing && Object.keys(entered).length > 0;
}

/**
 * Checks nothing itself: an empty name would go through, so brandProblems must have come back
 * empty before.
 */
export function brandInput(draft: BrandDraft): PlatformAccountInput {
  const storeId = draft.externalRestaurantId.trim();
  const entered = enteredCredentials(draft.credentials);
  return {
    platform: draft.platform,
    label: draft.label.trim(),
    externalRestaurantId: storeId,
    ...(Object.keys(entered).length > 0 && { credentials: withStoreId(draft.platform, storeId, entered) }),
    active: true,
    autoAccept: false,
  };
}

// Only what was changed. An emptied name or store id is none.
export function brandPatch(account: PlatformAccountDto, form: BrandForm): PlatformAccountPatch {
  const label = form.label.trim();
  const storeId = form.externalRestaurantId.trim();
  // Settled first because both the patch and the keys depend on it.
  const hasNewStoreId = storeId !== '' && storeId !== account.externalRestaurantId;
  const credentials = changedCredentials(
    account,
    enteredCredentials(form.credentials),
    hasNewStoreId ? storeId : null,
  );
  // Fields without a change are absent, not null. The name is compared exactly here, so a change
  // of case alone is sent.
  return {
    ...(label && label !== account.label && { label }),
    ...(hasNewStoreId && { externalRestaurantId: storeId }),
    ...(credentials && { credentials }),
  };
}

function changedCredentials(
  { platform, externalRestaurantId, hasCredentials }: PlatformAccountDto,
  entered: Record<string, string>,
  newStoreId: string | null,
) {
  // Newly typed keys need a store id even when it hasn't changed; then the account's own is used.
  const storeId = newStoreId ?? externalRestaurantId;
  const isEntered = Object.keys(entered).length > 0;
  // Keys that are stored already must name the new store too.
  if (storeId && wantsStoreId(platform) && (isEntered || (newStoreId && hasCredentials))) {
    // With only the store id changed, entered is empty and the result holds nothing but that id.
    return withStoreId(platform, storeId, entered);
  }
  // Null keeps credentials out of the patch, so blank key fields send no change.
  return isEntered ? entered : null;
}
