import type { TextKey } from '@core/translate';
import type { Refusable } from '@screens/base/refusable';
import { useFormPress } from '@screens/kit/use-press';
import { useState } from 'react';
import { PinPad } from './pin-pad';

type ChoosePinProps = {
  // The words over the pad and on its button, for each of the two steps.
  first: { label: string; submitLabel: string };
  again: { label: string; submitLabel: string };
  mismatch: TextKey;
  onChoose: (pin: string) => Promise<Refusable>;
};

// A new PIN is typed twice.
export function ChoosePin({ first, again, mismatch, onChoose }: ChoosePinProps) {
  const { error, refuse, send, isBusy } = useFormPress();
  const [typed, setTyped] = useState<string | null>(null);
  // Each step begins with an empty pad.
  const [step, setStep] = useState(0);

  function begin(pin: string | null, problem: TextKey | null) {
    setTyped(pin);
    refuse(problem);
    setStep((count) => count + 1);
  }

  async function submit(pin: string) {
    if (typed === null) return begin(pin, null);
    if (pin !== typed) return begin(null, mismatch);
    await send('pin', () => onChoose(pin));
  }

  return (
    <PinPad
      {...(typed === null ? first : again)}
      busy={isBusy('pin')}
      error={error}
      resetKey={step}
      onSubmit={submit}
    />
  );
}
