// "ıtır" → "I", and an emoji is not cut in half.
export const firstLetter = (name: string) => ([...name.trim()][0] ?? '').toLocaleUpperCase('tr');

// "ince ıhlamur çay" → "İI"
export const nameInitials = (name: string) => name.trim().split(/\s+/).slice(0, 2).map(firstLetter).join('');
