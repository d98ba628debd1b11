/**
 * Turkish upload errors; the 2 MB limit and accepted formats are literal text here.
 */
export const media = {
  empty: 'Dosya boş',
  invalid_base64: 'Dosya okunamadı',
  logo_owner_only: 'Logoyu yalnızca restoran sahibi değiştirebilir',
  too_large: 'Görsel en çok 2 MB olabilir',
  unsupported_type: 'Yalnızca JPEG, PNG ya da WebP yüklenebilir',
};
