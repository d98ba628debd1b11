import * as z from 'zod';

// White space around a typed text is no part of it, so the limits hold for what remains.
export const trimmedText = (min: number, max: number) =>
  z.string().trim().min(min, { abort: true }).max(max, { abort: true });

// A text that stands for something else; `read` answers null when it can't be understood.
export const convertedText = (max: number, read: (text: string) => string | null, message: string) =>
  z
    .string()
    .max(max)
    .transform((text, context) => {
      const value = read(text);
      if (value === null) context.addIssue(message);
      return value ?? z.NEVER;
    });
