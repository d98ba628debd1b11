import { type RefObject, useEffect, useRef } from 'react';

type Cart = RefObject<HTMLUListElement | null>;

const isInSight = (line: Element, pane: Element) =>
  line.getBoundingClientRect().bottom <= pane.getBoundingClientRect().bottom + 1;

// The newest line is shown as it comes, and stays in sight when the room for the cart shrinks.
export function useNewestLineInSight(cart: Cart, count: number) {
  const shownCount = useRef(count);

  useEffect(() => {
    const newest = cart.current?.lastElementChild;
    const pane = cart.current?.parentElement;
    const hasGrown = count > shownCount.current;
    shownCount.current = count;
    if (!newest || !pane) return;
    if (hasGrown) {
      const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
      newest.scrollIntoView({ block: 'nearest', behavior: isCalm ? 'auto' : 'smooth' });
    }

    let wasInSight = isInSight(newest, pane);
    const look = () => {
      wasInSight = isInSight(newest, pane);
    };
    const observer = new ResizeObserver(() => {
      // Whoever types above it keeps their field.
      if (wasInSight && !pane.contains(document.activeElement)) newest.scrollIntoView({ block: 'nearest' });
      else look();
    });
    observer.observe(pane);
    pane.addEventListener('scroll', look);
    return () => {
      observer.disconnect();
      pane.removeEventListener('scroll', look);
    };
  }, [cart, count]);
}
