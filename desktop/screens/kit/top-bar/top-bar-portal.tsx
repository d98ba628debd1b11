import { type ReactNode, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';

export const TOP_BAR_SLOT_ID = {
  tabs: 'topbar-tabs-slot',
  status: 'topbar-status-slot',
  actions: 'topbar-actions-slot',
} as const;

type TopBarPortalProps = { slot: keyof typeof TOP_BAR_SLOT_ID; children: ReactNode };

// Puts a screen's own tabs, states or buttons into the top bar. Without a bar they are not shown.
export function TopBarPortal({ slot, children }: TopBarPortalProps) {
  const [place, setPlace] = useState<HTMLElement | null>(null);
  useLayoutEffect(() => setPlace(document.getElementById(TOP_BAR_SLOT_ID[slot])), [slot]);
  return place && createPortal(children, place);
}
