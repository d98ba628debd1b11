import type { Scenes } from '../scene';

export const integrations: Scenes = {};
