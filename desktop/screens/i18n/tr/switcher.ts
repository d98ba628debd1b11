export const switcher = {
  error: {
    network: 'Sunucuya ulaşılamadı.',
    'no-session': 'Oturum kapandı, yeniden giriş yapın.',
    'not-member': 'Bu restorana erişiminiz yok.',
    'pending-sync': 'Bu kasada gönderilmemiş sipariş var; önce gönderilsin.',
    server: 'Restoran değiştirilemedi.',
  },
};
