/*
 * Draws the pane for one chosen product: a head with its price and state, then a list of portions
 * and a list of option groups. Nothing is sent from here. Each button hands `onAsk` a description
 * of the dialog it wants, tagged by `kind`, and product-dialogs.tsx turns that into a form or a
 * question. Both lists go through `Part`, which puts a heading and a button above the rows, or a
 * hint where there are none.
 */
import type { MenuHit } from '@core/menu/menu-search';
import { bySortOrder } from '@core/menu/sort-order';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Hint } from '@screens/kit/hint';
import { IconButton } from '@screens/kit/icon-button';
import { MenuThumb } from '@screens/kit/menu-thumb';
import { useDetailPlace } from '@screens/kit/use-detail-place';
import { Pencil, Plus, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Name, Pane, SCROLL } from './pane';
import type { AskProductDialog } from './product-dialogs';
import { RowActions } from './row-actions';

/**
 * `hit` carries the category beside the product, because the edit dialog needs a category id as
 * well as the product itself.
 */
type ProductDetailProps = { hit: MenuHit; onAsk: AskProductDialog; onClose: () => void };

// The chosen product: its portions, and the choices that come with it.
export function ProductDetail({ hit, onAsk, onClose }: ProductDetailProps) {
  const { t } = useTranslation();
  const { product, categoryId, categoryName } = hit;
  const { id, name, priceKurus, imageUrl, active, stockOut, variants, modifierGroups } = product;
  const pane = useDetailPlace(id);
  // `filter(Boolean)` drops the `false` that an active product yields, so the join leaves no stray
  // dot: an active product shows two facts, an inactive one three. `stockOut` only picks the
  // wording for an inactive product; on an active one it is not shown.
  const facts = [
    categoryName,
    formatMoney(priceKurus),
    !active && t(stockOut ? 'menu.stockOut' : 'menu.soldOut'),
  ].filter(Boolean);

  // The thumb's key joins id and picture address, so another product or a new picture mounts a
  // fresh thumb and no state of the old one carries over. `toSorted` copies the portions before
  // sorting, because the array belongs to the menu snapshot and must not be reordered in place.
  // Option groups keep the order in which the snapshot lists them.
  return (
    <Pane ref={pane} aria-label={name} className="w-76 shrink-0 xl:w-96">
      <header className="flex items-center gap-3 p-3 xl:p-4">
        <MenuThumb key={`${id} ${imageUrl}`} name={name} imageUrl={imageUrl} className="size-13 text-xl" />
        <div className="min-w-0 flex-1">
          <h2 className="text-lg font-semibold wrap-anywhere">{name}</h2>
          <p className="text-sm text-dim">{facts.join(' · ')}</p>
        </div>
        <IconButton label={t('common.close')} className="-mr-1.5 self-start" onClick={onClose}>
          <X />
        </IconButton>
      </header>
      <Button
        variant="outline"
        size="sm"
        onClick={() => onAsk({ kind: 'product', row: product, categoryId })}
        className="mx-3 mb-3 xl:mx-4 xl:mb-4"
      >
        <Pencil />
        {t('menu.products.edit')}
      </Button>
      <div className={SCROLL}>
        <Part
          title={t('menu.variants.title')}
          action={
            <Button
              variant="outline"
              size="xs"
              onClick={() => onAsk({ kind: 'variant', row: null, productId: id })}
            >
              <Plus />
              {t('menu.variants.add')}
            </Button>
          }
          empty={t('menu.variants.empty')}
        >
          {variants.toSorted(bySortOrder).map((variant) => (
            <li key={variant.id} className="flex min-h-12 items-center gap-2 border-t py-1">
              <Name name={variant.name} active={variant.active} />
              <b className="font-semibold">{formatMoney(variant.priceKurus)}</b>
              <RowActions
                onEdit={() => onAsk({ kind: 'variant', row: variant, productId: id })}
                onDelete={() => onAsk({ kind: 'deleteVariant', row: variant })}
              />
            </li>
          ))}
        </Part>
        <Part
          title={t('menu.groups.title')}
          action={
            <Button variant="outline" size="xs" onClick={() => onAsk({ kind: 'attach', product })}>
              {t('menu.attach.edit')}
            </Button>
          }
          empty={t('menu.attach.none')}
        >
          {modifierGroups.map((group) => (
            <li key={group.id} className="flex min-h-12 items-center gap-2 border-t py-1">
              <Name name={group.name} active />
              <Hint>{t('menu.groups.rule', { min: group.minSelect, max: group.maxSelect })}</Hint>
            </li>
          ))}
        </Part>
      </div>
    </Pane>
  );
}

/**
 * `children` is narrowed to an array so that `Part` can count it; a single element would not fit
 * the type.
 */
type PartProps = { title: string; action: ReactNode; empty: string; children: readonly ReactNode[] };

/**
 * An empty array would still be valid children, so the length decides between list and hint. The
 * action stays in both cases, which lets staff add the first entry.
 */
const Part = ({ title, action, empty, children }: PartProps) => (
  <section className="border-t px-3 py-2 xl:px-4 xl:py-3">
    <header className="flex items-center justify-between pb-2">
      <h3 className="font-semibold">{title}</h3>
      {action}
    </header>
    {children.length > 0 ? <ul>{children}</ul> : <Hint className="pb-1 text-sm">{empty}</Hint>}
  </section>
);
