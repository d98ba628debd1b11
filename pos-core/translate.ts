// The screens fill in the texts of their catalogue, by key: there the compiler finds a key that has no text. Elsewhere any
// key will do.
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface TextCatalogue {}

export type TextKey = [keyof TextCatalogue] extends [never] ? string : keyof TextCatalogue;

// A key and the values for its placeholders give the text to show.
export type Translate = (key: TextKey, values?: Record<string, unknown>) => string;
