/**
 * Turkish texts for automatic dispatch and delivery; both delays are counted from approval, not
 * from each other.
 */
export const autoAdvance = {
  title: 'Otomatik Yola Çıkar / Teslim Et',
  enabled: 'Paket siparişi otomatik yola çıkar ve teslim et',
  onlineOnly: 'Yalnızca online ödemeli siparişlerde uygula',
  dispatchAfter: 'Yola çıkarma (onaydan sonra)',
  deliverAfter: 'Teslim etme (onaydan sonra)',
};
