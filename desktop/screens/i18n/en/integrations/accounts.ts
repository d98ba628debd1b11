/*
 * English texts for connecting a brand to a platform, changing its account settings and removing
 * it, with the form's messages under error.
 */
import type { accounts as turkish } from '../../tr/integrations/accounts';

/**
 * The length errors state their limits in plain text, 60 characters for a brand name and 128 for a
 * store id, so they have to change together with those limits. partialCredentials covers a
 * half-filled form: enter every key or none. externalRestaurantIdFor is keyed by platform and
 * holds a special label for TRENDYOL, next to the general externalRestaurantId.
 */
export const accounts: typeof turkish = {
  active: 'Platform active',
  add: 'Add Brand',
  addAction: 'Connect',
  addBlocked: 'Brand could not be connected',
  added: 'Brand connected',
  addTitle: 'Connect a New Brand',
  brandCount: '{{count}} brand(s) connected',
  brandName: 'Brand Name',
  brandNamePlaceholder: 'e.g. Sahil Kebap',
  colBrands: 'Brands',
  credentialsNone: 'No API keys saved',
  credentialsSaved: 'API keys saved — new ones replace them',
  externalRestaurantId: 'Platform Restaurant Id',
  ownerOnly: 'Only the restaurant owner can change account settings',
  remove: 'Remove Brand',
  removeBody:
    'No new orders will come from this store and its queued platform updates are dropped. Orders already taken stay in history and reports.',
  removed: 'Brand removed',
  removeTitle: 'Remove "{{name}}"?',
  saved: 'Account settings saved',
  error: {
    duplicateLabel: 'A brand with this name already exists on this platform',
    duplicateStoreId: 'This store id is already used on this platform',
    label: 'Brand name is required',
    labelTooLong: 'Brand name can be at most 60 characters',
    partialCredentials: 'Enter every key, or leave them all blank',
    platform: 'Pick a platform',
    storeId: 'Store id is required — it is how an order finds its brand',
    storeIdTooLong: 'Store id can be at most 128 characters',
  },
  externalRestaurantIdFor: {
    TRENDYOL: 'Restaurant ID',
  },
};
