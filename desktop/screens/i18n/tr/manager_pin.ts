export const manager_pin = {
  invalid: 'Yanlış PIN.',
  not_set: "Yönetici PIN'i tanımlı değil.",
  too_many_attempts: 'Çok fazla deneme.',
};
