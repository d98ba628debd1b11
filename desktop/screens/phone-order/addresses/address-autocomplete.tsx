/*
 * A text field for an address that offers suggestions while somebody types. useAddressSearch does
 * the searching and the picking; this component holds only whether the list may be open and which
 * suggestion is highlighted. Focus stays in the field throughout, so the keyboard moves the
 * highlight and not the focus.
 */
import { useErrorText } from '@screens/base/error-text';
import { Hint } from '@screens/kit/hint';
import { Popover, PopoverAnchor } from '@screens/kit/popover';
import { TextInput } from '@screens/kit/text-input';
import { type KeyboardEvent, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddressSuggestions } from './address-suggestions';
import { type AddressText, useAddressSearch } from './use-address-search';

type AddressAutocompleteProps = AddressText & {
  id: string;
  placeholder?: string;
  className?: string;
  autoFocus?: boolean;
  disabled?: boolean;
};

// A plain text field until maps are set up.
export function AddressAutocomplete({
  value,
  onChange,
  onPick,
  onPickLost,
  placeholder,
  ...input
}: AddressAutocompleteProps) {
  const { t } = useTranslation();
  // The rest holds hasShop, isResolving and errorKey, which go on to the notes under the field.
  const { canSearch, suggestions, isSearching, edit, pick, ...search } = useAddressSearch({
    value,
    onChange,
    onPick,
    onPickLost,
  });
  const [isOpen, setOpen] = useState(false);
  const [highlighted, setHighlighted] = useState(0);
  // The highlighted option is announced by the id listId-index, so the options in the list must
  // carry ids of that form.
  const listId = useId();
  // isOpen is only the wish to see the list. It can be true before anything was found, and the
  // list then appears by itself when suggestions arrive.
  const isListed = isOpen && suggestions.length > 0;

  // New text brings other suggestions, so the highlight starts at the top again.
  function type(text: string) {
    setOpen(true);
    setHighlighted(0);
    edit(text);
  }

  // Serves both Enter and a click. An index without a suggestion just closes the list.
  function choose(index: number) {
    const suggestion = suggestions[index];
    setOpen(false);
    if (suggestion) pick(suggestion);
  }

  // The highlight stops at both ends and does not wrap: with five suggestions it stays between 0
  // and 4.
  const keys: Record<string, () => void> = {
    ArrowDown: () => setHighlighted((index) => Math.min(index + 1, suggestions.length - 1)),
    ArrowUp: () => setHighlighted((index) => Math.max(index - 1, 0)),
    Enter: () => choose(highlighted),
    Escape: () => setOpen(false),
  };

  function press(event: KeyboardEvent) {
    // Enter that comes before the suggestions, or before the place of one, is not meant for the form around.
    const isWaiting = isSearching || search.isResolving;
    // Enter together with Ctrl or Meta is let through even while waiting.
    const isEarly = isWaiting && event.key === 'Enter' && !event.ctrlKey && !event.metaKey;
    // An early Enter gets an empty function and not undefined, since preventDefault below has to
    // run for it. With the list closed and nothing awaited, keys keep their usual effect: Enter
    // can submit the form and Escape can reach what lies around.
    const act = isEarly ? () => {} : isListed && keys[event.key];
    if (!act) return;
    event.preventDefault();
    act();
  }

  return (
    <Popover open={isListed} onOpenChange={setOpen}>
      <PopoverAnchor asChild>
        <TextInput
          role="combobox"
          aria-expanded={isListed}
          aria-controls={listId}
          aria-autocomplete="list"
          aria-activedescendant={isListed ? `${listId}-${highlighted}` : undefined}
          name={listId}
          autoComplete="off"
          data-1p-ignore
          data-lpignore="true"
          value={value}
          onChange={type}
          onKeyDown={press}
          onFocus={() => setOpen(true)}
          onClick={() => setOpen(true)}
          onBlur={() => setOpen(false)}
          placeholder={placeholder ?? (canSearch ? t('maps.searchPlaceholder') : undefined)}
          {...input}
        />
      </PopoverAnchor>
      <AddressSuggestions id={listId} suggestions={suggestions} highlighted={highlighted} onPick={choose} />
      {canSearch && <SearchNotes {...search} />}
    </Popover>
  );
}

type SearchNotesProps = { hasShop: boolean; isResolving: boolean; errorKey: string | null };

/**
 * The notes do not depend on the open list, so the wait for a picked place and an error stay
 * readable after it has closed.
 */
function SearchNotes({ hasShop, isResolving, errorKey }: SearchNotesProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  return (
    <>
      {!hasShop && <Hint>{t('maps.noShopLocation')}</Hint>}
      {isResolving && <Hint role="status">{t('maps.resolving')}</Hint>}
      {errorKey && <Hint className="text-err">{errorText(errorKey, 'maps.upstream_failed')}</Hint>}
    </>
  );
}
