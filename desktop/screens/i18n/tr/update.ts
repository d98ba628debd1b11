export const update = {
  prompt: {
    availableBody: 'Tarlemo Pos {{version}} yayında. İndirme sayfasını açıp yeni sürümü kurun.',
    availableTitle: 'Yeni sürüm var',
    availableToast: 'Yeni sürüm {{version}} indiriliyor — hazır olunca sorulacak.',
    body: 'Tarlemo Pos {{version}} indirildi. Program şimdi yeniden başlatılıp güncellensin mi?',
    download: 'İndir',
    later: 'Sonra',
    no: 'Hayır',
    title: 'Güncelleme hazır',
    yes: 'Evet, yeniden başlat',
  },
};
