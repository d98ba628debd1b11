// For searching what staff type: İ and i match, I and ı match, and "ic" does not find "içecek".
export const lowerTr = (text: string) => text.toLocaleLowerCase('tr');
