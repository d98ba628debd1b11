export const printStation = {
  failed: 'Mobil istek basılamadı{{where}} — yazıcıyı kontrol edin',
  printing: 'Mobil istek — adisyon basılıyor{{where}}',
  printingBy: '{{name}} istedi — adisyon basılıyor{{where}}',
};
