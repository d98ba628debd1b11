/*
 * Saves a canvas as a PNG through the bridge and turns whatever happens into one of three
 * outcomes, so callers need not catch anything.
 */
import type { SavedFile } from '@shared/device/saved-file';
import { bridge } from './bridge';

export type SaveOutcome = { kind: 'saved'; file: string } | { kind: 'canceled' } | { kind: 'failed' };

export function savePngOutcome(answer: SavedFile, suggestedName: string): SaveOutcome {
  // The answer may lack a file name; then the suggested one is reported.
  if (answer.saved) return { kind: 'saved', file: answer.file ?? suggestedName };
  return 'canceled' in answer && answer.canceled ? { kind: 'canceled' } : { kind: 'failed' };
}

// Staff choose where the picture goes.
export async function savePng(canvas: HTMLCanvasElement, suggestedName: string): Promise<SaveOutcome> {
  try {
    // Inside the `try`, since a canvas with pictures from another origin throws here.
    const dataUrl = canvas.toDataURL('image/png');
    return savePngOutcome(await bridge.media.savePng({ dataUrl, suggestedName }), suggestedName);
  } catch (error) {
    console.warn('[media] picture not saved', error);
    return { kind: 'failed' };
  }
}
