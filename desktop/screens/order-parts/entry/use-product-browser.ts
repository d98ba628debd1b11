import type { CartLineDraft } from '@core/cart/cart-line';
import { meantHit } from '@core/menu/menu-search';
import { isLetter, isRestOfWord, takesLetters } from '@screens/kit/focus';
import { isFingerAtWork } from '@screens/kit/hands';
import { isDialogOpen } from '@screens/kit/open-dialogs';
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { needsPicker, plainDraft } from './orderable-products';
import { type ChosenCategory, offeredCategories, shownHits } from './product-search';

// What staff search, which product Enter would add, and the one whose options they are choosing.
// `menu` is null without a menu; `onAdd` is called once for each line.
export function useProductBrowser(menu: MenuSnapshot | null, onAdd: (draft: CartLineDraft) => void) {
  const [query, setQuery] = useState('');
  const [categoryId, setCategoryId] = useState<ChosenCategory>(null);
  // Null until staff have gone to a product themselves.
  const [highlighted, setHighlighted] = useState<number | null>(null);
  // One after the other: two quick hands may press several.
  const [choosing, setChoosing] = useState<readonly { key: string; product: MenuSnapshotProduct }[]>([]);
  const [brokenImages, setBrokenImages] = useState<ReadonlySet<string>>(new Set());
  const searchField = useRef<HTMLInputElement>(null);

  const categories = useMemo(() => (menu ? offeredCategories(menu) : []), [menu]);
  const hits = useMemo(() => (menu ? shownHits(menu, query, categoryId) : []), [menu, query, categoryId]);
  const pressedId = query.trim() ? null : categoryId;

  // The next product can be typed over the last one. A finger goes on with the products, which a keyboard on the screen would
  // cover; what is typed then searches, too, also after a line's note.
  const backToSearch = useCallback(() => {
    if (isFingerAtWork()) return (document.activeElement as HTMLElement | null)?.blur();
    searchField.current?.focus();
    searchField.current?.select();
  }, []);
  useEffect(backToSearch, [backToSearch]);

  // Letters always search. While an order is being sent they reach nobody, nor does the rest of their word.
  useEffect(() => {
    function hear({ key, target, defaultPrevented, ctrlKey, metaKey, altKey }: KeyboardEvent) {
      if (defaultPrevented || ctrlKey || metaKey || altKey) return;
      // The letter itself then arrives in the search field.
      const isFree = !isDialogOpen() && !takesLetters(document.activeElement);
      if (isLetter(key) && isFree && !isRestOfWord()) backToSearch();
      // A field that was filled in gives way to the next product, also under a call that has just come; a form is sent instead.
      if (key === 'Enter' && target !== searchField.current && isLooseField(target)) backToSearch();
    }
    window.addEventListener('keydown', hear);
    return () => window.removeEventListener('keydown', hear);
  }, [backToSearch]);

  const addProduct = useCallback(
    (product: MenuSnapshotProduct) => {
      // Before the dialog opens, so that it gives the focus back to the search.
      backToSearch();
      if (needsPicker(product)) setChoosing((waiting) => [...waiting, { key: newId(), product }]);
      else onAdd(plainDraft(product));
    },
    [onAdd, backToSearch],
  );

  const search = useCallback((text: string) => {
    setQuery(text);
    setHighlighted(null);
  }, []);

  // Pressed again, a category gives way to all.
  const pressCategory = useCallback(
    (id: string) => {
      setCategoryId(id === pressedId ? null : id);
      search('');
      backToSearch();
    },
    [pressedId, search, backToSearch],
  );

  const markImageBroken = useCallback(
    (productId: string) => setBrokenImages((ids) => new Set(ids).add(productId)),
    [],
  );

  const endChoice = () => setChoosing((waiting) => waiting.slice(1));

  function confirmChoice(draft: CartLineDraft, qty: number) {
    for (let unit = 0; unit < qty; unit++) onAdd(draft);
    endChoice();
  }

  return {
    query,
    categoryId,
    categories,
    pressedId,
    hits,
    highlighted: Math.min(highlighted ?? meantHit(hits, query), hits.length - 1),
    choosing: choosing[0],
    brokenImages,
    searchField,
    search,
    backToSearch,
    pressCategory,
    highlight: setHighlighted,
    addProduct,
    confirmChoice,
    cancelChoice: endChoice,
    markImageBroken,
  };
}

export type ProductBrowser = ReturnType<typeof useProductBrowser>;

const isLooseField = (target: EventTarget | null) =>
  takesLetters(target) && !(target as Element).closest('form, [aria-modal="true"]');
