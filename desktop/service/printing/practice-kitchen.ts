import { type KitchenStationDto, kitchenStationDtoSchema } from '@shared/device/kitchen-stations';

// For tests: a station whose printer stands in the restaurant's network.
export const aStation = (name: string, changes: Partial<KitchenStationDto> = {}): KitchenStationDto =>
  kitchenStationDtoSchema.parse({
    id: name,
    name,
    sortOrder: 0,
    printer: { transport: 'network', host: '192.168.1.60' },
    categoryIds: [],
    productIds: [],
    ...changes,
  });
