import { useEffect } from 'react';
import { clearParkedOrders } from './navigation';
import { go, useRoot } from './root';

// Five seconds past midnight, by this computer's own clock.
function msUntilClearing(now: Date): number {
  const clearing = new Date(now);
  clearing.setHours(24, 0, 5, 0);
  return clearing.getTime() - now.getTime();
}

// Yesterday's carts are of no use today.
export function useParkedClearing() {
  const { parkedOrders } = useRoot();
  // A clearing leaves another list behind, and with that the next night's timer.
  useEffect(() => {
    if (parkedOrders.length === 0) return;
    const timer = setTimeout(() => go(clearParkedOrders, Date.now()), msUntilClearing(new Date()));
    return () => clearTimeout(timer);
  }, [parkedOrders]);
}
