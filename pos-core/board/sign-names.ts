import type { OrderDto } from '@shared/domain/orders/order';

// One kitchen can sell under several signs: a platform's order came to the brand it was placed with.

type SignedOrder = Pick<OrderDto, 'platform' | 'platformBrand'>;

export const orderBrandName = ({ platform, platformBrand }: SignedOrder) =>
  (platform && platformBrand?.trim()) || null;

export const orderSignName = (order: SignedOrder, houseSign: string) => orderBrandName(order) ?? houseSign;

export const channelSourceLabel = (channelName: string, brand: string | null) =>
  brand ? `${channelName} · ${brand}` : channelName;
