type Created = { createdAt: string };

// The instants are texts in UTC and sort as they stand.
export const oldestFirst = (a: Created, b: Created) =>
  Number(a.createdAt > b.createdAt) - Number(a.createdAt < b.createdAt);

export const newestFirst = (a: Created, b: Created) => oldestFirst(b, a);
