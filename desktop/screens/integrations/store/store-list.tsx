import { ListStates } from '@screens/kit/list-states';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type StoreListProps<Item> = {
  // Null: not read yet.
  list: readonly Item[] | null | undefined;
  empty: string;
  children: (list: readonly Item[]) => ReactNode;
};

// A list that a platform gives, which may take a while. One that can't be read closes its dialog.
export function StoreList<Item>({ list, empty, children }: StoreListProps<Item>) {
  const { t } = useTranslation();
  if (list) {
    return (
      <ListStates list={list} empty={empty}>
        {children}
      </ListStates>
    );
  }
  return (
    <p role="status" className="px-4 py-8 text-center text-sm text-dim">
      {t('integrations.store.loading')}
    </p>
  );
}
