/*
 * English messages for uploads refused for their content, size or type or, with a logo, for the
 * user's role.
 */
import type { media as turkish } from '../tr/media';

export const media: typeof turkish = {
  empty: 'The file is empty',
  invalid_base64: 'The file could not be read',
  logo_owner_only: 'Only the owner can change the logo',
  too_large: 'Images can be up to 2 MB',
  unsupported_type: 'Only JPEG, PNG or WebP images',
};
