/*
 * Builds the screen for editing the menu: it refreshes once on opening and, as soon as there is a
 * menu, shows tabs for products, option groups and price rules. `MenuEditor` holds the presses and
 * the `change` function made from them, and hands both down, so messages end up in the one toast
 * at the bottom. `MenuTabs` holds the open tab, the product dialog, the chosen group and the list
 * of groups. The product panes only ask for a dialog by setting that state, and `ProductDialogs`
 * carries it out.
 */
import { bySortOrder } from '@core/menu/sort-order';
import { useMenu } from '@screens/base/menu';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { BranchMenuButton } from '../branches/branch-menu-button';
import { PriceRulesTab } from '../pricing/price-rules-tab';
import { GroupsPane } from './groups-pane';
import { ProductDetail } from './product-detail';
import { type ProductDialog, ProductDialogs } from './product-dialogs';
import { ProductsTab, ProductTools } from './products-tab';
import { type ChangeMenu, useMenuChanges } from './use-menu-changes';
import { useOptionGroups } from './use-option-groups';
import { useShownProducts } from './use-shown-products';

// Where the menu is made.
export default function MenuEditor() {
  const { t } = useTranslation();
  const presses = usePress();
  // Gets the same `presses` that the toast below and the busy state of the products tab are read
  // from. A second `usePress` here would keep its messages to itself.
  const { change, refresh } = useMenuChanges(presses);
  const menu = useMenu();
  // Tells a menu that is still loading from one that could not be had. It matters only while
  // `menu` is empty; a menu that is already known is shown without waiting for the refresh.
  const [isRead, setIsRead] = useState(false);

  // `finally` sets it after a failed refresh too, or the screen would say "loading" for good.
  // `void` keeps the promise from being returned, as React expects an effect to return a cleanup
  // function or nothing.
  useEffect(() => void refresh().finally(() => setIsRead(true)), [refresh]);

  return (
    <>
      <TopBarPortal slot="actions">
        <BranchMenuButton
          menu={menu}
          onApplied={(count) => presses.showToast(t('branches.menu.applied', { count }))}
        />
        <BarRefreshButton onRefresh={refresh} />
      </TopBarPortal>
      {menu ? (
        <MenuTabs menu={menu} presses={presses} change={change} />
      ) : (
        <main className="grid flex-1 place-items-center text-dim">
          {isRead ? t('menu.unavailable') : t('common.loading')}
        </main>
      )}
      <Toast toast={presses.toast} />
    </>
  );
}

/**
 * One list gives the type, the order of the tabs and their labels: 'groups' is shown as
 * `menu.tabs.groups`. A value added here also needs a `TabsContent` of its own.
 */
const MENU_TABS = ['products', 'groups', 'pricing'] as const;
type MenuTab = (typeof MENU_TABS)[number];

type MenuTabsProps = { menu: MenuSnapshot; presses: ReturnType<typeof usePress>; change: ChangeMenu };

/**
 * The state sits above the tabs and not inside them, so the chosen group and the kept groups
 * outlast a change of tab.
 */
function MenuTabs({ menu, presses, change }: MenuTabsProps) {
  const { t } = useTranslation();
  const [tab, setTab] = useState<MenuTab>('products');
  // Set by the products tab and by the detail beside it. `GroupsPane` has its own dialog state.
  const [dialog, setDialog] = useState<ProductDialog | null>(null);
  // Null until staff choose a group, for which `GroupsPane` shows the first one.
  const [groupId, setGroupId] = useState<string | null>(null);
  // `toSorted` makes a copy, so the shared menu is not reordered. The memo keeps the same array
  // until another menu comes, instead of giving the hooks and panes below a new one at each
  // render.
  const categories = useMemo(() => menu.categories.toSorted(bySortOrder), [menu]);
  const shown = useShownProducts(categories);
  // One list for the groups pane and the product dialogs, so a group kept by one is there for the
  // other.
  const optionGroups = useOptionGroups(menu.categories);
  return (
    <main className="flex min-h-0 flex-1 gap-2 p-2 xl:gap-4 xl:p-4">
      <Tabs
        value={tab}
        onValueChange={(next) => setTab(next as MenuTab)}
        className="min-w-0 flex-1 gap-2 xl:gap-4"
      >
        <div className="flex items-center gap-2">
          <TabsList aria-label={t('menu.title')}>
            {MENU_TABS.map((value) => (
              <TabsTrigger key={value} value={value}>
                {t(`menu.tabs.${value}`)}
              </TabsTrigger>
            ))}
          </TabsList>
          {tab === 'products' && <ProductTools {...shown} />}
        </div>
        <TabsContent
          value="products"
          className="grid grid-cols-[196px_minmax(0,1fr)] gap-2 xl:grid-cols-[264px_minmax(0,1fr)] xl:gap-4"
        >
          <ProductsTab
            categories={categories}
            shown={shown}
            isMoving={presses.isBusy('move')}
            change={change}
            onAsk={setDialog}
          />
        </TabsContent>
        <TabsContent value="groups" className="flex">
          <GroupsPane optionGroups={optionGroups} chosenId={groupId} change={change} onChoose={setGroupId} />
        </TabsContent>
        <TabsContent value="pricing" className="overflow-y-auto">
          <PriceRulesTab categories={categories} presses={presses} />
        </TabsContent>
      </Tabs>
      {tab === 'products' && shown.chosen && (
        <ProductDetail hit={shown.chosen} onAsk={setDialog} onClose={shown.closeProduct} />
      )}
      {dialog && (
        <ProductDialogs
          dialog={dialog}
          optionGroups={optionGroups}
          change={change}
          // The next products go into it.
          onNewCategory={shown.chooseCategory}
          // Its portions and choices go into it, not into the one that was looked at before.
          onNewProduct={shown.chosen && shown.chooseProduct}
          // Another dialog may have opened by the time that this one's answer comes.
          onClose={() => setDialog((open) => (open === dialog ? null : open))}
        />
      )}
    </main>
  );
}
