import { Search, X } from 'lucide-react';
import { useRef } from 'react';
import { Affix } from './affix';
import { classes } from './classes';
import { typeOnIn } from './focus';
import { IconButton } from './icon-button';
import { TextInput } from './text-input';

type SearchInputProps = {
  // Stands in the empty field, and names it.
  label: string;
  value: string;
  onChange: (text: string) => void;
  // With it a button empties the field.
  clearLabel?: string;
  maxLength?: number;
  className?: string;
};

export function SearchInput({ label, value, onChange, clearLabel, maxLength, className }: SearchInputProps) {
  const field = useRef<HTMLInputElement>(null);

  function clear() {
    onChange('');
    typeOnIn(field.current);
  }

  return (
    <span className={classes('relative flex min-w-0', className)}>
      <Affix sign={<Search className="size-4.5" />} className="flex-1">
        <TextInput
          ref={field}
          // The browser has a button of its own for the other kind.
          type={clearLabel ? 'text' : 'search'}
          size="sm"
          aria-label={label}
          placeholder={label}
          maxLength={maxLength}
          // The text stays while staff work in what it has found.
          isReplaced
          value={value}
          onChange={onChange}
          className={clearLabel && 'pr-9!'}
        />
      </Affix>
      {clearLabel && value && (
        <IconButton
          size="icon-xs"
          label={clearLabel}
          onMouseDown={(event) => event.preventDefault()}
          onClick={clear}
          className="absolute inset-y-0 right-0.5 my-auto"
        >
          <X />
        </IconButton>
      )}
    </span>
  );
}
