import type { TileChoice } from '@screens/maps/tiles';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { LiveScene } from './live-scene';

// What both live maps are given; the dispatch screen shows one of them, the launcher a small preview.
type LiveMapProps = LiveScene & {
  orders?: readonly DispatchOrder[];
  // Only decorates: no switches, no legend, no words.
  isPreview?: boolean;
  // This computer can't draw such a map.
  onImpossible: () => void;
};

export type TileLiveMapProps = LiveMapProps & {
  // The map is built once with them: another choice takes another key.
  tiles?: TileChoice;
};

export type GoogleLiveMapProps = LiveMapProps & {
  apiKey: string;
  restaurantName?: string | null;
  focusOrderId?: string | null;
  // Without it the map keeps for itself which courier stands alone.
  isolatedCourierId?: string | null;
  onIsolatedChange?: (courierId: string | null) => void;
};
