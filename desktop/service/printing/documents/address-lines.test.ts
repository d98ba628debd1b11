/*
 * Checks how addresses break into lines of 32 characters and which parts of a district are added
 * to an address.
 */
import { expect, test } from 'vitest';
import { districtLine, wrapAddress } from './address-lines';

// In the second case, a break after "Sokağı" would push "Eski" onto a third line, so the first
// line is filled instead.
test.each([
  {
    name: 'ends a line after the neighbourhood',
    address: 'Örnektepe Mah. Deneme Yolu Bulvarı',
    lines: ['Örnektepe Mah.', 'Deneme Yolu Bulvarı'],
  },
  {
    name: 'fills the line where the phrase would cost one more',
    address: 'Gül Sokağı Çiçek Apartmanı Yanı Karşısı Eski Postane Binası 12/4',
    lines: ['Gül Sokağı Çiçek Apartmanı Yanı', 'Karşısı Eski Postane Binası 12/4'],
  },
  {
    name: 'cuts a word that is longer than the paper',
    address: 'Bahçe Sk. https://harita.example/konum/0123456789',
    lines: ['Bahçe Sk.', 'https://harita.example/konum/012', '3456789'],
  },
  { name: 'prints nothing for no address', address: '  ', lines: [] },
])('$name', ({ address, lines }) => {
  expect(wrapAddress(address, 32)).toEqual(lines);
});

// Asking anew for each line how many are left would take a minute.
test('a long text that was pasted for an address holds nobody up', () => {
  // Eleven words of two characters with ten blanks fill 32 exactly, and 200,000 / 11 rounds up to
  // 18,182 lines.
  expect(wrapAddress('a, '.repeat(200_000), 32)).toHaveLength(18_182);
});

const address = 'Örnektepe Mah., Çınar Sok. No: 4 KAĞITHANE/İstanbul';

// "Örnek" is added although the address has "Örnektepe", as only whole words match. Where no part
// is found, the district keeps its own separators.
test.each([
  { district: 'Örnektepe · Merkez', added: 'Merkez' },
  { district: 'Kağıthane / İstanbul', added: '' },
  { district: 'Örnek, Çınar', added: 'Örnek' },
  { district: 'Şişli/Merkez', added: 'Şişli/Merkez' },
])('$district adds "$added" to the address', ({ district, added }) => {
  expect(districtLine(district, address)).toBe(added);
});
