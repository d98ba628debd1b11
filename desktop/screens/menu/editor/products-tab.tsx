/*
 * Puts the category rail and the product table side by side and feeds both from one
 * `ShownProducts` state. A search overrides the category: the rail then marks nothing, and the
 * table takes the query as its title. `ProductTools` edits the same state from outside the tab, so
 * typing there changes the rows here. New orders are worked out here and sent through `change`.
 */
import { moveWithinOrder, type Placed } from '@core/menu/menu-editing';
import { IconButton } from '@screens/kit/icon-button';
import { SearchInput } from '@screens/kit/search-input';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { ArrowUpDown } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { CategoryRail } from './category-rail';
import { sendPlaces } from './menu-requests';
import type { AskProductDialog } from './product-dialogs';
import { ProductTable } from './product-table';
import type { ChangeMenu } from './use-menu-changes';
import type { ShownProducts } from './use-shown-products';

type ProductsTabProps = {
  categories: readonly MenuSnapshotCategory[];
  shown: ShownProducts;
  isMoving: boolean;
  change: ChangeMenu;
  onAsk: AskProductDialog;
};

export function ProductsTab({ categories, shown, isMoving, change, onAsk }: ProductsTabProps) {
  const { t } = useTranslation();
  const { searched, category, rows, chosen } = shown;

  // Null means no arrows. That holds during a search even if sorting is still on, because finds
  // may come from several categories and have no common order.
  function mover(kind: 'categories' | 'products', listed: readonly Placed[]) {
    if (!shown.isSorting || searched) return null;
    return (id: string, direction: 'up' | 'down') => {
      // An empty result means there is nothing to send, so no request goes out.
      const moved = moveWithinOrder(listed, id, direction);
      // Categories and products share the key `move`, so a move of either kind counts as the same
      // press while one is under way.
      if (moved.length > 0) change({ key: 'move', send: () => sendPlaces(kind, moved) });
    };
  }

  // Without a search the rows all belong to the shown category, so a product moves only among its
  // neighbours there.
  return (
    <>
      <CategoryRail
        categories={categories}
        chosenId={searched ? undefined : category?.id}
        isMoving={isMoving}
        onChoose={shown.chooseCategory}
        onNew={() => onAsk({ kind: 'category', row: null })}
        onMove={mover('categories', categories)}
      />
      <ProductTable
        title={
          searched ? t('menu.searchTitle', { query: searched }) : (category?.name ?? t('menu.products.title'))
        }
        category={searched ? null : category}
        rows={rows}
        empty={t(emptyKey(searched, category))}
        chosenId={chosen?.product.id}
        isMoving={isMoving}
        change={change}
        onAsk={onAsk}
        onChoose={shown.chooseProduct}
        onMove={mover(
          'products',
          rows.map(({ product }) => product),
        )}
      />
    </>
  );
}

/**
 * The search is asked first, since the category may well be set while its rows are not shown. A
 * null category without a search means that the menu has no categories at all.
 */
function emptyKey(searched: string, category: MenuSnapshotCategory | null) {
  if (searched) return 'menu.searchEmpty';
  return category ? 'menu.products.empty' : 'menu.categories.empty';
}

// Beside the tabs.
export function ProductTools({ query, setQuery, searched, isSorting, setIsSorting }: ShownProducts) {
  // Sorting is only locked during a search, not switched off: `isSorting` stays as it was and the
  // arrows return once the query is cleared. A query of blanks alone is trimmed to nothing and
  // does not lock it.
  const { t } = useTranslation();
  return (
    <>
      <SearchInput
        label={t('menu.search')}
        value={query}
        onChange={setQuery}
        className="ml-auto flex-1 xl:max-w-80"
      />
      <IconButton
        label={t('menu.reorder')}
        withWord
        aria-pressed={isSorting}
        disabled={searched !== ''}
        onClick={() => setIsSorting(!isSorting)}
        className="aria-pressed:border-accent aria-pressed:bg-accent-wash"
      >
        <ArrowUpDown />
      </IconButton>
    </>
  );
}
