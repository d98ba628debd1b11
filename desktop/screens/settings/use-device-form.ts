import { bridge } from '@screens/base/bridge';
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

  const change = (changes: Partial<DeviceSettings>) => setForm((known) => known && { ...known, ...changes });

  async function save(changes: Partial<DeviceSettings> = {}): Promise<boolean> {
    if (!form) return false;
    try {
      const saved = await bridge.settings.set({ ...form, ...changes });
      setStored(saved);
      // The service leaves out what it can't use. What was typed meanwhile stays.
      setForm((current) => (current === form ? saved : current));
      return true;
    } catch {
      return false;
    }
  }

  return { stored, form, change, save };
}

export type DeviceForm = ReturnType<typeof useDeviceForm>;
