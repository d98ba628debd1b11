import type { Scenes } from '../scene';

export const customers: Scenes = {};
