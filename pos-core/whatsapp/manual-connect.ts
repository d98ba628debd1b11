import {
  type WhatsAppAccountDto,
  type WhatsAppManualConnectInput,
  whatsAppManualConnectInputSchema,
} from '@shared/records/whatsapp/account';

export const MANUAL_FIELDS = ['phoneNumberId', 'wabaId', 'accessToken', 'appSecret', 'verifyToken'] as const;
export type ManualField = (typeof MANUAL_FIELDS)[number];
export type ManualForm = Record<ManualField, string>;

// 64 letters and digits, so that every six random bits give one. Meta's form takes them as they are.
const TOKEN_LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789KZ';
const TOKEN_LENGTH = 24;

export const newVerifyToken = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(TOKEN_LENGTH)), (byte) => TOKEN_LETTERS[byte % 64]).join(
    '',
  );

// Secrets never come back from the cloud, so they begin empty.
export function manualFormOf(account: WhatsAppAccountDto | null): ManualForm {
  const real = account?.exists && account.mode !== 'SIMULATED' ? account : null;
  return {
    phoneNumberId: real?.phoneNumberId ?? '',
    wabaId: real?.wabaId ?? '',
    accessToken: '',
    appSecret: '',
    verifyToken: real?.verifyToken || newVerifyToken(),
  };
}

type Checked =
  { ok: true; input: WhatsAppManualConnectInput } | { ok: false; wrong: ReadonlySet<ManualField> };

// Secrets that are left empty stay as the cloud has them.
export function checkManualForm(form: ManualForm, hasAppSecret: boolean): Checked {
  const { appSecret, verifyToken, ...ids } = form;
  const parsed = whatsAppManualConnectInputSchema.safeParse({
    ...ids,
    ...((appSecret.trim() || !hasAppSecret) && { appSecret }),
    ...(verifyToken.trim() && { verifyToken }),
  });
  if (parsed.success) return { ok: true, input: parsed.data };
  const paths = parsed.error.issues.map(({ path }) => path[0]);
  return { ok: false, wrong: new Set(MANUAL_FIELDS.filter((field) => paths.includes(field))) };
}
