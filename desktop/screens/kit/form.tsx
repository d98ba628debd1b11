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
import { takeFocusBack } from './focus';

type InvalidField = {
  // Null until staff have left it.
  error: string | null;
  // Gives up what was typed in it.
  forget: () => void;
  element: HTMLElement | null;
};

type InvalidFields = {
  count: number;
  // What is wrong, for those who wait: not every field has room to say so itself.
  error: string | null;
  // The first that staff can put right.
  element: HTMLElement | null;
  // Answers how the field is taken out again.
  add: (field: InvalidField) => () => void;
  forgetAll: () => void;
};

export const InvalidFieldsContext = createContext<InvalidFields>({
  count: 0,
  error: null,
  element: null,
  add: () => () => {},
  forgetAll: () => {},
});

export function useInvalidFields(): InvalidFields {
  const [fields, setFields] = useState<readonly InvalidField[]>([]);
  const [add] = useState(() => (field: InvalidField) => {
    setFields((known) => [...known, field]);
    return () => setFields((known) => known.filter((each) => each !== field));
  });
  return useMemo(
    () => ({
      count: fields.length,
      error: fields.find(({ error }) => error)?.error ?? null,
      element: fields.find(({ element }) => element)?.element ?? null,
      add,
      forgetAll: () => fields.forEach(({ forget }) => void forget()),
    }),
    [fields, add],
  );
}

// While a field's text can't be read, its form can't be submitted. Answers the `ref` of the field.
export function useInvalidField(isInvalid: boolean, error: string | null = null, forget?: () => void) {
  const { add } = useContext(InvalidFieldsContext);
  const field = useRef<HTMLInputElement>(null);
  const forgetText = useEffectEvent(() => forget?.());
  useEffect(() => {
    if (isInvalid) return add({ error, forget: () => forgetText(), element: field.current });
  }, [isInvalid, error, add]);
  return field;
}

type FormProps = Omit<ComponentProps<'form'>, 'onSubmit'> & {
  // May answer a promise: until it settles, what the form holds rests.
  onSubmit: () => unknown;
};

export function Form({ onSubmit, className, children, ref, ...form }: FormProps) {
  const invalidFields = useInvalidFields();
  const { isSending, rest } = useRest();
  const element = useRef<HTMLFormElement>(null);
  useImperativeHandle(ref, () => element.current!, []);

  function submit(event: Pick<Event, 'preventDefault' | 'stopPropagation'>) {
    event.preventDefault();
    // A dialog's form would otherwise submit the form that the dialog was opened from.
    event.stopPropagation();
    if (invalidFields.count === 0) rest(onSubmit);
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
      >
        <fieldset role="presentation" disabled={isSending} className="contents">
          {children}
        </fieldset>
      </form>
    </InvalidFieldsContext>
  );
}

// What staff would change between a press and its answer would be lost when the answer closes the form. After a refusal
// they go on where they were.
export function useRest() {
  const [isSending, setIsSending] = useState(false);
  const isUnderWay = useRef(false);
  const leftAt = useRef<HTMLElement | null>(null);

  useLayoutEffect(() => {
    if (isSending) return;
    // After an answer within a frame the browser hasn't taken the focus yet: the field is entered anew all the same.
    leftAt.current?.blur();
    takeFocusBack(leftAt.current);
    leftAt.current = null;
  }, [isSending]);

  async function rest(work: () => unknown) {
    if (isUnderWay.current) return;
    const sending = work();
    if (!(sending instanceof Promise)) return;
    isUnderWay.current = true;
    leftAt.current = document.activeElement as HTMLElement | null;
    setIsSending(true);
    try {
      await sending;
    } finally {
      isUnderWay.current = false;
      setIsSending(false);
    }
  }

  return { isSending, rest };
}

export function SubmitButton({ disabled = false, ...button }: Omit<ButtonProps, 'type'>) {
  const { count } = useContext(InvalidFieldsContext);
  return <Button type="submit" disabled={disabled || count > 0} {...button} />;
}
