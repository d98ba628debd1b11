import { pingFreshness } from '@core/dispatch/dispatch-rules';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { CourierDisc } from '../courier-disc';
import { courierInitial } from '../live-map/live-scene';

const LOOKS = { fresh: '', stale: 'opacity-50', nofix: 'bg-wash-strong text-dim' };

type PositionDiscProps = {
  courier: DispatchCourier;
  // As on the map; without one the courier is off shift.
  color?: string;
  now: number;
};

// Tells whether the courier's position is known, as the map can't for those whom it doesn't show.
export function PositionDisc({ courier, color, now }: PositionDiscProps) {
  const look = color ? pingFreshness(courier.lastPing, now) : 'nofix';
  return (
    <CourierDisc
      letter={courierInitial(courier)}
      color={look === 'nofix' ? undefined : color}
      className={LOOKS[look]}
    />
  );
}
