import type { KeyboardEvent } from 'react';

// For forms that book money: staff press Enter after an amount, and only the button submits.
export function leaveToButton(event: KeyboardEvent) {
  if (event.key === 'Enter' && event.target instanceof HTMLInputElement) event.preventDefault();
}
