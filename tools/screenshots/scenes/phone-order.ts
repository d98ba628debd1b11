import type { Scenes } from '../scene';

export const phoneOrder: Scenes = {};
