import { integer } from '@shared/fields/values';

// Money that staff count by hand and type in.
export const COUNTED_KURUS_MAX = 1_000_000_000;
export const countedKurusSchema = integer.min(0).max(COUNTED_KURUS_MAX);
