import type { Scenes } from '../scene';

export const accounting: Scenes = {};
