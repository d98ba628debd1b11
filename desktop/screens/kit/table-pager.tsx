/*
 * Shows which rows of a table are in sight and offers four buttons to other pages. It keeps no
 * page of its own: a press hands the target to `onPage`, and the caller has to pass the new slice
 * back.
 */
import { ChevronLeft, ChevronRight, ChevronsLeft, ChevronsRight, type LucideIcon } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { catchLostFocus } from './focus';
import { IconButton } from './icon-button';
import type { PageSlice } from './page-slice';

type TablePagerProps = {
  slice: Omit<PageSlice<unknown>, 'rows'>;
  onPage: (page: number) => void;
};

export function TablePager({ slice: { page, pageCount, from, to, total }, onPage }: TablePagerProps) {
  const { t } = useTranslation();
  // Pages count from zero, so 5 pages end at 4. Without pages this is -1, and `page >= last` still
  // disables the forward buttons.
  const last = pageCount - 1;

  // `isThere` says that this end is already reached, which disables the button and keeps its
  // target in range.
  const step = (
    label: 'first' | 'previous' | 'next' | 'last',
    Icon: LucideIcon,
    target: number,
    isThere: boolean,
  ) => (
    <IconButton label={t(`pager.${label}`)} size="icon-xs" disabled={isThere} onClick={() => onPage(target)}>
      <Icon className="size-4" />
    </IconButton>
  );

  return (
    // On the last page the button that led there rests.
    <div ref={catchLostFocus} tabIndex={-1} className="flex items-center justify-end gap-0.5">
      <span role="status" className="mr-2 text-sm text-dim">
        {total === 0 ? '0 / 0' : t('customers.pagination', { from, to, total })}
      </span>
      {step('first', ChevronsLeft, 0, page === 0)}
      {step('previous', ChevronLeft, page - 1, page === 0)}
      {step('next', ChevronRight, page + 1, page >= last)}
      {step('last', ChevronsRight, last, page >= last)}
    </div>
  );
}
