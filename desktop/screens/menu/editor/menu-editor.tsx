import { allProducts, findProducts, moveWithinOrder } from '@core/menu/menu-editing';
import { type OptionGroup, withEntry } from '@core/menu/option-groups';
import { bySortOrder } from '@core/menu/sort-order';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { useMenu } from '@screens/base/menu';
import { useOwnedBranches } from '@screens/base/owned-branches';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { IconButton } from '@screens/kit/icon-button';
import { SearchInput } from '@screens/kit/search-input';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import { hasBranchTools } from '@shared/domain/branches/branches';
import type { MenuSnapshotCategory, MenuSnapshotModifier } from '@shared/domain/menu/menu-snapshot';
import { ArrowUpDown, Share2 } from 'lucide-react';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { BranchMenuModal } from '../branches/branch-menu-modal';
import { PriceRulesTab } from '../pricing/price-rules-tab';
import { CategoryRail } from './category-rail';
import { GroupsPane } from './groups-pane';
import { type MenuDialog, MenuDialogs } from './menu-dialogs';
import { ProductDetail } from './product-detail';
import { ProductTable } from './product-table';
import { useMenuChanges } from './use-menu-changes';
import { useOptionGroups } from './use-option-groups';

const MENU_TABS = ['products', 'groups', 'pricing'] as const;
type MenuTab = (typeof MENU_TABS)[number];

const NO_CATEGORIES: readonly MenuSnapshotCategory[] = [];

type Move = { kind: 'categories' | 'products'; rows: readonly { id: string; sortOrder: number }[] };

