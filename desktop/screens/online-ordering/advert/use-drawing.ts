import { useEffect, useEffectEvent, useState } from 'react';

type Drawing = { key: string; picture: string | null };

// The picture that `draw` makes for a key, as an address; it is drawn anew for every other key, at the earliest after
// `quietMs`. Nothing is drawn while the key is null.
export function useDrawing(key: string | null, draw: () => Promise<HTMLCanvasElement>, quietMs = 0) {
  const [drawing, setDrawing] = useState<Drawing | null>(null);
  const paint = useEffectEvent(draw);

  useEffect(() => {
    if (key === null) return;
    let isWanted = true;
    const timer = setTimeout(() => {
      paint()
        .then((canvas) => canvas.toDataURL('image/png'))
        .catch(() => null)
        .then((picture) => isWanted && setDrawing({ key, picture }));
    }, quietMs);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [key, quietMs]);

  return { picture: drawing?.picture ?? null, hasFailed: drawing?.key === key && drawing?.picture === null };
}
