/*
 * Runs notifySystem against a fake Notification class and a mocked hasFocus, and compares the
 * bodies of the notifications it constructs. A row's answer is what the permission request
 * resolves to, and counts only while the permission is still 'default'.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { notifySystem } from './notify-system';

afterEach(() => {
  // Spies and stubbed globals are undone separately: this gives document its own hasFocus back,
  // the next call removes the fake Notification.
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  { hasFocus: true, permission: 'granted', shown: [] },
  { hasFocus: false, permission: 'granted', shown: ['SALON-1: hesap istiyor'] },
  { hasFocus: false, permission: 'default', answer: 'granted', shown: ['SALON-1: hesap istiyor'] },
  { hasFocus: false, permission: 'default', answer: 'denied', shown: [] },
  { hasFocus: false, permission: 'denied', shown: [] },
])(
  'focus $hasFocus, permission $permission $answer: $shown',
  async ({ hasFocus, permission, answer, shown }) => {
    const notifications: string[] = [];
    class FakeNotification {
      static permission = permission;
      static requestPermission = async () => answer;
      constructor(_title: string, { body, silent }: NotificationOptions) {
        // A notification that isn't silent goes unrecorded, so it would fail the rows that expect
        // one.
        if (body && silent) notifications.push(body);
      }
    }
    vi.stubGlobal('Notification', FakeNotification);
    vi.spyOn(document, 'hasFocus').mockReturnValue(hasFocus);

    await notifySystem('Masa istekleri', 'SALON-1: hesap istiyor');
    expect(notifications).toEqual(shown);
  },
);
