import type { Core } from '../core/core';

export function openPlatformFeedback(_: Core) {}
