// "ince ıhlamur çay" → "İI"
export const nameInitials = (name: string) =>
  name
    .trim()
    .split(/\s+/)
    .slice(0, 2)
    // The first character, so that an emoji is not cut in half.
    .map(([first = '']) => first.toLocaleUpperCase('tr'))
    .join('');
