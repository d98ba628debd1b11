/*
 * Shows how long an order has waited, and marks it once it is late. One shared store ticks every
 * ELAPSED_TICK_MS, and each WaitingTime works out its own minutes from the current time when it
 * does.
 */
import { ELAPSED_TICK_MS } from '@core/board/refresh-times';
import { elapsedMinutes, isOverdue } from '@core/board/waiting-time';
import { whileWatched } from '@screens/base/while-watched';
import { TriangleAlert } from 'lucide-react';
import { createContext, useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { createStore, useStore } from 'zustand';

const ticks = createStore<{ count: number }>(() => ({ count: 0 }));

/**
 * Nothing reads the count: it grows so that the state changes and subscribers run their selectors
 * again.
 */
const clock = whileWatched(ticks, () => {
  const timer = setInterval(() => ticks.setState(({ count }) => ({ count: count + 1 })), ELAPSED_TICK_MS);
  return () => clearInterval(timer);
});

// In minutes; null: nothing is late.
export const LateAfter = createContext<number | null>(null);

// Draws itself again when its minute is over or staff promise another time, and leaves the rest of the row alone.
export function WaitingTime({ createdAt }: { createdAt: string }) {
  const { t } = useTranslation();
  const lateAfterMin = useContext(LateAfter);
  // The selector ignores the state it is given. Zustand draws again only when the result differs,
  // so a tick within the same minute costs no drawing.
  const minutes = useStore(clock, () => elapsedMinutes(createdAt, Date.now()));
  const text = t('home.bands.elapsed', { count: minutes });
  if (!isOverdue(createdAt, Date.now(), lateAfterMin, false))
    return <div className="text-sm text-dim">{text}</div>;
  return (
    <div
      title={t('home.bands.overdueHint')}
      className="-ml-1.25 flex w-fit items-center gap-0.75 rounded-full bg-warn-fill pr-1.75 pl-1.25 text-xs font-semibold whitespace-nowrap text-on-warn xl:text-sm"
    >
      <TriangleAlert aria-hidden className="size-3 xl:size-3.5" />
      {text}
    </div>
  );
}
