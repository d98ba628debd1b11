/*
 * Draws the products with their costs on one side and the chosen product's recipe in an editor on
 * the other. A choice sets the product id, which in turn decides the path that the recipe is read
 * from. Changes are kept apart from what was read, in the state from useOpenRecipe, as a pair: the
 * recipe before the change and the draft. A save reads the recipe once more, merges the draft into
 * it, sends the result and refreshes the costs. A press on another product while there are changes
 * has to pass a dialog first.
 */
import {
  draftOf,
  draftToInput,
  isDraftDirty,
  mergeRecipe,
  type ProductEntry,
  productEntries,
  type RecipeDraft,
} from '@core/stock/recipe-draft';
import { matches } from '@core/stock/stock-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Card, CardTitle } from '@screens/kit/card';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ListStates } from '@screens/kit/list-states';
import { useRowsToDraw } from '@screens/kit/rows-to-draw';
import { SearchInput } from '@screens/kit/search-input';
import { useLatest } from '@screens/kit/use-latest';
import type { usePress } from '@screens/kit/use-press';
import { productCostListDtoSchema, recipeDtoSchema } from '@shared/records/stock/recipes';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { RecipeEditor } from './recipe-editor';

// A product's recipe as it was before somebody began to change it, and as it is now.
type Edited = { productId: string; opened: RecipeDraft; draft: RecipeDraft };

// The product that is open, and what was changed in its recipe: a look at another tab loses neither.
export function useOpenRecipe() {
  const [productId, setProductId] = useState<string | null>(null);
  // Null: nothing was changed yet.
  const [edited, setEdited] = useState<Edited | null>(null);
  return { productId, setProductId, edited, setEdited };
}

type RecipesTabProps = {
  // Null: not read yet, and a recipe would seem to cost nothing.
  items: readonly StockItemDto[] | null;
  itemsErrorKey: string | null;
  /**
   * Comes from the caller, since state kept in this tab would be gone once the tab is unmounted.
   */
  open: ReturnType<typeof useOpenRecipe>;
  presses: ReturnType<typeof usePress>;
};

/**
 * Encoded, so that an id stays one segment of the path: "a/b" gives "/stock/recipes/a%2Fb".
 */
export const recipePath = (productId: string) => `/stock/recipes/${encodeURIComponent(productId)}`;

