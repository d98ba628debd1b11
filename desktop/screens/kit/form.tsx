import { type ComponentProps, createContext, useContext, useEffect, useMemo, useState } from 'react';
import { Button, type ButtonProps } from './button';
import { classes } from './classes';

type InvalidFields = { count: number; add: (fields: 1 | -1) => void };

export const InvalidFieldsContext = createContext<InvalidFields>({ count: 0, add: () => {} });

export function useInvalidFields(): InvalidFields {
  const [count, setCount] = useState(0);
  const [add] = useState(() => (fields: 1 | -1) => setCount((known) => known + fields));
  return useMemo(() => ({ count, add }), [count, add]);
}

// While a field's text can't be read, its form can't be submitted.
export function useInvalidField(isInvalid: boolean) {
  const { add } = useContext(InvalidFieldsContext);
  useEffect(() => {
    if (!isInvalid) return;
    add(1);
    return () => add(-1);
  }, [isInvalid, add]);
}

type FormProps = Omit<ComponentProps<'form'>, 'onSubmit'> & { onSubmit: () => void };

export function Form({ onSubmit, className, ...form }: FormProps) {
  const invalidFields = useInvalidFields();
  return (
    <InvalidFieldsContext value={invalidFields}>
      <form
        noValidate
        onSubmit={(event) => {
          event.preventDefault();
          // A dialog's form would otherwise submit the form that the dialog was opened from.
          event.stopPropagation();
          if (invalidFields.count === 0) onSubmit();
        }}
        className={classes('flex grow flex-col soft:gap-4', className)}
        {...form}
      />
    </InvalidFieldsContext>
  );
}

export function SubmitButton({ disabled = false, ...button }: Omit<ButtonProps, 'type'>) {
  const { count } = useContext(InvalidFieldsContext);
  return <Button type="submit" disabled={disabled || count > 0} {...button} />;
}
