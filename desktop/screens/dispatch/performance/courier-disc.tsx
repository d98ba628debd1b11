/*
 * A disc in the courier's colour, and the letter to put on it.
 */
import { courierColor } from '@core/dispatch/dispatch-map';

type CourierDiscProps = { courierId: string; letter: string };

/**
 * Spreading splits by code points, so no surrogate pair is halved; Turkish rules turn i into İ.
 */
export const firstLetter = (name: string) => ([...name.trim()][0] ?? '').toLocaleUpperCase('tr');

export const CourierDisc = ({ courierId, letter }: CourierDiscProps) => (
  <span
    aria-hidden
    style={{ background: courierColor(courierId) }}
    className="grid size-9.5 shrink-0 place-items-center rounded-full text-lg font-semibold text-on-fill"
  >
    {letter}
  </span>
);
