/**
 * Turkish texts for the daily report email; both to and invalid state the three-recipient limit.
 */
export const dailyReportEmail = {
  title: 'Gün Sonu E-postası',
  enabled: 'Z raporunu her gün e-postayla gönder',
  to: 'Alıcılar (en fazla 3, virgülle)',
  hour: 'Gönderim saati',
  invalid: 'Geçerli en fazla 3 e-posta adresi girin.',
};
