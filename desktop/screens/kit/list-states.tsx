import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ErrorBox } from './error-box';

type ListStatesProps<Item> = {
  // null: not read yet.
  list: readonly Item[] | null;
  error?: string | null;
  empty: ReactNode;
  children: (list: readonly Item[]) => ReactNode;
};

// A list that has been read stays, also when reading it again fails.
export function ListStates<Item>({ list, error, empty, children }: ListStatesProps<Item>) {
  const { t } = useTranslation();
  if (list?.length) return children(list);
  if (!list && error) return <ErrorBox>{error}</ErrorBox>;
  return (
    <div role="status" className="grid place-items-center px-4 py-8 text-center text-sm text-dim">
      {list ? empty : t('common.loading')}
    </div>
  );
}
