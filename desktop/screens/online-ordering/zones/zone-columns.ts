// Distance, basket and fee stand in the same columns in both cards.
export const COLUMNS =
  'grid grid-cols-[minmax(0,1fr)_112px_112px_34px] items-center gap-x-2 xl:grid-cols-[minmax(0,1fr)_136px_136px_34px]';
export const CARD = 'shrink-0 gap-2 px-3 py-2.5 xl:px-4';
