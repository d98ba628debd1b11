import { useState } from 'react';

// What staff type over a stored value. It follows that value only when this one itself has changed, so that saving something
// else takes nothing away.
export function useDraftOf<Value extends string | number | object>(stored: Value) {
  const [draft, setDraft] = useState({ stored, value: stored });
  const current = draft.stored === stored ? draft : { stored, value: stored };
  if (current !== draft) setDraft(current);
  return [current.value, (value: Value) => setDraft({ stored, value })] as const;
}
