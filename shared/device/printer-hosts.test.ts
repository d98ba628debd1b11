/*
 * Pins down which hosts and ports count as a restaurant's printer, with values on both sides of
 * each limit.
 */
import { expect, test } from 'vitest';
import { isLocalPrinterHost, isPrinterPort } from './printer-hosts';

test.each([
  '10.0.0.1',
  '172.16.0.1',
  '172.31.255.255',
  ' 192.168.1.50 ',
  '169.254.1.1',
  'MUTFAK-YAZICI',
  'epson.LOCAL',
])('%j can be a printer of the restaurant', (host) => {
  expect(isLocalPrinterHost(host)).toBe(true);
});

test.each([
  [
    'outside the private ranges',
    ['172.32.0.1', '172.15.0.1', '192.169.0.1', '8.8.8.8', '10.0.0.256', '10.0.0'],
  ],
  ['this computer', ['127.0.0.1', 'localhost', 'LOCALHOST', 'pos.localhost']],
  ['an address in disguise', ['010.0.0.1', '2130706433', '0x7f000001', '0x7F.local', '127.local']],
  ['a name of the internet', ['printer.example.com', 'mutfak.yazici.local', 'yazici.']],
  ['no name', ['', '  ', '.local', '-yazici', 'yazici-', 'ya zici', 'a'.repeat(64), 'a'.repeat(254)]],
])('no printer: %s', (_, hosts) => {
  // Filtering leaves the wrongly accepted hosts, so a failure names them.
  expect(hosts.filter(isLocalPrinterHost)).toEqual([]);
});

test('only the ports that printers listen on', () => {
  expect([9100, 9101, 9102, 515, 631, 80, 443, 0, 65_535].filter(isPrinterPort)).toEqual([
    9100, 9101, 9102, 515, 631,
  ]);
});
