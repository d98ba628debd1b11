import { bridge } from '@screens/base/bridge';
import { useLatest } from '@screens/kit/use-latest';
import type { DeviceSettings } from '@shared/device/device-settings';
import { useEffect, useState } from 'react';

// This computer's settings with the edits that are not saved yet.
export function useDeviceForm() {
  const [stored, setStored] = useState<DeviceSettings | null>(null);
  const [form, setForm] = useState<DeviceSettings | null>(null);

  useEffect(() => {
    bridge.settings.get().then((settings) => {
      setStored(settings);
      setForm(settings);
    });
  }, []);

  // Several saves of one press follow each other.
  const newest = useLatest(form);

  const change = (changes: Partial<DeviceSettings>) => setForm((known) => known && { ...known, ...changes });

  async function save(changes: Partial<DeviceSettings> = {}): Promise<boolean> {
    const sent = newest.current;
    if (!sent) return false;
    try {
      // Changed elsewhere, maybe since this form was read.
      const { callerId, ops, printStation } = await bridge.settings.get();
      const saved = await bridge.settings.set({ ...sent, callerId, ops, printStation, ...changes });
      setStored(saved);
      // The service leaves out what it can't use. What was typed meanwhile stays.
      setForm((current) => (current === sent ? saved : current));
      return true;
    } catch {
      return false;
    }
  }

  return { stored, form, change, save };
}

export type DeviceForm = ReturnType<typeof useDeviceForm>;
