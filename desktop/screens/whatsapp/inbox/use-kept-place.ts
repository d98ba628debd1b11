import type { ThreadMessage } from '@core/whatsapp/thread';
import { useEffect, useLayoutEffect, useRef } from 'react';

// Whoever is at the end stays there; whoever reads further up keeps the same lines before them, also when older ones join.
export function useKeptPlace(messages: readonly ThreadMessage[]) {
  const pane = useRef<HTMLDivElement>(null);
  const isAtEnd = useRef(true);
  const before = useRef<{ height: number; top: number; first: string | undefined }>(null);
  const first = messages[0]?.id;

  useLayoutEffect(() => {
    const box = pane.current;
    if (!box) return;
    if (before.current && before.current.first !== first) {
      box.scrollTop = before.current.top + box.scrollHeight - before.current.height;
      before.current = null;
    } else if (isAtEnd.current) box.scrollTop = box.scrollHeight;
  }, [messages]);

  // The reply box grows with its text, and the whole pane is away while another view shows.
  useEffect(() => {
    const box = pane.current;
    if (!box) return;
    const observer = new ResizeObserver(() => {
      if (isAtEnd.current) box.scrollTop = box.scrollHeight;
    });
    observer.observe(box);
    return () => observer.disconnect();
  }, []);

  function keepPlace() {
    const box = pane.current;
    if (box) before.current = { height: box.scrollHeight, top: box.scrollTop, first };
  }
  return { pane, isAtEnd, keepPlace };
}
