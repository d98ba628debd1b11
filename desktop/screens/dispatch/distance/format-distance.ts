import { formatKilometers } from '../maps/format-eta';

// "740 m", "1,5 km"
export const formatDistance = (meters: number, language: string) =>
  meters < 1000 ? `${meters} m` : formatKilometers(meters, language);
