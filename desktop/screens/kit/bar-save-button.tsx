/*
 * Runs a save and takes one button through idle, saving and saved. A save that answers true shows
 * the tick for SAVED_MS; one that answers false or rejects goes straight back to idle. The timer
 * is kept in a ref, so that the next save or an unmount can clear it.
 */
import { Check, LoaderCircle, Save } from 'lucide-react';
import { useContext, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from './button';
import { InvalidFieldsContext } from './form';

export const SAVED_MS = 1600;

type BarSaveButtonProps = {
  // Answers whether everything was saved.
  onSave: () => Promise<boolean>;
  disabled?: boolean;
};

export function BarSaveButton({ onSave, disabled = false }: BarSaveButtonProps) {
  const { t } = useTranslation();
  const [phase, setPhase] = useState<'idle' | 'saving' | 'saved'>('idle');
  const { count: unreadable } = useContext(InvalidFieldsContext);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(timer.current), []);

  async function save() {
    // An earlier save's timer would otherwise set the phase to idle in the middle of this one.
    clearTimeout(timer.current);
    setPhase('saving');
    // A rejection ends here as false, so the button itself tells nothing of the failure.
    const isSaved = await onSave().catch(() => false);
    setPhase(isSaved ? 'saved' : 'idle');
    if (isSaved) timer.current = setTimeout(() => setPhase('idle'), SAVED_MS);
  }

  return (
    <Button size="sm" disabled={disabled || unreadable > 0 || phase === 'saving'} onClick={save}>
      {phase === 'idle' && <Save />}
      {phase === 'saving' && <LoaderCircle className="motion-safe:animate-spin" />}
      {phase === 'saved' && <Check />}
      <span aria-live="polite">{t(phase === 'saved' ? 'common.saved' : 'common.save')}</span>
    </Button>
  );
}
