import type { ComponentProps } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { inputLook } from './text-input';

type TextAreaProps = Omit<ComponentProps<'textarea'>, 'value' | 'onChange'> & {
  value: string;
  onChange: (text: string) => void;
};

export function TextArea({ onChange, className, rows = 3, ...textArea }: TextAreaProps) {
  return (
    <textarea
      {...useFieldControl()}
      rows={rows}
      data-autofocus={textArea.autoFocus || undefined}
      onChange={(event) => onChange(event.target.value)}
      className={classes(inputLook(), 'h-auto resize-none py-2.5', className)}
      {...textArea}
    />
  );
}
