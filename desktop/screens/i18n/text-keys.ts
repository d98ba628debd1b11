/*
 * Derives the permitted text keys from the shape of the Turkish catalogue, so a misspelt key fails
 * to compile. `KeysOf` finds single texts and `ListKeysOf` finds whole lists; the first goes into
 * `TextCatalogue`, the second into `TranslateList`.
 */
import type { tr } from './tr';

/**
 * Leaves out symbols but keeps numbers, which `auth.slides` uses as names.
 */
type Names<Texts> = keyof Texts & (string | number);

// 'home.newOrder', 'launcher.liveOrders' for a text that counts, 'reports.heatmap.days.0' for one of a list.
type KeysOf<Texts> = Texts extends readonly string[]
  ? number
  : {
      /**
       * Both `count_one` and `count_other` become `count`, the name callers use.
       */
      [Name in Names<Texts>]: Texts[Name] extends string
        ? Name extends `${infer Counted}_${'one' | 'other'}`
          ? Counted
          : `${Name}`
        : `${Name}.${KeysOf<Texts[Name]>}`;
    }[Names<Texts>];

/**
 * A plain text gives `never`, which vanishes from the union, so only paths to lists remain.
 */
type ListKeysOf<Texts> = {
  [Name in Names<Texts>]: Texts[Name] extends string
    ? never
    : Texts[Name] extends readonly string[]
      ? `${Name}`
      : `${Name}.${ListKeysOf<Texts[Name]>}`;
}[Names<Texts>];

// t('integrations.help.steps.GETIR', { returnObjects: true })
export type TranslateList = (
  key: ListKeysOf<typeof tr>,
  values: { returnObjects: true; [name: string]: unknown },
) => readonly string[];

declare module '@core/translate' {
  interface TextCatalogue extends Record<KeysOf<typeof tr>, string> {}
}
