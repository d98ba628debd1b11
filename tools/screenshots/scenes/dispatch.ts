import type { Scenes } from '../scene';

export const dispatch: Scenes = {};
