/*
 * Judges what was typed into the sign-up form and turns it into what is sent. rightDetails answers
 * field by field; signupInput wants all of them right and the terms accepted as well. Names and
 * e-mail are trimmed in both, so what is judged is what is sent, and the password stays as typed.
 */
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

type TypedDetails = Omit<SignupDetails, 'acceptTerms'>;

// Whether the cloud would take what stands in each field.
export const rightDetails = (typed: TypedDetails): Record<keyof TypedDetails, boolean> => ({
  restaurantName: typed.restaurantName.trim().length >= NAME_MIN,
  ownerName: typed.ownerName.trim().length >= NAME_MIN,
  phone: normalizeTurkishPhone(typed.phone).e164 !== null,
  email: EMAIL.test(typed.email.trim()),
  password: typed.password.length >= ACCOUNT_PASSWORD_MIN,
});

// What the cloud is asked to register; null until the form is complete.
export function signupInput({ acceptTerms, ...typed }: SignupDetails): SignupInput | null {
  const phone = normalizeTurkishPhone(typed.phone).e164;
  // The compiler can't tell from the record that phone isn't null, so it is asked for by itself.
  if (!Object.values(rightDetails(typed)).every(Boolean) || !phone || !acceptTerms) return null;
  return {
    restaurantName: typed.restaurantName.trim(),
    ownerName: typed.ownerName.trim(),
    phone,
    email: typed.email.trim(),
    password: typed.password,
    acceptTerms,
  };
}
