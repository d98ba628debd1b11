/**
 * Labels for a customer's address form, including the notice for a shop whose city is not set.
 */
export const address = {
  city: 'İl',
  cityUnset: 'Dükkânın şehri ayarlı değil',
  directions: 'Adres Tarifi',
  distance: 'Dükkâna mesafe',
  district: 'Semt',
  fullText: 'Adres',
  label: 'Adres Adı',
  labelPlaceholder: 'Ev, İş…',
  remove: 'Adresi kaldır',
};
