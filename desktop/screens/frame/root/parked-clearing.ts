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
  const { length } = useRoot().parkedOrders;
  // The length is watched so that the first cart after a clearing gets a timer again.
  useEffect(() => {
    const timer = setTimeout(() => go(clearParkedOrders), msUntilClearing(new Date()));
    return () => clearTimeout(timer);
  }, [length]);
}
