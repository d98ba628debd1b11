// "%62,5". Minus zero has no sign.
export const marginText = (percent: number) => `%${(percent || 0).toLocaleString('tr-TR')}`;
