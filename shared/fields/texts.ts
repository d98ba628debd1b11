import * as z from 'zod';

// White space around a typed text is no part of it, so the limits hold for what remains.
export const trimmedText = (min: number, max: number) =>
  z.string().trim().min(min, { abort: true }).max(max, { abort: true });
