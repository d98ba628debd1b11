import { trimmedText } from '@shared/fields/texts';
import * as z from 'zod';
import { passwordSchema, typedPasswordSchema } from './account-fields';

export const staffLoginInputSchema = z.object({
  username: trimmedText(1, 64),
  password: typedPasswordSchema,
});

export const phoneLoginInputSchema = z.object({
  // As typed: the cloud makes a Turkish number of it.
  phone: trimmedText(3, 32),
  password: typedPasswordSchema,
});

export const refreshInputSchema = z.object({ refreshToken: z.string().min(1) });

export const authCodeInputSchema = z.object({ code: z.string().regex(/^[\w-]{43}$/) });

// The phone apps get their pushes through Expo, whose tokens have a long and a short form.
export const pushTokenInputSchema = z.object({
  token: z
    .string()
    .max(256)
    .regex(/^Expo(nent)?PushToken\[[^\]]+\]$/),
});

export const SIGNUP_BUSINESS_TYPES = ['delivery', 'dineIn', 'both'] as const;
export const SIGNUP_BRANCH_COUNTS = ['1', '2-3', '4+'] as const;
export const SIGNUP_DAILY_ORDERS = ['0-50', '50-150', '150+'] as const;
export const SIGNUP_PLATFORMS = [
  'yemeksepeti',
  'trendyol',
  'getir',
  'migros',
  'tiklagelsin',
  'whatsapp',
  'phone',
  'other',
] as const;
export const SIGNUP_REFERRALS = ['google', 'instagram', 'friend', 'sales', 'other'] as const;

export const signupProfileSchema = z
  .object({
    businessType: z.enum(SIGNUP_BUSINESS_TYPES),
    city: trimmedText(0, 60),
    district: trimmedText(0, 60),
    address: trimmedText(0, 200),
    branchCount: z.enum(SIGNUP_BRANCH_COUNTS),
    dailyOrders: z.enum(SIGNUP_DAILY_ORDERS),
    // Where orders come from today.
    platforms: z.array(z.enum(SIGNUP_PLATFORMS)).max(SIGNUP_PLATFORMS.length),
    // How the restaurant heard of the program.
    referral: z.enum(SIGNUP_REFERRALS),
  })
  .partial();

export const signupInputSchema = z.object({
  restaurantName: trimmedText(2, 80),
  ownerName: trimmedText(2, 80),
  phone: trimmedText(10, 32),
  // Becomes the owner's user name.
  email: trimmedText(0, 64).toLowerCase().pipe(z.email()),
  password: passwordSchema,
  acceptTerms: z.literal(true),
  profile: signupProfileSchema.optional(),
});
export type SignupInput = z.infer<typeof signupInputSchema>;
