import { type InputProps, TextInput } from './text-input';

// A day as "YYYY-MM-DD"; empty while there is none. It is written as everybody here writes it, the day first, whatever
// language staff and browser speak.
export function DateInput({ className = 'w-40', ...input }: Omit<InputProps, 'type'>) {
  return <TextInput type="date" lang="tr" className={className} {...input} />;
}
