import { focusPlace } from '@screens/kit/focus';
import { TextInput } from '@screens/kit/text-input';
import { CUSTOMER_LIST_NAME_MAX } from '@shared/records/winback/customer-lists';
import { useLayoutEffect, useRef, useState } from 'react';

type NameInputProps = {
  label: string;
  value?: string;
  // Also when staff go on elsewhere.
  savesOnLeave?: boolean;
  onName: (name: string) => void;
  onClose: () => void;
};

// A list's name in the list's own place. Enter takes it, Escape leaves it.
export function NameInput({ label, value = '', savesOnLeave = false, onName, onClose }: NameInputProps) {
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
    };
  }, [opener]);

  function take() {
    if (isDone.current || !name.trim()) return;
    isDone.current = true;
    onName(name.trim());
    // A refused name can be tried again.
    setTimeout(() => {
      isDone.current = false;
    });
  }

  return (
    <TextInput
      ref={field}
      autoFocus
      size="sm"
      aria-label={label}
      placeholder={label}
      maxLength={CUSTOMER_LIST_NAME_MAX}
      value={name}
      onChange={setName}
      onBlur={() => savesOnLeave && take()}
      onKeyDown={(event) => {
        if (event.key === 'Enter') take();
        if (event.key !== 'Escape') return;
        event.stopPropagation();
        isDone.current = true;
        onClose();
      }}
    />
  );
}
