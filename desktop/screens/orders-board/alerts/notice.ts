import type { SoundEvent } from '@screens/frame/sounds/chimes';
import type { ToastVariant } from '@screens/kit/use-toast';

// A short message for whoever stands at the till.
export type Notice = {
  key: string;
  values: Record<string, string | number>;
  variant: ToastVariant;
  sound?: SoundEvent;
};
