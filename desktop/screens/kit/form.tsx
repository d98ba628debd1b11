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

type Forget = () => void;

type InvalidFields = {
  count: number;
  // Answers how the field is taken out again.
  add: (forget: Forget) => () => void;
  // What was typed in them is given up.
  forgetAll: Forget;
};

export const InvalidFieldsContext = createContext<InvalidFields>({
  count: 0,
  add: () => () => {},
  forgetAll: () => {},
});

export function useInvalidFields(): InvalidFields {
  const [fields, setFields] = useState<readonly Forget[]>([]);
  const [add] = useState(() => (forget: Forget) => {
    setFields((known) => [...known, forget]);
    return () => setFields((known) => known.filter((each) => each !== forget));
  });
  return useMemo(
    () => ({ count: fields.length, add, forgetAll: () => fields.forEach((forget) => void forget()) }),
    [fields, add],
  );
}

// While a field's text can't be read, its form can't be submitted.
export function useInvalidField(isInvalid: boolean, forget?: Forget) {
  const { add } = useContext(InvalidFieldsContext);
  const forgetText = useEffectEvent(() => forget?.());
  useEffect(() => {
    if (isInvalid) return add(() => forgetText());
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
