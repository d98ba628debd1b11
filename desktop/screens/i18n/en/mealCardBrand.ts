import type { mealCardBrand as turkish } from '../tr/mealCardBrand';

export const mealCardBrand: typeof turkish = {};
