/**
 * The id is encoded, so a slash in it can't add a step to the path.
 */
export const tablePath = (tableId: string, call: string) => `/tables/${encodeURIComponent(tableId)}/${call}`;
