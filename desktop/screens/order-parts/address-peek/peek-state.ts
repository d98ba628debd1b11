// What opened the card: the resting mouse, a press, or a key.
type PeekSource = 'hover' | 'press' | 'keyboard';

// A closed card remembers what it was opened by.
type PeekState = { open: boolean; source: PeekSource | null };
export type PeekEvent = 'hover-open' | 'hover-close' | 'press' | 'key' | 'pin' | 'dismiss';

export const PEEK_CLOSED: PeekState = { open: false, source: null };

const CARD_CLOSE_KEYS: readonly string[] = ['Tab', 'Enter', ' '];

const OPENED_BY: Partial<Record<PeekEvent, PeekSource>> = {
  'hover-open': 'hover',
  press: 'press',
  key: 'keyboard',
};

const opened = (source: PeekSource): PeekState => ({ open: true, source });
const closed = ({ source }: PeekState): PeekState => ({ open: false, source });

export function nextPeekState(state: PeekState, event: PeekEvent): PeekState {
  if (!state.open) {
    const source = OPENED_BY[event];
    return source ? opened(source) : state;
  }
  if (event === 'key' || event === 'dismiss') return closed(state);
  // Only a card that the mouse opened closes when the mouse leaves, until a press keeps it.
  if (state.source === 'hover') {
    if (event === 'hover-close') return closed(state);
    return event === 'hover-open' ? state : opened('press');
  }
  return event === 'press' ? closed(state) : state;
}

// A mouse and a finger leave the focus where it is.
export const peekMovesFocus = ({ source }: PeekState) => source === 'keyboard';

// Enter and Space click without a count. The later clicks of a double click would close the card again.
export function peekEventForClick(count: number): PeekEvent | null {
  if (count === 0) return 'key';
  return count === 1 ? 'press' : null;
}

export const peekEventForCardKey = (key: string): PeekEvent | null =>
  CARD_CLOSE_KEYS.includes(key) ? 'dismiss' : null;
