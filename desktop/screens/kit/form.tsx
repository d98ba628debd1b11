import {
  type ComponentProps,
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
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

export function Form({ onSubmit, className, ref, ...form }: FormProps) {
  const invalidFields = useInvalidFields();
  const element = useRef<HTMLFormElement>(null);
  useImperativeHandle(ref, () => element.current!, []);

  function submit(event: Pick<Event, 'preventDefault' | 'stopPropagation'>) {
    event.preventDefault();
    // A dialog's form would otherwise submit the form that the dialog was opened from.
    event.stopPropagation();
    if (invalidFields.count === 0) onSubmit();
  }

  // What a form within a form submits, browsers keep from everybody further up, React too: unheard, it would load the page
  // anew.
  const hear = useEffectEvent(submit);
  useLayoutEffect(() => {
    const inner = element.current!;
    if (!inner.parentElement?.closest('form')) return;
    const listener = (event: Event) => hear(event);
    inner.addEventListener('submit', listener);
    return () => inner.removeEventListener('submit', listener);
  }, []);

  return (
    <InvalidFieldsContext value={invalidFields}>
      <form
        ref={element}
        noValidate
        onSubmit={submit}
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
