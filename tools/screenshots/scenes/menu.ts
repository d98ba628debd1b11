import type { Scenes } from '../scene';

export const menu: Scenes = {};