// Where the menu is made.
export default function MenuEditor() {
  const { t } = useTranslation();
  const presses = usePress();
  const { isBusy } = presses;
  const { change, refresh } = useMenuChanges(presses);
  const menu = useMenu();
  const { branches, reload: reloadBranches } = useOwnedBranches();
  const [isCopying, setIsCopying] = useState(false);
  const [isRead, setIsRead] = useState(false);
  const [tab, setTab] = useState<MenuTab>('products');
  const [dialog, setDialog] = useState<MenuDialog | null>(null);
  const [categoryId, setCategoryId] = useState<string | null>(null);
  const [productId, setProductId] = useState<string | null>(null);
  const [groupId, setGroupId] = useState<string | null>(null);
  const [query, setQuery] = useState('');
  const [isSorting, setIsSorting] = useState(false);

  useEffect(() => void refresh().finally(() => setIsRead(true)), [refresh]);

  const categories = useMemo(() => (menu?.categories ?? NO_CATEGORIES).toSorted(bySortOrder), [menu]);
  const optionGroups = useOptionGroups(menu?.categories ?? NO_CATEGORIES);
  const products = useMemo(() => allProducts(categories), [categories]);
  const searched = query.trim();
  const found = useMemo(() => findProducts(categories, searched), [categories, searched]);

  const category = categories.find(({ id }) => id === categoryId) ?? categories[0] ?? null;
  const chosen = products.find(({ product }) => product.id === productId);
  const inCategory = useMemo(
    () => products.filter((hit) => hit.categoryId === category?.id),
    [products, category?.id],
  );
  const rows = searched ? found : inCategory;

  const chooseProduct = useCallback((id: string) => setProductId((known) => (known === id ? null : id)), []);

  function chooseCategory(id: string) {
    setCategoryId(id);
    setProductId(null);
    setQuery('');
  }

  // One request after the other: where one fails, the rest keep their places.
  const move =
    ({ kind, rows: listed }: Move) =>
    (id: string, direction: 'up' | 'down') => {
      const moved = moveWithinOrder(listed, id, direction);
      if (moved.length === 0) return;
      change({
        key: 'move',
        async send() {
          let answer: ApiResult = { ok: true, status: 200, body: null };
          for (const { id: movedId, sortOrder } of moved) {
            answer = await apiRequest('PATCH', `/menu/${kind}/${movedId}`, { sortOrder });
            if (!answer.ok) break;
          }
          return answer;
        },
      });
    };

  const turnModifier = (group: OptionGroup, modifier: MenuSnapshotModifier) => {
    const turned = { ...modifier, active: !modifier.active };
    return change({
      key: `turn ${modifier.id}`,
      send: () => apiRequest('PATCH', `/menu/modifiers/${modifier.id}`, { active: turned.active }),
      onDone: () =>
        optionGroups.keep(group, (newest) => ({
          ...newest,
          modifiers: withEntry(newest.modifiers, turned),
        })),
    });
  };

  const bar = (
    <TopBarPortal slot="actions">
      {menu && hasBranchTools(branches ?? []) && (
        <IconButton label={t('branches.menu.open')} withWord onClick={() => setIsCopying(true)}>
          <Share2 />
        </IconButton>
      )}
      <BarRefreshButton onRefresh={refresh} />
    </TopBarPortal>
  );

  if (!menu) {
    return (
      <main className="grid flex-1 place-items-center text-dim">
        {bar}
        {isRead ? t('menu.unavailable') : t('common.loading')}
        <Toast toast={presses.toast} />
      </main>
    );
  }
  const sorts = isSorting && !searched;
  const isMoving = isBusy('move');
  return (
    <main className="flex min-h-0 flex-1 gap-2 p-2 xl:gap-4 xl:p-4">
      {bar}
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
          {tab === 'products' && (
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
          )}
        </div>
        <TabsContent
          value="products"
          className="grid grid-cols-[196px_minmax(0,1fr)] gap-2 xl:grid-cols-[264px_minmax(0,1fr)] xl:gap-4"
        >
          <CategoryRail
            categories={categories}
            chosenId={searched ? undefined : category?.id}
            isMoving={isMoving}
            onChoose={chooseCategory}
            onNew={() => setDialog({ kind: 'category', row: null })}
            onMove={sorts ? move({ kind: 'categories', rows: categories }) : null}
          />
          <ProductTable
            title={
              searched
                ? t('menu.searchTitle', { query: searched })
                : (category?.name ?? t('menu.products.title'))
            }
            category={searched ? null : category}
            rows={rows}
            empty={t(emptyKey(searched, category))}
            chosenId={productId ?? undefined}
            isMoving={isMoving}
            change={change}
            onAsk={setDialog}
            onChoose={chooseProduct}
            onMove={sorts ? move({ kind: 'products', rows: inCategory.map(({ product }) => product) }) : null}
          />
        </TabsContent>
        <TabsContent value="groups" className="flex">
          <GroupsPane
            groups={optionGroups.groups}
            chosenId={groupId}
            onChoose={setGroupId}
            onAsk={setDialog}
            onTurn={turnModifier}
          />
        </TabsContent>
        <TabsContent value="pricing" className="overflow-y-auto">
          <PriceRulesTab categories={categories} presses={presses} />
        </TabsContent>
      </Tabs>
      {tab === 'products' && chosen && (
        <ProductDetail hit={chosen} onAsk={setDialog} onClose={() => setProductId(null)} />
      )}
      {dialog && (
        <MenuDialogs
          dialog={dialog}
          isSaving={isBusy('save')}
          optionGroups={optionGroups}
          change={change}
          // The next products go into it.
          onNewCategory={chooseCategory}
          // Another dialog may have opened by the time that this one's answer comes.
          onClose={() => setDialog((open) => (open === dialog ? null : open))}
        />
      )}
      {isCopying && branches && (
        <BranchMenuModal
          branches={branches}
          categories={categories}
          onClose={() => setIsCopying(false)}
          onBranchChanged={reloadBranches}
          onApplied={(count) => {
            setIsCopying(false);
            presses.showToast(t('branches.menu.applied', { count }));
          }}
        />
      )}
      <Toast toast={presses.toast} />
    </main>
  );
}

function emptyKey(searched: string, category: MenuSnapshotCategory | null) {
  if (searched) return 'menu.searchEmpty';
  return category ? 'menu.products.empty' : 'menu.categories.empty';
}
