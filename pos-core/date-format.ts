const formats = new Map<string, Intl.DateTimeFormat>();

// Making one takes longer than drawing a row, so each is made once, by the first who needs it.
export function dateFormat(locale: string, fields: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const key = locale + JSON.stringify(fields);
  const known = formats.get(key);
  if (known) return known;
  const format = new Intl.DateTimeFormat(locale, fields);
  formats.set(key, format);
  return format;
}
