/*
 * Works out how many table rows fit in the window and keeps that number current as sizes change.
 * The ref goes on the list; its parent is taken as the scroller, and both are watched until the
 * list goes away.
 */
import { useCallback, useState } from 'react';

const MIN_ROWS = 10;
const USUAL_ROW_PX = 57;

/**
 * At 57 px a row, 700 px gives 12 rows and 400 px gives 7, raised to 10. A row height of 0 gives
 * Infinity or NaN, and so 10 too.
 */
export function rowsThatFit(roomPx: number, rowPx: number): number {
  const rows = Math.floor(roomPx / rowPx);
  return Number.isFinite(rows) ? Math.max(MIN_ROWS, rows) : MIN_ROWS;
}

// As many rows as the window has room for, of a list that ends with its pager and stands last in what scrolls.
export function useRowsPerPage() {
  const [count, setCount] = useState(MIN_ROWS);
  const ref = useCallback((list: HTMLElement | null) => {
    const scroller = list?.parentElement;
    if (!list || !scroller) return;
    const measure = () => setCount(rowsThatFit(...roomFor(list, scroller)));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(list);
    observer.observe(scroller);
    return () => observer.disconnect();
  }, []);
  return { ref, count };
}

function roomFor(list: HTMLElement, scroller: HTMLElement): [roomPx: number, rowPx: number] {
  // Skips rows with a colspan cell, whose height says nothing about ordinary rows.
  const row = list.querySelector('tbody tr:not(:has([colspan]))')?.getBoundingClientRect();
  const head = list.querySelector('thead')?.getBoundingClientRect();
  const pager = list.lastElementChild?.getBoundingClientRect();
  const edge = Number.parseFloat(getComputedStyle(scroller).paddingBottom) || 0;
  // Adding scrollTop makes it independent of scrolling: a row at 300 under a scroller at 100,
  // scrolled by 50, starts at 250.
  const top = (row?.top ?? head?.bottom ?? 0) - scroller.getBoundingClientRect().top + scroller.scrollTop;
  const hairlines = list.offsetHeight - list.clientHeight;
  const room = scroller.clientHeight - edge - top - (pager?.height ?? 0) - hairlines;
  return [room, row?.height || USUAL_ROW_PX];
}
