import type { ReactNode } from 'react';

type ChoiceRowProps = {
  // Of several rows with the same name, one is chosen. Without a name a row is ticked by itself.
  name?: string;
  checked: boolean;
  onChange: () => void;
  label: string;
  // Stands at the row's end.
  children?: ReactNode;
};

export function ChoiceRow({ name, checked, onChange, label, children }: ChoiceRowProps) {
  return (
    <label className="flex min-h-11 cursor-pointer items-center gap-3 rounded-control px-3 transition hover:bg-wash has-checked:bg-accent-wash has-focus-visible:outline-2 has-focus-visible:outline-accent">
      <input
        type={name ? 'radio' : 'checkbox'}
        name={name}
        checked={checked}
        onChange={onChange}
        className="outline-none"
      />
      <span className="min-w-0 flex-1 py-1.5 text-lg">{label}</span>
      <span className="font-semibold">{children}</span>
    </label>
  );
}
