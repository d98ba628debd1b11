import type { Core } from '../core/core';

export function openTemplates(_: Core) {}
