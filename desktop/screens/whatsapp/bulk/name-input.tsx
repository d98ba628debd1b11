import { useRunOnce } from '@screens/base/run-once';
import { focusPlace, takeFocusBack } from '@screens/kit/focus';
import { Form } from '@screens/kit/form';
import { TextInput } from '@screens/kit/text-input';
import { CUSTOMER_LIST_NAME_MAX } from '@shared/records/winback/customer-lists';
import { type Ref, useLayoutEffect, useRef, useState } from 'react';

type NameInputProps = {
  // Lets a button elsewhere take the name.
  form?: Ref<HTMLFormElement>;
  label: string;
  value?: string;
  // Also when staff go on elsewhere.
  savesOnLeave?: boolean;
  // Answers whether the name was taken; a refused one can be tried again.
  onName: (name: string) => Promise<boolean>;
  onClose: (isTaken: boolean) => void;
};

// A list's name in the list's own place. Enter takes it, Escape leaves it.
export function NameInput({
  form,
  label,
  value = '',
  savesOnLeave = false,
  onName,
  onClose,
}: NameInputProps) {
  const { run } = useRunOnce();
  const [name, setName] = useState(value);
  // Both keys make the field leave as well: that is no second answer.
  const isDone = useRef(false);
  const field = useRef<HTMLInputElement>(null);
  const [opener] = useState(() => document.activeElement);

  // Whoever typed the name goes on from the button that asked for it.
  useLayoutEffect(() => {
    const input = field.current;
    return () => {
      if (document.activeElement === input) focusPlace(opener);
      // While its name was saved the field rested, and so lost the focus.
      else if (input?.matches(':disabled')) takeFocusBack(opener);
    };
  }, [opener]);

  async function take() {
    if (isDone.current) return;
    if (!name.trim()) return field.current?.focus();
    isDone.current = true;
    setTimeout(() => {
      isDone.current = false;
    });
    // Staff may have gone on from this field meanwhile: the answer closes nothing else.
    if (await run('name', () => onName(name.trim()))) onClose(true);
  }

  return (
    <Form ref={form} onSubmit={take} className="min-w-0">
      <TextInput
        ref={field}
        autoFocus
        size="sm"
        aria-label={label}
        placeholder={label}
        maxLength={CUSTOMER_LIST_NAME_MAX}
        value={name}
        onChange={setName}
        onBlur={() => savesOnLeave && name.trim() && take()}
        onKeyDown={(event) => {
          if (event.key !== 'Escape') return;
          event.stopPropagation();
          isDone.current = true;
          onClose(false);
        }}
      />
    </Form>
  );
}
