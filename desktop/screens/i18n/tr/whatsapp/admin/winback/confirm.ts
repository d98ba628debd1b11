/**
 * Turkish question before messaging a customer again soon; today and yesterday have their own
 * wording beside {{days}}.
 */
export const confirm = {
  days: 'Bu müşteriye {{days}} gün önce mesaj gönderildi. Yine de gönderilsin mi?',
  send: 'Yine de gönder',
  title: 'Yakın zamanda mesaj gönderildi',
  today: 'Bu müşteriye bugün mesaj gönderildi. Yine de gönderilsin mi?',
  yesterday: 'Bu müşteriye dün mesaj gönderildi. Yine de gönderilsin mi?',
};
