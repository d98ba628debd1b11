/*
 * Keeps the played time of a track, whether it runs, its speed and the chosen delivery. While it
 * runs, each animation frame moves the time on until the end of the span stops it. Moving by hand
 * or choosing a delivery stops it too.
 */
import { nextPlaybackTime, type PlaybackSpeed } from '@core/dispatch/courier-track';
import { useEffect, useState } from 'react';

type Span = { startMs: number; endMs: number };

type Playback = {
  // Of which track: another one is shown from its end, at rest and with no delivery chosen.
  trackKey: string;
  // Null: the end.
  timeMs: number | null;
  isPlaying: boolean;
  selectedId: string | null;
};

const atRest = (trackKey: string): Playback => ({
  trackKey,
  timeMs: null,
  isPlaying: false,
  selectedId: null,
});

// A day passes again, many times as fast.
export function usePlayback(trackKey: string, { startMs, endMs }: Span) {
  // Apart from the rest, so that the speed outlasts a change of track.
  const [speed, setSpeed] = useState<PlaybackSpeed>(60);
  const [last, setLast] = useState(() => atRest(trackKey));
  if (last.trackKey !== trackKey) setLast(atRest(trackKey));
  const { isPlaying, selectedId } = last;
  // As null follows `endMs`, a track that is still loading comes to stand at its end once its span
  // is known.
  const timeMs = last.timeMs ?? endMs;

  useEffect(() => {
    if (!isPlaying) return;
    let drawnAt = performance.now();
    let frame = requestAnimationFrame(function step(now) {
      // A frame's timestamp can lie a little before the `performance.now()` taken above, and time
      // must not run backwards.
      const elapsedMs = Math.max(0, now - drawnAt);
      drawnAt = now;
      setLast((playback) => {
        const next = nextPlaybackTime(playback.timeMs ?? endMs, speed, elapsedMs, endMs);
        return { ...playback, timeMs: next, isPlaying: playback.isPlaying && next < endMs };
      });
      frame = requestAnimationFrame(step);
    });
    return () => cancelAnimationFrame(frame);
  }, [isPlaying, speed, endMs]);

  return {
    timeMs,
    isPlaying,
    speed,
    selectedId,
    setSpeed,
    // At the end there is nothing left to play, so play starts over from `startMs`.
    togglePlaying: () =>
      setLast({ ...last, timeMs: !isPlaying && timeMs >= endMs ? startMs : timeMs, isPlaying: !isPlaying }),
    moveTo: (next: number) => setLast({ ...last, timeMs: next, isPlaying: false }),
    choose: (orderId: string, deliveredMs: number) =>
      setLast({ ...last, timeMs: deliveredMs, isPlaying: false, selectedId: orderId }),
  };
}

export type TrackPlayback = ReturnType<typeof usePlayback>;
