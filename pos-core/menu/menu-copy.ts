/*
 * Counts what a menu copy would add or reprice over all targets, and leaves unchanged rows out of
 * its listing on request.
 */
import type { MenuCopyDiffRow, MenuCopyPreview } from '@shared/domain/branches/menu-copy';

export const changesOf = ({ targets }: MenuCopyPreview) =>
  targets.reduce((sum, { counts }) => sum + counts.new + counts.priceChanged, 0);

export const rowsToShow = (rows: readonly MenuCopyDiffRow[], showsUnchanged: boolean) =>
  showsUnchanged ? rows : rows.filter(({ status }) => status !== 'unchanged');
