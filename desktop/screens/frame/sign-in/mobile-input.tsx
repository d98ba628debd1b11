import { type InputProps, TextInput } from '@screens/kit/text-input';
import { useRef } from 'react';
import { formatTrMobile } from './mobile-number';

export function MobileInput({ onChange, ...input }: Omit<InputProps, 'type' | 'ref'>) {
  const field = useRef<HTMLInputElement>(null);

  // The cursor stays behind the digit that it stood behind, also in the middle of the number.
  function change(typed: string) {
    const number = formatTrMobile(typed);
    if (field.current) {
      const cursor = formatTrMobile(typed.slice(0, field.current.selectionStart ?? undefined)).length;
      field.current.value = number;
      field.current.setSelectionRange(cursor, cursor);
    }
    onChange(number);
  }

  return <TextInput {...input} ref={field} type="tel" onChange={change} />;
}
