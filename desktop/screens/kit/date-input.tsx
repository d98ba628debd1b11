import { type InputProps, TextInput } from './text-input';

// A day as "YYYY-MM-DD"; empty while there is none.
export function DateInput({ className = 'w-40', ...input }: Omit<InputProps, 'type'>) {
  return <TextInput type="date" className={className} {...input} />;
}
