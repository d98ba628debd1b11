/*
 * Offers ready-made notes as chips in a popover behind a small button. The chips keep no state:
 * whether one is picked is read from the note text, and a press hands the toggled text to
 * `onChange`. The owner has to pass that text back as `value`, or the chips stay as they were.
 */
import { hasQuickNote, toggleQuickNote } from '@core/orders/quick-notes';
import { IconButton } from '@screens/kit/icon-button';
import { Popover, PopoverContent, PopoverTrigger } from '@screens/kit/popover';
import { ToggleChip } from '@screens/kit/toggle-chip';
import { MessageSquarePlus } from 'lucide-react';

type QuickNotesPickerProps = {
  /**
   * Each text is the key of its chip too, so none may occur twice.
   */
  notes: readonly string[];
  value: string;
  /**
   * Passed on to `toggleQuickNote` with each press; the component itself does not measure the
   * text.
   */
  maxLength: number;
  onChange: (noteText: string) => void;
  label: string;
  // The smaller button inside cart lines.
  dense?: boolean;
  className?: string;
};

export function QuickNotesPicker({
  notes,
  value,
  maxLength,
  onChange,
  label,
  dense = false,
  className,
}: QuickNotesPickerProps) {
  // Without notes the button goes too, as its popover would be empty.
  if (notes.length === 0) return null;
  return (
    <Popover>
      <PopoverTrigger asChild>
        <IconButton
          label={label}
          className={className}
          variant={dense ? 'ghost' : 'outline'}
          size={dense ? 'icon-xs' : 'icon-sm'}
        >
          <MessageSquarePlus />
        </IconButton>
      </PopoverTrigger>
      <PopoverContent align="end" aria-label={label} className="flex max-w-90 flex-wrap gap-2 p-3">
        {notes.map((note) => (
          <ToggleChip
            key={note}
            picked={hasQuickNote(value, note)}
            onClick={() => onChange(toggleQuickNote(value, note, maxLength))}
          >
            {note}
          </ToggleChip>
        ))}
      </PopoverContent>
    </Popover>
  );
}
