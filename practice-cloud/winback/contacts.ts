import type { Core } from '../core/core';

export function openContacts(_: Core) {}
