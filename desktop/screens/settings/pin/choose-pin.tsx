import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { useState } from 'react';
import { PinPad } from './pin-pad';

type ChoosePinProps = {
  // The words over the pad and on its button, for each of the two steps.
  first: { label: string; submitLabel: string };
  again: { label: string; submitLabel: string };
  mismatch: string;
  // Answers why it was refused, null when it is stored.
  onChoose: (pin: string) => Promise<string | null>;
};

// A new PIN is typed twice.
export function ChoosePin({ first, again, mismatch, onChoose }: ChoosePinProps) {
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const [typed, setTyped] = useState<string | null>(null);
  const [error, setError] = useState<string | null>(null);
  // Each step begins with an empty pad.
  const [step, setStep] = useState(0);

  function begin(pin: string | null, problem: string | null) {
    setTyped(pin);
    setError(problem);
    setStep((count) => count + 1);
  }

  async function submit(pin: string) {
    if (typed === null) return begin(pin, null);
    if (pin !== typed) return begin(null, mismatch);
    const refusal = await run('pin', () => onChoose(pin));
    if (refusal) setError(errorText(refusal));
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
