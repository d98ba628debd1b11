/*
 * Lays out the order screen and joins its two halves to one pad. Products picked in the browser,
 * from a suggestion or in the quick product dialog all end up in the pad's cart, and the cart pane
 * gets that same pad. Only the dialog's visibility is state of this component; the rest is read
 * from the pad's store.
 */
import type { ShowToast } from '@screens/base/show-toast';
import { BrowsePane } from '@screens/order-parts/entry/browse-pane';
import { useProductBrowser } from '@screens/order-parts/entry/use-product-browser';
import { useCallback, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { OrderSuggestions } from '../suggestions/order-suggestions';
import type { SuggestionChip } from '../suggestions/suggestion-chips';
import { CartPane } from './cart-pane';
import { useOrderKeys } from './order-keys';
import type { OrderPad, QuickProduct } from './order-pad';
import { QuickProductDialog } from './quick-product-dialog';

type OrderSheetProps = { pad: OrderPad; showToast: ShowToast; onConfirm: () => void };

/**
 * One shared Map, so that the prop keeps its identity between renders while nothing is priced.
 */
const NO_HAPPY_HOUR: ReadonlyMap<string, string> = new Map();

// The products on the left, the order on the right.
export function OrderSheet({ pad, showToast, onConfirm }: OrderSheetProps) {
  // One selector per value: the sheet renders again only when one of these changes, not on each
  // change to the pad.
  const priced = useStore(pad.store, (state) => state.priced);
  const isMenuRead = useStore(pad.store, (state) => state.isMenuRead);
  const isEdit = useStore(pad.store, ({ edited }) => edited !== null);
  const customerId = useStore(pad.store, ({ customer }) => customer?.id ?? null);
  const isSending = useStore(pad.store, (state) => state.isSending);
  const [asksQuickProduct, setAsksQuickProduct] = useState(false);
  const cart = useRef<HTMLUListElement>(null);

  const menu = priced?.menu ?? null;
  const browser = useProductBrowser(menu, pad.add);
  const { addProduct, backToSearch, searchField } = browser;
  useOrderKeys({ searchField, cart });

  const addSuggestion = useCallback(
    ({ draft, product }: SuggestionChip) => {
      // A suggestion without a ready draft goes through the browser's own addProduct; one with a
      // draft goes straight into the cart, and the focus returns to the search.
      if (!draft) return addProduct(product);
      pad.add(draft);
      backToSearch();
    },
    [pad, addProduct, backToSearch],
  );

  const askQuickProduct = useCallback(() => {
    // The dialog gives the focus back to the search.
    backToSearch();
    // Set after the focus has moved, so the search is what the dialog finds focused when it opens.
    setAsksQuickProduct(true);
  }, [backToSearch]);

  function addQuickProduct(product: QuickProduct) {
    pad.addQuickProduct(product);
    setAsksQuickProduct(false);
  }

  return (
    // What staff added now would be lost with the order that is on its way.
    <div inert={isSending} className="flex min-h-0 flex-1">
      <BrowsePane
        browser={browser}
        menuLoaded={isMenuRead}
        hasMenu={menu !== null}
        happyHour={priced?.happyHour ?? NO_HAPPY_HOUR}
        suggestions={
          !isEdit && <OrderSuggestions customerId={customerId} menu={menu} onPick={addSuggestion} />
        }
        onQuickProduct={askQuickProduct}
        className="flex-1 p-2 xl:p-4"
      />
      <CartPane
        pad={pad}
        cart={cart}
        showToast={showToast}
        backToSearch={backToSearch}
        onConfirm={onConfirm}
      />
      {asksQuickProduct && (
        <QuickProductDialog onClose={() => setAsksQuickProduct(false)} onCreated={addQuickProduct} />
      )}
    </div>
  );
}
