/*
 * Feeds listPrinters a recorded listing in place of the real command, and checks the queues read
 * from it.
 */
import { expect, test } from 'vitest';
import { listPrinters } from './os-printers';

/**
 * The space after the empty "Description:" matters: the pattern asks for it, and PDF would not be
 * found without it.
 */
const CUPS = `printer KASA now printing KASA-12.  enabled since Tue Dec 22 18:47:53 2026
	Form mounted:
	Description: Kasa yazıcısı
	Alerts: none
printer PDF disabled since Tue Dec 22 18:47:51 2026 -
	Paused
	Form mounted:
	Description: 
	Alerts: none
system default destination: KASA
`;

/**
 * Starts with a byte order mark and ends its lines with \r, both of which JSON.parse would refuse
 * if trim did not take them off.
 */
const WINDOWS = `\uFEFF{"Name":"Kasa Yazıcısı","Comment":null,"Default":true}\r
{"Name":"Belge","Comment":"PDF'e yazdır","Default":false}\r
`;

test.each([
  {
    platform: 'linux',
    listing: CUPS,
    expected: [
      { name: 'KASA', description: 'Kasa yazıcısı', isDefault: true },
      { name: 'PDF', description: '', isDefault: false },
    ],
  },
  {
    platform: 'win32',
    listing: WINDOWS,
    expected: [
      { name: 'Kasa Yazıcısı', description: '', isDefault: true },
      { name: 'Belge', description: "PDF'e yazdır", isDefault: false },
    ],
  },
] as const)('the printer queues of $platform are read', async ({ platform, listing, expected }) => {
  expect(await listPrinters(platform, async () => listing)).toEqual(expected);
});
