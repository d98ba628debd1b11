import type { Core } from '../core/core';

export function openOrderLinks(_: Core) {}
