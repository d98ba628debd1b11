import type { Scenes } from '../scene';

export const winback: Scenes = {};
