import type { Core } from '../core/core';

export function openFloor(_: Core) {}
