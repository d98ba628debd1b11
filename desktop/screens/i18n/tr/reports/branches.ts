/**
 * Turkish texts for comparing branches; topProduct joins a name and quantity, for example "Ayran ·
 * 40 adet".
 */
export const branches = {
  topProduct: '{{name}} · {{qty}} adet',
  col: {
    avgBasket: 'Ort. Sepet',
    avgDelivery: 'Ort. Teslimat',
    branch: 'Şube',
    cancelled: 'İptal Tutarı',
    delivery: 'Paket',
    dineIn: 'Masa',
    orders: 'Sipariş',
    pickup: 'Gel-Al',
    revenue: 'Ciro',
    topProduct: 'En Çok Satan',
    totals: 'Toplam',
  },
};
