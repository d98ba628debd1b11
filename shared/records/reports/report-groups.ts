// The cloud folds sales channels and payment methods into these groups.
export const CHANNEL_GROUPS = ['TABLE', 'SELF_SERVICE', 'PLATFORM', 'PHONE'] as const;
export type ChannelGroup = (typeof CHANNEL_GROUPS)[number];

export const PAYMENT_GROUPS = ['CASH', 'CARD', 'ONLINE', 'MEAL_CARD', 'CARI', 'OTHER'] as const;
export type PaymentGroup = (typeof PAYMENT_GROUPS)[number];

// Which orders the channel report is about, as its address names them.
export const CHANNEL_SCOPES = ['platform', 'phone'] as const;
export type ChannelScope = (typeof CHANNEL_SCOPES)[number];
