import type { Scenes } from '../scene';

export const stock: Scenes = {};
