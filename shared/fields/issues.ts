import type * as z from 'zod';

export type Issue = { path: string; message: string };

// What staff and the cloud's error bodies are told of a record that was refused, in the order of its fields.
export const listIssues = (error: z.ZodError): Issue[] =>
  error.issues.map(({ path, message }) => ({ path: path.join('.'), message }));
