// Lets one card be open at a time: whoever opens closes the one before.
export function createPeekGate() {
  let holder: { id: string; close: () => void } | null = null;

  return {
    claim(id: string, close: () => void) {
      const earlier = holder;
      holder = { id, close };
      if (earlier && earlier.id !== id) earlier.close();
    },
    release(id: string) {
      if (holder?.id === id) holder = null;
    },
  };
}

export const peekGate = createPeekGate();
