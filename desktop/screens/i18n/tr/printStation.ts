/**
 * Turkish notices for mobile print requests; {{where}} must bring its own leading space.
 */
export const printStation = {
  printingBy: '{{name}} istedi — adisyon basılıyor{{where}}',
  printing: 'Mobil istek — adisyon basılıyor{{where}}',
  failed: 'Mobil istek basılamadı{{where}} — yazıcıyı kontrol edin',
};
