/*
 * Keeps the poster's texts on this device under a single key, as JSON. Loading checks each field
 * by itself, so one bad value doesn't cost the others.
 */
import { readStoredJson, writeStored } from '@screens/base/device-storage';
import * as z from 'zod';

const STORAGE_KEY = 'dazazedere.whatsappAdmin.poster';
/**
 * Limits both the input and what is loaded: a stored headline of 50 characters comes back as its
 * first 40.
 */
export const HEADLINE_MAX = 40;
export const SUBLINE_MAX = 90;

export type PosterTexts = { headline: string; subline: string; showPhone: boolean };

// What is missing or can't be read is as it was at first.
export function loadPosterTexts(first: PosterTexts): PosterTexts {
  // Anything but an object, such as null or a bare string, counts as nothing stored. An empty text
  // is still a text and is kept, not replaced by the default.
  const stored = z.record(z.string(), z.unknown()).safeParse(readStoredJson(STORAGE_KEY)).data ?? {};
  const text = (value: unknown, max: number, other: string) =>
    typeof value === 'string' ? value.slice(0, max) : other;
  return {
    headline: text(stored.headline, HEADLINE_MAX, first.headline),
    subline: text(stored.subline, SUBLINE_MAX, first.subline),
    showPhone: typeof stored.showPhone === 'boolean' ? stored.showPhone : first.showPhone,
  };
}

export const savePosterTexts = (texts: PosterTexts) => writeStored(STORAGE_KEY, JSON.stringify(texts));
