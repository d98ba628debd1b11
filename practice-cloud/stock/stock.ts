import type { Core } from '../core/core';

export function openStock(_: Core) {}
