import type { Core } from '../core/core';

export function openDayClose(_: Core) {}
