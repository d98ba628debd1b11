// Texts on posters, which are as long as somebody typed them.

const SHRINK_STEP = 0.85;
/**
 * Each further try is a tenth smaller, so a text of size 100 goes 85, 76.5, 68.9 and so on.
 */
const SHRINK_MORE = 0.9;
const MIN_SCALE = 0.4;
const ELLIPSIS = '…';

export type PosterFont = { weight: number; size: number };
export type Measure = (text: string, font: PosterFont) => number;
export type FittedText = { lines: string[]; font: PosterFont };

/**
 * Whole pixels, and at least 1, so that no font gets a size of 0.
 */
const withSize = (font: PosterFont, size: number): PosterFont => ({
  ...font,
  size: Math.max(1, Math.round(size)),
});

// One line at its own size or a little smaller, else several; what still doesn't fit is cut.
export function fitText(
  text: string,
  font: PosterFont,
  width: number,
  measure: Measure,
  mostLines = 2,
): FittedText {
  const clean = text.trim().replace(/\s+/g, ' ');
  const fits = (line: string, at: PosterFont) => measure(line, at) <= width;
  if (fits(clean, font)) return { lines: [clean], font };
  const smaller = withSize(font, font.size * SHRINK_STEP);
  if (fits(clean, smaller)) return { lines: [clean], font: smaller };

  const smallest = font.size * MIN_SCALE;
  // There is no end condition: every round returns or shrinks, and the shrinking stops near the
  // smallest size.
  for (let size = smaller.size; ; size *= SHRINK_MORE) {
    const current = withSize(font, size);
    const lines = mostLines > 1 ? wrapText(clean, current, width, measure) : [clean];
    if (lines.length <= mostLines && lines.every((line) => fits(line, current))) {
      return { lines, font: current };
    }
    // Go on only while the next size is still at least the smallest. From 100 the last try is
    // about 40.7, as another step would give 36.6.
    if (size * SHRINK_MORE >= smallest) continue;
    const kept = lines.slice(0, mostLines);
    const last = kept.at(-1) ?? '';
    // With one line allowed nothing was wrapped, so the line itself may be too wide although none
    // was dropped.
    const isCut = lines.length > kept.length || !fits(last, current);
    if (isCut) kept.splice(-1, 1, ellipsize(last, current, width, measure));
    return { lines: kept, font: current };
  }
}

function wrapText(text: string, font: PosterFont, width: number, measure: Measure): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const longer = line ? `${line} ${word}` : word;
    if (measure(longer, font) <= width) {
      line = longer;
      continue;
    }
    if (line) lines.push(line);
    line = word;
    // A word wider than the poster breaks where it must.
    while (line.length > 1 && measure(line, font) > width) {
      // Starts one short of the whole and stops at 1, so each pass takes something off and the
      // loop ends, even if a single letter is too wide.
      let end = line.length - 1;
      while (end > 1 && measure(line.slice(0, end), font) > width) end -= 1;
      lines.push(line.slice(0, end));
      line = line.slice(end);
    }
  }
  return line ? [...lines, line] : lines;
}

export function ellipsize(line: string, font: PosterFont, width: number, measure: Measure): string {
  for (let end = line.length; end > 0; end--) {
    // Trimmed so that no space stands before the ellipsis.
    const shortened = line.slice(0, end).trimEnd() + ELLIPSIS;
    if (measure(shortened, font) <= width) return shortened;
  }
  return ELLIPSIS;
}