// Products on the left, the chosen one's recipe on the right.
export function RecipesTab({ items, itemsErrorKey, open, presses }: RecipesTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Serves twice: its rows give the products to choose from and the cost beside each.
  const costs = useCloudRead('/stock/costs', productCostListDtoSchema);
  const { productId, setProductId, edited, setEdited } = open;
  const { data, errorKey, replace } = useCloudRead(productId && recipePath(productId), recipeDtoSchema);
  // An answer that belongs to another product counts as not read yet, so it is never drawn or
  // edited under the wrong id.
  const recipe = data?.productId === productId ? data : null;
  const [waitingId, setWaitingId] = useState<string | null>(null);
  const [search, setSearch] = useState('');
  // Cuts the list after the search, so a product further down is still found by its name.
  const rowsToDraw = useRowsToDraw(costs.data && search);

  const saved = draftOf(recipe?.lines ?? []);
  // Changes count only for the product they were made in. Without any, both sides are the same
  // saved draft. Once there are some, `opened` stays as it was at the first change, even if the
  // recipe is read again.
  const { opened, draft } = edited?.productId === productId ? edited : { opened: saved, draft: saved };
  const isDirty = isDraftDirty(draft, opened);
  // The editor needs both the recipe and the items, so either read can hold it back. If both
  // failed, the recipe's error is told.
  const failure = errorKey ?? itemsErrorKey;
  // For `save`, whose own productId is still the one of the press after its awaits.
  const latestId = useLatest(productId);

  function choose(id: string) {
    // Without this, a press on the product that is already open would ask to discard its changes.
    if (id === productId) return;
    if (isDirty) return setWaitingId(id);
    setEdited(null);
    setProductId(id);
  }

  async function save(id: string) {
    // Kept to tell at the end whether the draft has been replaced while the save was on its way.
    const sent = draft;
    const answer = await presses.send('recipe', async () => {
      // The merge needs three sides. Opened with meat 120 and flour 50, sent with meat 150, and
      // newest with flour 60 from another till, it gives meat 150 and flour 60.
      const newest = await sendCloud('GET', recipePath(id), undefined, recipeDtoSchema);
      if (!newest.ok) return newest;
      const merged = mergeRecipe(opened, sent, draftOf(newest.data.lines));
      const answer = await sendCloud('PUT', recipePath(id), draftToInput(merged), recipeDtoSchema);
      // If the answer is lost, the save still counts as done when the recipe in the cloud equals
      // the merged one.
      return orDoneAnyway(
        answer,
        recipePath(id),
        recipeDtoSchema,
        ({ lines }) => !isDraftDirty(draftOf(lines), merged),
      );
    });
    if (!answer) return;
    // Another product may have been chosen meanwhile, and this answer must not take the place of
    // its recipe.
    if (latestId.current === id) replace(answer.data);
    // Compared by reference: a draft that came after the one sent stays, and so does one of
    // another product.
    setEdited((current) => (current?.draft === sent ? null : current));
    presses.showToast(t('stock.recipe.saved'));
    costs.refresh();
  }

  // The key mounts a new editor for each product, so nothing it holds inside carries over to the
  // next. `onChange` passes `opened` on untouched, as the merge needs it to tell a change made
  // here from one made elsewhere.
  return (
    <main className="grid min-h-0 flex-1 grid-rows-1 grid-cols-[296px_minmax(0,1fr)] gap-2 p-2 xl:grid-cols-[minmax(0,1fr)_minmax(0,2fr)] xl:gap-4 xl:p-4">
      <Card className="min-h-0 gap-0 overflow-hidden py-0">
        <header className="flex items-center gap-3 border-b p-3 xl:gap-4 xl:px-4">
          <CardTitle>{t('stock.recipe.products')}</CardTitle>
          <SearchInput
            label={t('stock.recipe.searchProduct')}
            value={search}
            onChange={setSearch}
            className="min-w-0 flex-1"
          />
        </header>
        <ListStates
          list={
            costs.data &&
            productEntries(costs.data.rows).filter(({ name, categoryName }) =>
              matches(search, name, categoryName),
            )
          }
          error={costs.errorKey && errorText(costs.errorKey)}
          empty={t('stock.recipe.noProducts')}
        >
          {(products) => (
            <ul className="min-h-0 flex-1 divide-y overflow-y-auto [&>li]:[contain-intrinsic-size:auto_3.5rem] [&>li]:[content-visibility:auto]">
              {products.slice(0, rowsToDraw).map((product) => (
                <ProductRow
                  key={product.id}
                  product={product}
                  isChosen={product.id === productId}
                  onChoose={() => choose(product.id)}
                />
              ))}
            </ul>
          )}
        </ListStates>
      </Card>
      {recipe && items ? (
        <RecipeEditor
          key={recipe.productId}
          recipe={recipe}
          draft={draft}
          items={items}
          canSave={isDirty && !presses.isBusy('recipe')}
          onChange={(next) => setEdited({ productId: recipe.productId, opened, draft: next })}
          onSave={() => save(recipe.productId)}
        />
      ) : (
        <Card className="place-content-center p-6 text-center text-dim">
          {!productId && t('stock.recipe.pick')}
          {productId && (failure ? errorText(failure) : t('common.loading'))}
        </Card>
      )}
      {waitingId && (
        <ConfirmModal
          title={t('stock.recipe.discardTitle')}
          message={t('stock.recipe.discardMessage')}
          confirmLabel={t('stock.recipe.discard')}
          danger
          onClose={() => setWaitingId(null)}
          onConfirm={() => {
            // `waitingId` keeps its value of this render throughout the handler, and React draws
            // the three changes together.
            setEdited(null);
            setProductId(waitingId);
            setWaitingId(null);
          }}
        />
      )}
    </main>
  );
}

type ProductRowProps = { product: ProductEntry; isChosen: boolean; onChoose: () => void };

/**
 * Only a null cost is told as having no recipe; a cost of 0 is drawn as money.
 */
function ProductRow({ product: { name, categoryName, costKurus }, isChosen, onChoose }: ProductRowProps) {
  const { t } = useTranslation();
  return (
    <li>
      <button
        type="button"
        aria-current={isChosen}
        onClick={onChoose}
        className="flex min-h-14 w-full items-center gap-3 border-l-4 border-transparent py-1 pr-3 pl-2 text-left -outline-offset-2 hover:bg-wash aria-[current=true]:border-accent aria-[current=true]:bg-accent-wash xl:pr-4 xl:pl-3"
      >
        <span className="min-w-0 flex-1">
          <b className="block text-lg font-semibold wrap-break-word">{name}</b>
          <span className="block truncate text-sm text-dim">{categoryName}</span>
        </span>
        {costKurus === null ? (
          <span className="text-sm text-dim">{t('stock.recipe.none')}</span>
        ) : (
          <b className="font-semibold">{formatMoney(costKurus)}</b>
        )}
      </button>
    </li>
  );
}
