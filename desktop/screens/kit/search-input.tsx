import { Search, X } from 'lucide-react';
import { Affix } from './affix';
import { classes } from './classes';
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

export const SearchInput = ({
  label,
  value,
  onChange,
  clearLabel,
  maxLength,
  className,
}: SearchInputProps) => (
  <span className={classes('relative flex min-w-0', className)}>
    <Affix sign={<Search className="size-4.5" />} className="flex-1">
      <TextInput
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
        onClick={() => onChange('')}
        className="absolute inset-y-0 right-0.5 my-auto"
      >
        <X />
      </IconButton>
    )}
  </span>
);
