/**
 * Turkish labels for choosing, previewing and repeating alert sounds. The keys under variants
 * match the event labels at the top, and each holds the names of sounds a, b and c.
 */
export const sounds = {
  title: 'Sesler',
  incoming: 'Yeni sipariş',
  cancel: 'Sipariş iptali',
  call: 'Telefon araması',
  announcement: 'Duyuru',
  play: 'Dinle',
  playA11y: '{{name}} sesini dinle',
  variants: {
    incoming: {
      a: 'Kapı zili',
      b: 'Kasa',
      c: 'Dikkat',
    },
    cancel: {
      a: 'Siren',
      b: 'Üç bip',
      c: 'Düşen',
    },
    call: {
      a: 'Klasik',
      b: 'Eski telefon',
      c: 'Melodi',
    },
    announcement: {
      a: 'Çan',
      b: 'Pop',
      c: 'Akor',
    },
  },
  volume: 'Ses seviyesi',
  repeat: 'Ses tekrarı',
  repeatTimes: '{{count}} kez',
  repeatContinuous: 'Sürekli',
};
