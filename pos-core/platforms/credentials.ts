/*
 * Describes the keys that each platform needs and prepares typed ones for sending. The table of
 * fields decides what a form asks for and which platforms can be connected; the helpers drop
 * blanks and add the store id where it belongs among the keys.
 */
import type { Platform } from '@shared/domain/vocabulary/enumerations';

type CredentialKey =
  | 'supplierId'
  | 'apiKey'
  | 'apiSecret'
  | 'username'
  | 'password'
  | 'chainCode'
  | 'posVendorId'
  | 'webhookSecret'
  | 'appSecretKey'
  | 'restaurantSecretKey'
  | 'merchantId'
  | 'restSecretKey';

/**
 * A field without isOptional is required.
 */
type CredentialField = { key: CredentialKey; isSecret?: boolean; isOptional?: boolean };

const secret = (key: CredentialKey): CredentialField => ({ key, isSecret: true });

// What staff type for each platform, in this order.
export const CREDENTIAL_FIELDS: Readonly<Record<Platform, readonly CredentialField[]>> = {
  TRENDYOL: [{ key: 'supplierId' }, secret('apiKey'), secret('apiSecret')],
  YEMEKSEPETI: [
    { key: 'username' },
    secret('password'),
    { key: 'chainCode', isOptional: true },
    { key: 'posVendorId', isOptional: true },
    secret('webhookSecret'),
  ],
  GETIR: [secret('appSecretKey'), secret('restaurantSecretKey')],
  MIGROS: [secret('apiKey')],
  TIKLA_GELSIN: [secret('apiKey'), { key: 'merchantId' }],
  FUUDY: [secret('appSecretKey'), secret('restSecretKey')],
};

/**
 * Object.keys gives plain strings, hence the cast. The order is that of the table.
 */
export const CONNECTABLE_PLATFORMS = Object.keys(CREDENTIAL_FIELDS) as Platform[];

// This platform wants the store's id among the keys too.
const STORE_ID_KEYS: Partial<Record<Platform, string>> = { TRENDYOL: 'storeId' };

export type Credentials = Partial<Record<CredentialKey, string>>;

/**
 * " abc " becomes "abc" and a blank value disappears, so a key that is present has a value.
 */
export const enteredCredentials = (typed: Credentials): Record<string, string> =>
  Object.fromEntries(
    Object.entries(typed)
      .map(([key, value]) => [key, value.trim()])
      .filter(([, value]) => value),
  );

export const wantsStoreId = (platform: Platform) => platform in STORE_ID_KEYS;

export function withStoreId(platform: Platform, storeId: string, credentials: Record<string, string>) {
  const key = STORE_ID_KEYS[platform];
  // The store id is spread in last and replaces one that is there already. Other platforms get the
  // same object back, not a copy.
  return key ? { ...credentials, [key]: storeId } : credentials;
}
