import * as z from 'zod';

// Query parameters arrive as texts. An empty one is not the number 0.
export const fromText = <Field extends z.ZodType>(field: Field) =>
  z.preprocess((value) => (typeof value === 'string' && value.trim() !== '' ? Number(value) : value), field);
