// Whoever writes "1,5 porsiyon" means one thing.
const BETWEEN_PARTS = /(?<!\d),|,(?!\d)/;

export const commaParts = (text: string) =>
  text
    .split(BETWEEN_PARTS)
    .map((part) => part.trim())
    .filter(Boolean);
