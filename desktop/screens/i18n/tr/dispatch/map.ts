/**
 * Texts for the dispatch map and its legend. Arrival times come in two kinds: `etaLive` counts
 * from the courier, and `etaShop` is an estimate from the shop, marked with ~, so 7 minutes reads
 * "7 dk" or "~7 dk". In `stopTitle` the total comes first, as Turkish wants: step 2 of 5 gives "5
 * duraktan 2.", where the dot makes the number an ordinal.
 */
export const map = {
  addresses: 'Sipariş adresleri',
  customerNames: 'Müşteri adları',
  etaLive: '{{count}} dk',
  etaShop: '~{{count}} dk',
  etaLiveTitle: 'Kuryeden {{count}} dk',
  etaLiveAgeingTitle: 'Kuryeden {{count}} dk (konum eskiyor)',
  etaShopTitle: 'Dükkândan ~{{count}} dk (kurye konumu yok)',
  legendTitle: 'İşaretlerin anlamı',
  etaLegend: 'Süreler kuryeden hesaplanır; ~ ile başlayanlar dükkândan tahmindir.',
  routeLegend:
    'Kalın çizgi kuryenin yolu: kurye renginde bacak paketleri almaya dükkâna, sonra her bacak gideceği siparişin renginde, dükkâna dönüş gri kesik. İnce çizgi dükkândan o siparişe yol tarifi, siparişin renginde. Yol bilinmiyorsa çizgi çizilmez.',
  courierStale: '{{name}} · konum eskimiş',
  clearIsolation: 'Tümünü göster',
  isolated: 'Yalnız {{name}}',
  returnEta: 'Dükkâna dönüş ~{{minutes}} dk · {{time}}',
  zoomIn: 'Yakınlaştır',
  zoomOut: 'Uzaklaştır',
  stopTitle: '{{total}} duraktan {{step}}.',
  pinLegend:
    'Her siparişin kendi rengi var: dolu rozet kuryede, içi boş rozet bekliyor; köşedeki küçük sayı ziyaret sırası.',
  courierOffShift: '{{name}} · vardiya dışı',
};
