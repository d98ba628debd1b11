/*
 * Writes a text to the clipboard and shows a check mark for two seconds once that has succeeded.
 * With a label it is an icon button, otherwise a small button with words.
 */
import { Check, Copy } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Button, type ButtonProps } from './button';
import { IconButton } from './icon-button';

export const COPIED_MS = 2000;

type CopyButtonProps = Omit<ButtonProps, 'onClick' | 'children'> & {
  text: string;
  // For the icon alone.
  label?: string;
  /**
   * Hears false when the browser refuses the write.
   */
  onEnd?: (isCopied: boolean) => void;
};

export function CopyButton({ text, label, onEnd, ...button }: CopyButtonProps) {
  const { t } = useTranslation();
  const [isCopied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Without this the timer would outlive a button that is taken off the screen.
  useEffect(() => () => clearTimeout(timer.current), []);

  // The old timer goes first: after copies at 0 and 1500 ms the check mark stays until 3500 ms,
  // not 2000.
  function tell(isDone: boolean) {
    clearTimeout(timer.current);
    setCopied(isDone);
    if (isDone) timer.current = setTimeout(() => setCopied(false), COPIED_MS);
    onEnd?.(isDone);
  }

  const copy = () =>
    navigator.clipboard.writeText(text).then(
      () => tell(true),
      () => tell(false),
    );

  const sign = isCopied ? <Check /> : <Copy />;
  if (label) {
    return (
      <IconButton label={label} onClick={copy} {...button}>
        {sign}
      </IconButton>
    );
  }
  return (
    <Button variant="outline" size="xs" onClick={copy} {...button}>
      {sign}
      <span aria-live="polite">{t(isCopied ? 'common.copied' : 'common.copy')}</span>
    </Button>
  );
}
