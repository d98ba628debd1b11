const letters = new Intl.Segmenter('tr');

// For whoever refuses a longer text. An emoji or an accented letter of several characters stays whole or goes.
export const cutText = (text: string, max: number) =>
  text.slice(0, letters.segment(text).containing(max)?.index);
