import type { Scenes } from '../scene';

export const settings: Scenes = {};
