import type { ReactNode } from 'react';

type ChoiceRowProps = {
  // Shared by the rows of which one is chosen, and by no others in the window. Without it a row is ticked by itself.
  group?: string;
  checked: boolean;
  onChange: () => void;
  label: string;
  // Stands at the row's end.
  children?: ReactNode;
};

export function ChoiceRow({ group, checked, onChange, label, children }: ChoiceRowProps) {
  return (
    <label className="flex min-h-11 cursor-pointer items-center gap-3 rounded-control px-3 transition hover:bg-wash has-checked:bg-accent-wash has-focus-visible:outline-2 has-focus-visible:outline-accent">
      <input
        type={group ? 'radio' : 'checkbox'}
        name={group}
        checked={checked}
        onChange={onChange}
        className="outline-none"
      />
      <span className="min-w-0 flex-1 py-1.5 text-lg">{label}</span>
      <span className="font-semibold">{children}</span>
    </label>
  );
}
