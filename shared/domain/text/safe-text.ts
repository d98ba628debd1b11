import * as z from 'zod';

// Control and format characters can hide or turn round what staff read, so they become spaces.

export const stripUnsafe = (text: string) =>
  text
    .replace(/[\p{Cc}\p{Cf}]/gu, ' ')
    .replace(/\s+/g, ' ')
    .trim();

// Keeps paragraphs, and the joiner (U+200D) that holds an emoji of several characters together.
export const stripUnsafeMultiline = (text: string) =>
  text
    .replace(/\r\n?/g, '\n')
    .replace(/(?![\n\u200d])[\p{Cc}\p{Cf}]/gu, ' ')
    .split('\n')
    .map((line) => line.replace(/\s+/g, ' ').trim())
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();

export const safeText = (min: number, max: number) => z.string().overwrite(stripUnsafe).min(min).max(max);

export const safeMultilineText = (min: number, max: number) =>
  z.string().overwrite(stripUnsafeMultiline).min(min).max(max);
