import * as z from 'zod';

// The keys and passwords that each platform issues. They only travel towards the cloud, which keeps them encrypted.

const secret = z.string().min(1);

export const trendyolCredentialsSchema = z.object({
  apiKey: secret,
  apiSecret: secret,
  supplierId: secret,
  // The same as the account's `externalRestaurantId`.
  storeId: secret,
});

export const yemeksepetiCredentialsSchema = z.object({
  username: secret,
  password: secret,
  chainCode: z.string().optional(),
  posVendorId: z.string().optional(),
  secret: z.string().optional(),
  // Signs the platform's notifications: without it the cloud refuses them all.
  webhookSecret: z.string().optional(),
});

export const getirCredentialsSchema = z.object({ appSecretKey: secret, restaurantSecretKey: secret });

export const migrosCredentialsSchema = z.object({ apiKey: secret });

export const tiklaGelsinCredentialsSchema = z.object({ apiKey: secret, merchantId: secret });

export const fuudyCredentialsSchema = z.object({ appSecretKey: secret, restSecretKey: secret });
