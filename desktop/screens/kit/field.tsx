import { type ComponentProps, createContext, type ReactNode, useContext, useId } from 'react';
import { classes } from './classes';
import { Hint } from './hint';

type FieldLinks = { id: string; labelId: string; noteId: string | undefined; hasError: boolean };

const FieldContext = createContext<FieldLinks | null>(null);

export const useField = () => useContext(FieldContext);

// What ties a control to the label, hint and error around it.
export function useFieldControl() {
  const field = useField();
  return (
    field && {
      id: field.id,
      'aria-describedby': field.noteId,
      'aria-invalid': field.hasError || undefined,
    }
  );
}

type FieldProps = {
  label: ReactNode;
  hint?: ReactNode;
  // Stands in the hint's place.
  error?: ReactNode;
  // The control's id, for those who look it up.
  id?: string;
  // The control stands at the end of the label's line, as switches do.
  inline?: boolean;
  className?: string;
  children: ReactNode;
};

export function Field({ label, hint, error, id, inline = false, className, children }: FieldProps) {
  const ownId = useId();
  const controlId = id ?? ownId;
  const labelId = `${controlId}-label`;
  const noteId = error || hint ? `${controlId}-note` : undefined;
  return (
    <FieldContext value={{ id: controlId, labelId, noteId, hasError: Boolean(error) }}>
      <div
        className={classes(
          inline ? 'grid grid-cols-[1fr_auto] items-center gap-x-4 gap-y-1' : 'flex flex-col gap-1.5',
          'min-w-0',
          className,
        )}
      >
        <Label
          id={labelId}
          htmlFor={controlId}
          className={classes(inline && 'relative text-ink after:absolute after:inset-x-0 after:-inset-y-3')}
        >
          {label}
        </Label>
        {children}
        {noteId && (
          <Hint id={noteId} className={classes(Boolean(error) && 'text-err', inline && 'col-span-2')}>
            {error || hint}
          </Hint>
        )}
      </div>
    </FieldContext>
  );
}

export function Label({ className, ...label }: ComponentProps<'label'>) {
  // biome-ignore lint/a11y/noLabelWithoutControl: the control is named by htmlFor.
  return <label className={classes('text-sm font-medium soft:text-dim', className)} {...label} />;
}
