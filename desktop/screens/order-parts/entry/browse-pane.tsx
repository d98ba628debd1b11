/*
 * Lays out the search field, category chips and product grid around one ProductBrowser, which
 * holds the query, hits, highlight and pending choice. The focus can stay in the search field: its
 * key handler moves the highlight through the hits and adds the highlighted product. When the
 * browser has a product to choose options for, the picker opens over the pane, keyed so that each
 * choice starts afresh.
 */
import { classes } from '@screens/kit/classes';
import { TextInput } from '@screens/kit/text-input';
import type { KeyboardEvent, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { CategoryChips } from './category-chips';
import { PickerModal } from './picker-modal';
import { ProductGrid } from './product-grid';
import type { ProductBrowser } from './use-product-browser';

type BrowsePaneProps = {
  browser: ProductBrowser;
  // Of the menu: its first reading, and whether there is one.
  menuLoaded: boolean;
  /**
   * Picks the text for an empty grid once the menu is loaded: no results for this search, or no
   * menu at all.
   */
  hasMenu: boolean;
  happyHour: ReadonlyMap<string, string>;
  // Stands below the search field.
  suggestions?: ReactNode;
  onQuickProduct?: () => void;
  className?: string;
};

export function BrowsePane({
  browser,
  menuLoaded,
  hasMenu,
  happyHour,
  suggestions,
  onQuickProduct,
  className,
}: BrowsePaneProps) {
  const { t } = useTranslation();
  const { query, hits, choosing } = browser;

  function searchKey(event: KeyboardEvent) {
    if (event.ctrlKey || event.metaKey) return;
    // Built anew at each key press, so the actions see the current hits and highlight. Keys
    // without an entry go on to the field as typing.
    const does = searchKeys(browser)[event.key];
    if (!does) return;
    event.preventDefault();
    does();
  }

  return (
    <section className={classes('flex min-h-0 min-w-0 flex-col gap-3', className)}>
      <TextInput
        ref={browser.searchField}
        isReplaced
        value={query}
        onChange={browser.search}
        onKeyDown={searchKey}
        placeholder={t('order.search.placeholder')}
        autoComplete="off"
        className="shrink-0"
      />
      {suggestions}
      <CategoryChips
        categories={browser.categories}
        pressedId={browser.pressedId}
        onPress={browser.pressCategory}
        onQuickProduct={onQuickProduct}
      />
      {hits.length > 0 ? (
        <ProductGrid browser={browser} happyHour={happyHour} />
      ) : (
        <p className="py-8 text-center text-dim">
          {!menuLoaded && t('common.loading')}
          {menuLoaded && t(hasMenu ? 'order.search.noResults' : 'order.search.noMenu')}
        </p>
      )}
      {choosing && (
        <PickerModal
          key={choosing.key}
          product={choosing.product}
          onCancel={browser.cancelChoice}
          onConfirm={browser.confirmChoice}
        />
      )}
    </section>
  );
}

const searchKeys = ({
  hits,
  highlighted,
  highlight,
  addProduct,
  searchField,
}: ProductBrowser): Record<string, () => void> => ({
  // Stays within the list: with 5 hits, going down from 4 gives min(5, 4) = 4. With no hits the
  // upper end is -1, and the outer max brings it back to 0.
  ArrowDown: () => highlight(Math.max(0, Math.min(highlighted + 1, hits.length - 1))),
  ArrowUp: () => highlight(Math.max(0, highlighted - 1)),
  Enter: () => {
    const hit = hits[highlighted];
    if (hit) addProduct(hit.product);
    // The next dish is typed over a mistyped one.
    else searchField.current?.select();
  },
});
