export type PageSlice<Row> = {
  rows: readonly Row[];
  // From 0.
  page: number;
  pageCount: number;
  // Where the page's rows stand in the whole list, from 1; 0 when there are none.
  from: number;
  to: number;
  total: number;
};

// Every display asks anew, so that a page that is no longer there becomes the last one.
export function pageSlice<Row>(list: readonly Row[], wantedPage: number, size: number): PageSlice<Row> {
  const pageCount = Math.max(1, Math.ceil(list.length / size));
  const page = Math.min(Math.max(0, wantedPage), pageCount - 1);
  const start = page * size;
  const rows = list.slice(start, start + size);
  return {
    rows,
    page,
    pageCount,
    from: rows.length && start + 1,
    to: rows.length && start + rows.length,
    total: list.length,
  };
}
