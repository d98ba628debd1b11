import type { signup as turkish } from '../tr/signup';

export const signup: typeof turkish = {
  accept: 'I have read and accept the terms of use and the KVKK notice.',
  error: {
    disabled: 'Sign-up is closed right now. Leave your number and we will open the account for you.',
    email_disposable: 'Disposable e-mail addresses are not accepted. Use a permanent one.',
    email_domain: 'Use Gmail, Outlook, Yandex or an e-mail on your restaurant’s own domain.',
    email_no_mx: 'That domain does not receive e-mail. Check the address or use Gmail, Outlook etc.',
    email_taken: 'An account already exists for this e-mail. Sign in or use another e-mail.',
    generic: 'Something went wrong. Try again.',
    invalid_phone: 'The mobile number is invalid. Enter a number starting with 05xx.',
    too_many: 'Too many attempts. Try again in a few minutes.',
    validation: 'Something is missing or invalid. Check the fields.',
  },
  ownerName: 'Your full name',
  ownerPlaceholder: 'Full name',
  passwordPlaceholder: 'At least 8 characters',
  phone: 'Mobile phone',
  restaurantName: 'Restaurant name',
};
