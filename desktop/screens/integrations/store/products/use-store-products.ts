/*
 * Reads a store's menu from the platform and switches products and categories on or off, both
 * through the store's send, so they share its lock and its toasts. Two pieces of state make up
 * what is shown: the menu as last read, and the statuses sent from here, which win over it. Each
 * new menu removes the sent entries that it tells a status for itself.
 */
import { readCloudOrNull } from '@screens/base/cloud-read';
import type { PlatformProductStatus } from '@shared/records/integrations/store-controls';
import {
  type PlatformMenu,
  type PlatformMenuProduct,
  platformMenuSchema,
} from '@shared/records/integrations/store-details';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Store } from '../use-store';

type Category = PlatformMenu['categories'][number];

// What the menu itself tells the state of.
const toldIn = ({ categories }: PlatformMenu) =>
  new Set(
    categories.flatMap(({ id, status, products }) => [
      ...(status ? [`category ${id}`] : []),
      ...products.filter((product) => product.status !== 'UNKNOWN').map((product) => `product ${product.id}`),
    ]),
  );

// The menu on the platform. Some platforms take states but never tell them: what was sent from here counts until one does.
export function useStoreProducts(store: Store) {
  const { t } = useTranslation();
  const [menu, setMenu] = useState<PlatformMenu | null>(null);
  const [sent, setSent] = useState<Readonly<Record<string, PlatformProductStatus | undefined>>>({});

  // With UNKNOWN in the menu and INACTIVE sent from here, this gives INACTIVE; with nothing sent,
  // the menu's own status.
  const statusOf = ({ id, status }: PlatformMenuProduct) => sent[`product ${id}`] ?? status;
  // A category that has no status, neither sent nor in the menu, counts as on sale: only INACTIVE
  // takes it off.
  const isOnSale = ({ id, status }: Category) => (sent[`category ${id}`] ?? status) !== 'INACTIVE';

  // The menu and the sent entries must change together. A sent "product p1" goes when the menu
  // says ACTIVE for p1, and stays when it says UNKNOWN.
  function show(now: PlatformMenu) {
    const told = toldIn(now);
    setMenu(now);
    setSent((known) => Object.fromEntries(Object.entries(known).filter(([key]) => !told.has(key))));
  }

  async function load() {
    // The check replaces send's default one, which would read the store's info; a lost menu has
    // nothing to confirm, so it counts as failed.
    const answer = await store.send({ method: 'GET', path: '/menu', check: async () => false });
    if (!answer) return;
    const parsed = platformMenuSchema.safeParse(answer.body);
    if (parsed.success) show(parsed.data);
    else store.fail('integrations.store.failed');
  }

  async function change(
    kind: 'product' | 'category',
    { id, name }: { id: string; name: string },
    status: PlatformProductStatus,
  ) {
    // Has to be spelled as in toldIn, or show would never drop the entry. The kind keeps a product
    // and a category with the same id apart.
    const key = `${kind} ${id}`;
    const answer = await store.send({
      method: 'PUT',
      path: `/${kind === 'product' ? 'products' : 'categories'}/${encodeURIComponent(id)}/status`,
      body: { status },
      done: t('integrations.store.productSet', {
        name,
        status: t(`integrations.store.productStatus.${status}`),
      }),
      check: async () => {
        const now = await readCloudOrNull(`${store.base}/menu`, platformMenuSchema);
        if (now) show(now);
        // What was sent before may no longer hold either.
        setSent((known) => ({ ...known, [key]: undefined }));
        // An unread menu gives an empty list and so a failure. So does UNKNOWN, which never equals
        // the status that was sent.
        const parts = (now?.categories ?? []).flatMap((each): { id: string; status?: string }[] =>
          kind === 'product' ? each.products : [each],
        );
        return parts.some((part) => part.id === id && part.status === status);
      },
    });
    // Runs after the check has cleared the key, so a change that the check confirmed is entered
    // again.
    if (answer) setSent((known) => ({ ...known, [key]: status }));
  }

  return {
    menu,
    load,
    statusOf,
    isOnSale,
    setStatus: (product: PlatformMenuProduct, status: PlatformProductStatus) =>
      change('product', product, status),
    setOnSale: (category: Category, isOn: boolean) =>
      change('category', category, isOn ? 'ACTIVE' : 'INACTIVE'),
  };
}

export type StoreProducts = ReturnType<typeof useStoreProducts>;
