import type { Scenes } from '../scene';

export const kitchen: Scenes = {};
