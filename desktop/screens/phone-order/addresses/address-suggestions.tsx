/*
 * Lists map suggestions in a popover under a search field and reports the index of the one
 * pressed. Focus never needs to move here: the field drives the highlight from outside, while this
 * component stops the popover and the mouse from taking focus away.
 */
import { classes } from '@screens/kit/classes';
import { PopoverContent } from '@screens/kit/popover';
import type { MapsSuggestionDto } from '@shared/records/maps/map-search';
import { MapPin } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type AddressSuggestionsProps = {
  /**
   * Also the stem of each option's id: with id 'x' the second option is 'x-1', so the field can
   * point to the highlighted one.
   */
  id: string;
  suggestions: readonly MapsSuggestionDto[];
  /**
   * Counted from 0 like the options; a number outside the list highlights none.
   */
  highlighted: number;
  onPick: (index: number) => void;
};

// The field above keeps the focus all the while, and a press on it keeps the list.
export function AddressSuggestions({ id, suggestions, highlighted, onPick }: AddressSuggestionsProps) {
  const { t } = useTranslation();
  return (
    <PopoverContent
      id={id}
      role="listbox"
      aria-label={t('maps.searchPlaceholder')}
      align="start"
      sideOffset={4}
      className="w-(--radix-popover-trigger-width) p-1"
      onOpenAutoFocus={(event) => event.preventDefault()}
      onInteractOutside={(event) => {
        // To the popover a press on the field is an outside press, which would close the list.
        // Only the combobox element itself is matched; presses elsewhere still close it.
        if ((event.target as Element).matches('[role="combobox"]')) event.preventDefault();
      }}
      onMouseDown={(event) => event.preventDefault()}
    >
      {suggestions.map(({ placeId, mainText, secondaryText }, index) => (
        <button
          key={placeId}
          id={`${id}-${index}`}
          type="button"
          role="option"
          tabIndex={-1}
          aria-selected={index === highlighted}
          onClick={() => onPick(index)}
          className={classes(
            'flex w-full items-center gap-2.5 rounded-control px-2.5 py-2 text-left text-sm hover:bg-wash',
            index === highlighted && 'bg-accent-wash',
          )}
        >
          <MapPin aria-hidden className="text-dim" />
          <span>
            <strong className="font-semibold">{mainText}</strong>
            {secondaryText && <span className="text-dim"> · {secondaryText}</span>}
          </span>
        </button>
      ))}
    </PopoverContent>
  );
}
