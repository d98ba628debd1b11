/*
 * Shows the stock screen as four tabs below one top bar. The stock items are read here once
 * through `useStockItems` and handed to the items, recipes and movements tabs, while the costs tab
 * gets nothing. `presses` is shared with that hook and the recipes tab, so busy state and the
 * toast come from one place. A tab is mounted just while it is chosen, so what must outlast a
 * switch is kept here.
 */
import { rereadCloud } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { IconButton } from '@screens/kit/icon-button';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StockItemsTab } from './items/stock-items-tab';
import { MovementsTab } from './movements/movements-tab';
import { CostsTab } from './recipes/costs-tab';
import { RecipesTab, recipePath, useOpenRecipe } from './recipes/recipes-tab';
import { useStockItems } from './use-stock-items';

/**
 * Sets the order of the tabs and the type of `tab`; each value also ends a translation key, as in
 * `stock.tab.items`.
 */
const STOCK_TABS = ['items', 'recipes', 'movements', 'costs'] as const;

// What lies in the store room, what goes into each dish, and what that costs.
export default function Stock() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [tab, setTab] = useState<(typeof STOCK_TABS)[number]>('items');
  // Kept here because the button that sets it sits in the top bar, while the items tab resets it
  // through `onAdd`.
  const [isAdding, setIsAdding] = useState(false);
  const presses = usePress();
  // Called here and not in the recipes tab, since `reload` needs its `productId` too.
  const openRecipe = useOpenRecipe();
  const { items, errorKey, refresh, read, change, settle } = useStockItems(presses);

  async function reload() {
    const paths = ['/stock/costs', recipePath(openRecipe.productId ?? '')];
    // All three reads run side by side. `refresh()` has to stay first: the destructuring takes the
    // first result alone as the failure to show.
    const [failure] = await Promise.all([refresh(), ...paths.map(rereadCloud)]);
    if (failure) presses.showError(failure);
  }

  return (
    <>
      <BarTabs
        tabs={STOCK_TABS.map((value) => ({ value, label: t(`stock.tab.${value}`) }))}
        value={tab}
        onChange={setTab}
      />
      <TopBarPortal slot="actions">
        {tab === 'items' && (
          <IconButton label={t('stock.addItem')} withWord onClick={() => setIsAdding(true)}>
            <Plus />
          </IconButton>
        )}
        {(tab === 'items' || tab === 'recipes') && <BarRefreshButton onRefresh={reload} />}
      </TopBarPortal>
      {tab === 'items' && (
        <StockItemsTab
          items={items}
          error={errorKey && errorText(errorKey)}
          isBusy={presses.isBusy('stock')}
          onRead={read}
          onChange={change}
          onLeave={settle}
          isAdding={isAdding}
          onAdd={setIsAdding}
        />
      )}
      {tab === 'recipes' && (
        <RecipesTab items={items} itemsErrorKey={errorKey} open={openRecipe} presses={presses} />
      )}
      {tab === 'movements' && <MovementsTab items={items ?? []} />}
      {tab === 'costs' && <CostsTab />}
      <Toast toast={presses.toast} />
    </>
  );
}
