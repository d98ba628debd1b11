import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { ACCOUNT_PASSWORD_MIN } from '@shared/records/accounts/password-length';
import type { SignupInput } from '@shared/records/accounts/sign-up';

export type SignupDetails = {
  restaurantName: string;
  ownerName: string;
  phone: string;
  email: string;
  password: string;
  acceptTerms: boolean;
};

export const NO_SIGNUP_DETAILS: SignupDetails = {
  restaurantName: '',
  ownerName: '',
  phone: '',
  email: '',
  password: '',
  acceptTerms: false,
};

const NAME_MIN = 2;
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

// What the cloud is asked to register; null until the form is complete.
export function signupInput({ password, acceptTerms, ...typed }: SignupDetails): SignupInput | null {
  const restaurantName = typed.restaurantName.trim();
  const ownerName = typed.ownerName.trim();
  const email = typed.email.trim();
  const phone = normalizeTurkishPhone(typed.phone).e164;
  const isComplete =
    restaurantName.length >= NAME_MIN &&
    ownerName.length >= NAME_MIN &&
    EMAIL.test(email) &&
    password.length >= ACCOUNT_PASSWORD_MIN;
  if (!isComplete || !phone || !acceptTerms) return null;
  return { restaurantName, ownerName, phone, email, password, acceptTerms };
}
