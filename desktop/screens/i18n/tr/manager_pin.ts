/**
 * Turkish refusals for the manager PIN: wrong, too many attempts, undefined.
 */
export const manager_pin = {
  invalid: 'Yanlış PIN.',
  too_many_attempts: 'Çok fazla deneme.',
  not_set: "Yönetici PIN'i tanımlı değil.",
};
