import type { ComponentProps, FocusEvent } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { inputLook } from './text-input';

type TextAreaProps = Omit<ComponentProps<'textarea'>, 'value' | 'onChange'> & {
  value: string;
  onChange: (text: string) => void;
};

// Whoever comes back to a text goes on at its end, where the browser would begin before it.
function goToEnd({ target }: FocusEvent<HTMLTextAreaElement>) {
  if (target.selectionEnd === 0) target.setSelectionRange(target.value.length, target.value.length);
}

export function TextArea({ onChange, className, rows = 3, ...textArea }: TextAreaProps) {
  return (
    <textarea
      {...useFieldControl()}
      rows={rows}
      data-autofocus={textArea.autoFocus || undefined}
      onFocus={goToEnd}
      onChange={(event) => onChange(event.target.value)}
      className={classes(inputLook(), 'h-auto resize-none py-2.5', className)}
      {...textArea}
    />
  );
}
