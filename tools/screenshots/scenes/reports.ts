import type { Scenes } from '../scene';

export const reports: Scenes = {};
