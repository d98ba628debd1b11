import type { Scenes } from '../scene';

export const whatsapp: Scenes = {};
