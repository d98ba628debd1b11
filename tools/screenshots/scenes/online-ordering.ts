import type { Scenes } from '../scene';

export const onlineOrdering: Scenes = {};
