import { useState } from 'react';
import { type DispatchLayout, readDispatchLayout, writeDispatchLayout } from './dispatch-layout';

// How large the lists are beside the map, kept on this computer.
export function useDispatchLayout() {
  const [layout, setLayout] = useState(readDispatchLayout);
  function change(changes: Partial<DispatchLayout>) {
    const changed = { ...layout, ...changes };
    setLayout(changed);
    writeDispatchLayout(changed);
  }
  return { ...layout, change };
}
