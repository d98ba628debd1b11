import type { Scenes } from '../scene';

export const staffShifts: Scenes = {};
