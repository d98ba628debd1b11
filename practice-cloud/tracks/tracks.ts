import type { Core } from '../core/core';

export function openTracks(_: Core) {}
