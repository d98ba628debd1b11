import type { WinbackRow } from '@shared/records/winback/winback-lists';
import type { WinbackRunDto } from '@shared/records/winback/winback-runs';
import { perRestaurant } from '../core/per-restaurant';

export type Run = WinbackRunDto & {
  // Whom it has still to write to.
  waiting: WinbackRow[];
};

// Newest first.
export const runs = perRestaurant((): Run[] => []);
