/*
 * English labels and hints for the menu's edit forms. absolutePrice is the full price of a
 * portion, while priceDelta is a difference and may be negative; a picture address may stay blank.
 */
import type { form as turkish } from '../../tr/menu/form';

export const form: typeof turkish = {
  absolutePrice: 'Price (the full price when this portion is chosen)',
  active: 'Active',
  atLeast: 'Must be at least {{min}}',
  imageUpload: 'Upload picture',
  imageUploading: 'Uploading…',
  imageUrl: 'Picture address',
  imageUrlInvalid: 'This is no picture address; it has to begin with https://',
  imageUrlPlaceholder: 'https://... (blank shows a letter)',
  maxSelect: 'Most Choices',
  minSelect: 'Fewest Choices',
  name: 'Name',
  price: 'Price',
  priceDelta: 'Price Delta (may be negative)',
  sortOrder: 'Position',
};
