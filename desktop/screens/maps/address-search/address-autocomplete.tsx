/*
 * An address field that offers suggestions and, once one is picked, lets the caller know its place
 * on the map. The text belongs to the caller: typing goes through `edit` and a choice through
 * `pick`, and both hand the new text to `onChange`. While the place of a pick is looked up, the
 * field counts as invalid and shows that it is waiting.
 */
import { useErrorText } from '@screens/base/error-text';
import { useInvalidField } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { SuggestInput } from '@screens/kit/suggest-input';
import { MapPin } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { type AddressText, useAddressSearch } from './use-address-search';

type AddressAutocompleteProps = AddressText & {
  id: string;
  /**
   * The caller's own placeholder wins; without one the search hint appears, but only when there is
   * a search.
   */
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
  // What remains in `search` is just what SearchNotes takes: `hasShop`, `isResolving` and
  // `errorKey`.
  const { canSearch, suggestions, isSearching, edit, pick, ...search } = useAddressSearch({
    value,
    onChange,
    onPick,
    onPickLost,
  });
  // Saved now, the address would never get its place on the map.
  useInvalidField(search.isResolving);
  return (
    <>
      <SuggestInput
        value={value}
        onChange={edit}
        suggestions={suggestions}
        listLabel={t('maps.searchPlaceholder')}
        keyOf={({ placeId }) => placeId}
        onPick={pick}
        isWaiting={isSearching || search.isResolving}
        placeholder={placeholder ?? (canSearch ? t('maps.searchPlaceholder') : undefined)}
        {...input}
      >
        {({ mainText, secondaryText }) => (
          <>
            <MapPin aria-hidden className="text-dim" />
            <span>
              <strong className="font-semibold">{mainText}</strong>
              {secondaryText && <span className="text-dim"> · {secondaryText}</span>}
            </span>
          </>
        )}
      </SuggestInput>
      {canSearch && <SearchNotes {...search} />}
    </>
  );
}

type SearchNotesProps = { hasShop: boolean; isResolving: boolean; errorKey: string | null };

/**
 * The notes do not exclude each other, so up to three can stand below the field. An error stays
 * while suggestions are cleared, and goes when a later search succeeds.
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
