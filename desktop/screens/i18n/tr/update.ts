/**
 * Turkish texts for updates: some ask to restart into a downloaded version, while the keys
 * starting with available announce a new one.
 */
export const update = {
  prompt: {
    title: 'Güncelleme hazır',
    body: 'Tarlemo Pos {{version}} indirildi. Program şimdi yeniden başlatılıp güncellensin mi?',
    yes: 'Evet, yeniden başlat',
    no: 'Hayır',
    availableTitle: 'Yeni sürüm var',
    availableBody: 'Tarlemo Pos {{version}} yayında. İndirme sayfasını açıp yeni sürümü kurun.',
    download: 'İndir',
    later: 'Sonra',
    availableToast: 'Yeni sürüm {{version}} indiriliyor — hazır olunca sorulacak.',
  },
};
