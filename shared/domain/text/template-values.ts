export const TEMPLATE_PARAM_MAX = 60;

// One value of a WhatsApp message template: a single line, never empty.
export function templateParam(value: string | null | undefined, fallback: string): string {
  const text = (value ?? '').replace(/\s+/g, ' ').trim() || fallback;
  // Counted in code points, so that an emoji is never cut in half.
  return [...text].slice(0, TEMPLATE_PARAM_MAX).join('').trimEnd();
}

export const templateFirstName = (name: string | null | undefined): string =>
  (name ?? '').trim().split(/\s+/)[0] ?? '';

// {{1}} is the first value. One without a value stays as it is, and a value is never read as a placeholder.
export const fillTemplate = (template: string, values: readonly string[]): string =>
  template.replace(/\{\{(\d+)\}\}/g, (placeholder, number) => values[Number(number) - 1] ?? placeholder);
