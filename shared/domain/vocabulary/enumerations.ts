export const ORDER_STATUSES = [
  'NEW',
  'ACCEPTED',
  'PREPARING',
  'READY',
  'ON_THE_WAY',
  'DELIVERED',
  'COMPLETED',
  'CANCELLED',
  'REJECTED',
] as const;
export type OrderStatus = (typeof ORDER_STATUSES)[number];

export const PLATFORMS = ['TRENDYOL', 'YEMEKSEPETI', 'GETIR', 'MIGROS', 'TIKLA_GELSIN', 'FUUDY'] as const;
export type Platform = (typeof PLATFORMS)[number];

// A platform's orders come in on the channel of the same name, and only they may be rejected.
export const PLATFORM_ORDER_CHANNELS = PLATFORMS;

// Orders that a customer places from outside without a platform between.
export const CUSTOMER_ORDER_CHANNELS = ['WHATSAPP'] as const;

export const REMOTE_ORDER_CHANNELS = [...PLATFORM_ORDER_CHANNELS, ...CUSTOMER_ORDER_CHANNELS] as const;

// WHATSAPP stays last when a channel is added: the order of this list is the order on the screens.
export const ORDER_CHANNELS = ['PHONE', 'WALK_IN', 'TABLE', ...REMOTE_ORDER_CHANNELS] as const;
export type OrderChannel = (typeof ORDER_CHANNELS)[number];

// CARI is a sale on account; OTHER is a method of the restaurant's own, whose name travels beside it.
export const PAYMENT_METHODS = [
  'CASH',
  'CARD_AT_DOOR',
  'ONLINE_PLATFORM',
  'CARD_IN_STORE',
  'MEAL_CARD',
  'CARI',
  'OTHER',
] as const;
export type PaymentMethod = (typeof PAYMENT_METHODS)[number];

export const MEAL_CARD_BRANDS = [
  'MULTINET',
  'SODEXO',
  'EDENRED',
  'SETCARD',
  'TICKET',
  'METROPOL',
  'TOKENFLEX',
  'OTHER',
] as const;
export type MealCardBrand = (typeof MEAL_CARD_BRANDS)[number];

export const FULFILMENT_TYPES = ['DELIVERY', 'PICKUP', 'DINE_IN'] as const;
export type FulfilmentType = (typeof FULFILMENT_TYPES)[number];

// How a courier's day-end settlement of an order came out.
export const COURIER_SETTLEMENTS = ['POSITIVE', 'NEGATIVE'] as const;
export type CourierSettlement = (typeof COURIER_SETTLEMENTS)[number];

// Who changed a status or cancelled an order.
export const STATUS_ACTORS = ['STAFF', 'COURIER', 'PLATFORM', 'SYSTEM'] as const;
export type StatusActor = (typeof STATUS_ACTORS)[number];

export const WHATSAPP_CONNECTION_MODES = [
  'SIMULATED',
  'MANUAL',
  'EMBEDDED_COEXISTENCE',
  'EMBEDDED_CLOUD',
] as const;
export type WhatsAppConnectionMode = (typeof WHATSAPP_CONNECTION_MODES)[number];

export const WHATSAPP_ACCOUNT_STATUSES = ['PENDING', 'CONNECTED', 'DISCONNECTED', 'ERROR'] as const;
export type WhatsAppAccountStatus = (typeof WHATSAPP_ACCOUNT_STATUSES)[number];

export const WHATSAPP_DIRECTIONS = ['IN', 'OUT'] as const;
export type WhatsAppDirection = (typeof WHATSAPP_DIRECTIONS)[number];

export const WHATSAPP_MESSAGE_ORIGINS = ['CUSTOMER', 'BOT', 'STAFF', 'BUSINESS_APP', 'HISTORY'] as const;
export type WhatsAppMessageOrigin = (typeof WHATSAPP_MESSAGE_ORIGINS)[number];

export const WHATSAPP_MESSAGE_STATUSES = [
  'RECEIVED',
  'QUEUED',
  'SENT',
  'DELIVERED',
  'READ',
  'FAILED',
  'SKIPPED',
] as const;
export type WhatsAppMessageStatus = (typeof WHATSAPP_MESSAGE_STATUSES)[number];
