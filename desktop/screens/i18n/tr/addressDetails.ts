export const addressDetails = { building: 'Bina No', door: 'Kapı No', floor: 'Kat' };
