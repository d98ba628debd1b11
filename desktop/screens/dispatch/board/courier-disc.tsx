import { pingFreshness } from '@core/dispatch/dispatch-rules';
import { classes } from '@screens/kit/classes';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { courierInitial } from '../live-map/live-scene';

const LOOKS = { fresh: 'text-on-fill', stale: 'text-on-fill opacity-50', nofix: 'bg-wash-strong text-dim' };

type CourierDiscProps = {
  courier: DispatchCourier;
  // As on the map; without one the courier is off shift.
  color?: string;
  now: number;
};

// Couriers are known by it in the list and on the map, where those without a position are missing.
export function CourierDisc({ courier, color, now }: CourierDiscProps) {
  const look = color ? pingFreshness(courier.lastPing, now) : 'nofix';
  return (
    <span
      aria-hidden
      style={look === 'nofix' ? undefined : { background: color }}
      className={classes(
        'grid size-9.5 shrink-0 place-items-center rounded-full text-lg font-semibold',
        LOOKS[look],
      )}
    >
      {courierInitial(courier)}
    </span>
  );
}
