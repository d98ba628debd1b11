import {
  type ComponentProps,
  createContext,
  type ReactNode,
  useContext,
  useId,
  useLayoutEffect,
  useState,
} from 'react';
import { classes } from './classes';
import { Hint } from './hint';

type FieldLinks = {
  id: string;
  labelId: string;
  noteId: string | undefined;
  hasError: boolean;
  setOwnError: (error: string | null) => void;
};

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

// What the control itself finds wrong stands below it, before what its form says.
export function useOwnError(error: string | null) {
  const tell = useField()?.setOwnError;
  useLayoutEffect(() => {
    tell?.(error);
    // Another control may take its place.
    return () => tell?.(null);
  }, [error, tell]);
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

export function Field({
  label,
  hint,
  error: formError,
  id,
  inline = false,
  className,
  children,
}: FieldProps) {
  const [ownError, setOwnError] = useState<string | null>(null);
  const error = ownError ?? formError;
  const ownId = useId();
  const controlId = id ?? ownId;
  const labelId = `${controlId}-label`;
  const noteId = error || hint ? `${controlId}-note` : undefined;
  return (
    <FieldContext value={{ id: controlId, labelId, noteId, hasError: Boolean(error), setOwnError }}>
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
