// "+90 (532) 000-00-00" → "905320000000"
export const digitsOf = (text: string) => text.replace(/\D/g, '');
