import type { Core } from '../core/core';
import { openClosing } from './closing';
import { openDraftRemovals } from './draft-removals';
import { openOtherTables } from './other-tables';
import { openRounds } from './rounds';

// What the guests of a table eat, until they have paid.
export function openBills(core: Core) {
  openRounds(core);
  openOtherTables(core);
  openClosing(core);
  openDraftRemovals(core);
}
