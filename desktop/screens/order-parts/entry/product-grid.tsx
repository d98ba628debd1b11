/*
 * Draws the found products as a scrolling grid in which just the tiles in and near view are
 * mounted. The box reports scrolling to `look`, which settles `first` and `last`, while the grid's
 * height and top padding stand in for the tiles left out. Tiles and browser speak of a product by
 * its place in all of `hits`, not in the slice.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { ProductTile } from './product-tile';
import type { ProductBrowser } from './use-product-browser';
import { useTilesInSight } from './use-tiles-in-sight';

type ProductGridProps = { browser: ProductBrowser; happyHour: ReadonlyMap<string, string> };

export function ProductGrid({ browser, happyHour }: ProductGridProps) {
  const { hits, highlighted, query, categoryId, brokenImages } = browser;
  const box = useRef<HTMLDivElement>(null);
  const { look, first, last, style, show } = useTilesInSight(box, hits.length);

  // As an effect event it uses the newest `show`, which depends on the column count, without a
  // resize counting as a reason to scroll back to the highlighted tile.
  const showHighlighted = useEffectEvent(() => show(highlighted));
  // Another search begins at its first tile.
  useEffect(showHighlighted, [highlighted, query, categoryId]);

  return (
    <div ref={box} tabIndex={-1} onScroll={look} className="-m-1 min-h-0 flex-1 overflow-y-auto p-1">
      <div style={style} className="grid grid-cols-[repeat(auto-fill,minmax(210px,1fr))] content-start gap-2">
        {hits.slice(first, last).map(({ product }, index) => (
          <ProductTile
            key={product.id}
            product={product}
            index={first + index}
            isHighlighted={first + index === highlighted}
            ruleName={happyHour.get(product.id)}
            hasBrokenImage={brokenImages.has(product.id)}
            onAdd={browser.addProduct}
            onPoint={browser.highlight}
            onImageBroken={browser.markImageBroken}
          />
        ))}
      </div>
    </div>
  );
}
