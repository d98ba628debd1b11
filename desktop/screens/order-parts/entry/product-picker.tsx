import type { CartLineDraft } from '@core/cart/cart-line';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { type Ref, useImperativeHandle } from 'react';
import { BrowsePane } from './browse-pane';
import { type ProductBrowser, useProductBrowser } from './use-product-browser';

type ProductPickerProps = {
  // At the prices of now; null without a menu.
  menu: MenuSnapshot | null;
  menuLoaded: boolean;
  // Called once for each line. Give the same function each time: the tiles draw again with another one.
  onAdd: (draft: CartLineDraft) => void;
  happyHour?: ReadonlyMap<string, string>;
  className?: string;
  ref?: Ref<ProductBrowser>;
};

const NO_HAPPY_HOUR: ReadonlyMap<string, string> = new Map();

export function ProductPicker({
  menu,
  menuLoaded,
  onAdd,
  happyHour = NO_HAPPY_HOUR,
  className,
  ref,
}: ProductPickerProps) {
  const browser = useProductBrowser(menu, onAdd);
  useImperativeHandle(ref, () => browser);
  return (
    <BrowsePane
      browser={browser}
      menuLoaded={menuLoaded}
      hasMenu={menu !== null}
      happyHour={happyHour}
      className={className}
    />
  );
}
