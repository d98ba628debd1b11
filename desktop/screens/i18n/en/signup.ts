/*
 * English texts for the sign-up form and the reasons a sign-up can be refused.
 */
import type { signup as turkish } from '../tr/signup';

/**
 * The keys in `error` act as codes and must not be translated or restyled. Four of them concern
 * the e-mail, each telling the user a different remedy: sign in, use a permanent address, choose
 * an accepted provider or own domain, or check the domain. `generic` names no cause.
 */
export const signup: typeof turkish = {
  restaurantName: 'Restaurant name',
  restaurantPlaceholder: 'e.g. Çınar Lokantası',
  ownerName: 'Your full name',
  ownerPlaceholder: 'Full name',
  phone: 'Mobile phone',
  passwordPlaceholder: 'At least 8 characters',
  accept: 'I have read and accept the terms of use and the KVKK notice.',
  submit: 'Sign up',
  error: {
    email_taken: 'An account already exists for this e-mail. Sign in or use another e-mail.',
    invalid_phone: 'The mobile number is invalid. Enter a number starting with 05xx.',
    email_disposable: 'Disposable e-mail addresses are not accepted. Use a permanent one.',
    email_domain: 'Use Gmail, Outlook, Yandex or an e-mail on your restaurant’s own domain.',
    email_no_mx: 'That domain does not receive e-mail. Check the address or use Gmail, Outlook etc.',
    disabled: 'Sign-up is closed right now. Leave your number and we will open the account for you.',
    validation: 'Something is missing or invalid. Check the fields.',
    too_many: 'Too many attempts. Try again in a few minutes.',
    generic: 'Something went wrong. Try again.',
  },
};
