/**
 * A controlled checkbox inside its own label, so a press on the words toggles it too; the tick
 * changes only once the owner passes a new checked.
 */
type CheckBoxProps = { label: string; checked: boolean; onChange: (checked: boolean) => void };

export function CheckBox({ label, checked, onChange }: CheckBoxProps) {
  return (
    <label className="flex w-fit items-start gap-2.5 text-sm has-disabled:opacity-50">
      <input
        type="checkbox"
        checked={checked}
        onChange={(event) => onChange(event.target.checked)}
        className="my-px shrink-0"
      />
      {label}
    </label>
  );
}
