import type { CallerIdSettings, DeviceSettings } from '@shared/device/device-settings';
import type { StringEncryption } from '@shell/shell';
import { block, callerIdFields, sanitizeSettings } from './settings-rules';

const storedFields = block({ ...callerIdFields, sealedToken: callerIdFields.token });

// The push feed's credential opens calls and addresses of customers, so it lies encrypted in the database wherever the
// operating system can do that.
export class CallerIdToken {
  readonly #encryption: StringEncryption;
  // Settings are read before every request.
  #lastOpened = { sealedToken: '', token: '' };

  constructor(encryption: StringEncryption) {
    this.#encryption = encryption;
  }

  reveal(stored: unknown): CallerIdSettings {
    const { serverUrl, token, sealedToken } = storedFields.parse(stored);
    return { serverUrl, token: token || this.#open(sealedToken) };
  }

  conceal(next: CallerIdSettings, stored: unknown) {
    const { serverUrl, token } = next;
    if (!this.#encryption.isAvailable()) {
      // While it can't be read, staff who change another setting send it back as empty.
      const before = storedFields.parse(stored);
      const isUnread = token === '' && before.serverUrl === serverUrl;
      return isUnread ? { ...next, sealedToken: before.sealedToken } : next;
    }
    if (token === '') return next;
    const sealedToken = Buffer.from(this.#encryption.encrypt(token)).toString('base64');
    return { serverUrl, token: '', sealedToken };
  }

  #open(sealedToken: string): string {
    if (sealedToken === '') return '';
    if (sealedToken === this.#lastOpened.sealedToken) return this.#lastOpened.token;
    if (!this.#encryption.isAvailable()) return '';
    this.#lastOpened = { sealedToken, token: this.#decrypt(sealedToken) };
    return this.#lastOpened.token;
  }

  #decrypt(sealedToken: string): string {
    try {
      return this.#encryption.decrypt(Buffer.from(sealedToken, 'base64'));
    } catch {
      console.warn('[main] the stored caller-ID token can no longer be read');
      return '';
    }
  }
}

// The screens never hold the token: they see this in its place, and send it back when they change something else.
const TOKEN_MASK = '********';

export function settingsForPage(settings: DeviceSettings): DeviceSettings {
  const { callerId } = settings;
  return callerId.token === '' ? settings : { ...settings, callerId: { ...callerId, token: TOKEN_MASK } };
}

export function settingsFromPage(raw: unknown, current: DeviceSettings): DeviceSettings {
  const settings = sanitizeSettings(raw);
  const { serverUrl, token } = settings.callerId;
  if (token !== TOKEN_MASK) return settings;
  // It was made for one address; no other may get it.
  const kept = serverUrl === current.callerId.serverUrl ? current.callerId.token : '';
  return { ...settings, callerId: { serverUrl, token: kept } };
}
