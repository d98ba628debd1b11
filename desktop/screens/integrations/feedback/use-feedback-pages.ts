import { type FeedbackDays, type FeedbackRange, feedbackRange } from '@core/platforms/feedback-list';
import { type CloudPage, useCloudPages } from '@screens/base/cloud-pages';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { useState } from 'react';
import type * as z from 'zod';
import { useClosesUnread } from '../store/store-reading';
import type { StoreDialogProps } from '../store/use-store';

type FeedbackList<Row> = {
  dialog: Pick<StoreDialogProps, 'store' | 'onClose'>;
  days: FeedbackDays;
  // Both begin behind the store's own path.
  pathOf: (range: FeedbackRange, page: number) => string;
  // The same with every filter off.
  anyPathOf: (range: FeedbackRange, page: number) => string;
  record: z.ZodType<CloudPage<Row>>;
};

// Reviews or claims of some days up to now. All pages of a list end at the same moment; another filter begins another list.
export function useFeedbackPages<Row extends { id: string }>({
  dialog: { store, onClose },
  days,
  pathOf,
  anyPathOf,
  record,
}: FeedbackList<Row>) {
  const [range] = useState(() => feedbackRange(days, Date.now()));
  const pages = useCloudPages((page) => store.base + pathOf(range, page), record);
  useClosesUnread(pages.errorKey, store, onClose);

  // How one of them stands now, also when the filter no longer lets it through. Null: nobody knows.
  async function reread(id: string): Promise<Row | null> {
    for (let page = 0; ; page++) {
      const read = await readCloudOrNull(store.base + anyPathOf(range, page), record);
      const found = read?.rows.find((row) => row.id === id);
      if (found) pages.replace(found);
      if (found || !read?.hasMore) return found ?? null;
    }
  }

  return { ...pages, reread };
}
