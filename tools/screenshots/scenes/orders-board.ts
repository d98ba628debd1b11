import type { Scenes } from '../scene';

export const ordersBoard: Scenes = {};
