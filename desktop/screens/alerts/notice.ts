import type { TextKey } from '@core/translate';
import type { ToastVariant } from '@screens/base/show-toast';
import type { SoundEvent } from '@screens/base/sounds/chimes';

// A short message for whoever stands at the till.
export type Notice = {
  key: TextKey;
  values: Record<string, string | number>;
  variant: ToastVariant;
  sound?: SoundEvent;
};
