import { classes } from '@screens/kit/classes';

type CourierDiscProps = { letter: string; color: string | undefined; className?: string };

// Couriers are known by it in lists and on maps.
export const CourierDisc = ({ letter, color, className }: CourierDiscProps) => (
  <span
    aria-hidden
    style={{ background: color }}
    className={classes(
      'grid size-9.5 shrink-0 place-items-center rounded-full text-lg font-semibold soft:text-on-fill',
      className,
    )}
  >
    {letter}
  </span>
);
