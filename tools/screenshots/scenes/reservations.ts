import type { Scenes } from '../scene';

export const reservations: Scenes = {};
