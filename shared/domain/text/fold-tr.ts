// "Çağlayan/KAĞITHANE" → "caglayan kagithane": names match however they were typed.
export const foldTr = (text: string) =>
  text
    .toLowerCase()
    .replaceAll('ı', 'i')
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[^a-z0-9]+/g, ' ')
    .trim();
