import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DeliveryHeat } from '@shared/records/reports/people-reports';

// What both kinds of map are given.
export type HeatMapProps = {
  heat: DeliveryHeat;
  shop: MapPoint | null;
  // The zone that somebody looks at.
  focus: MapPoint | null;
  label: string;
  // This computer can't draw such a map.
  onImpossible: () => void;
};
