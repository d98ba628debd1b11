// The screens' text catalogue: a key and the values for its placeholders give the text to show.
export type Translate = (key: string, values?: Record<string, unknown>) => string;
