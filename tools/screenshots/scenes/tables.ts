import type { Scenes } from '../scene';

export const tables: Scenes = {};
