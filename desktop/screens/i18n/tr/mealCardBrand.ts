export const mealCardBrand = {};
