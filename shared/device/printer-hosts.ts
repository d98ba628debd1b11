// Printers stand in the restaurant's own network. These rules keep a stored printer from meaning anything else: the
// internet, or this computer itself.
const PRINTER_PORTS: readonly number[] = [9100, 9101, 9102, 515, 631];

const FOUR_NUMBERS = /^\d+(?:\.\d+){3}$/;
const ADDRESS_PART = /^(?:0|[1-9]\d{0,2})$/;
const LABEL = /^[a-z\d](?:[a-z\d-]{0,61}[a-z\d])?$/i;
// Resolvers read such a name as an address.
const NUMERIC_LABEL = /^(?:\d+|0x[\da-f]+)$/i;

export function isPrinterPort(port: number): boolean {
  return PRINTER_PORTS.includes(port);
}

export function privateIpv4(host: string): boolean {
  const parts = host.split('.');
  if (parts.length !== 4 || !parts.every((part) => ADDRESS_PART.test(part) && Number(part) <= 255))
    return false;
  const [first, second] = parts.map(Number) as [number, number];
  return (
    first === 10 ||
    (first === 172 && second >= 16 && second <= 31) ||
    (first === 192 && second === 168) ||
    (first === 169 && second === 254)
  );
}

export function isLocalPrinterHost(raw: string): boolean {
  const host = raw.trim();
  if (FOUR_NUMBERS.test(host)) return privateIpv4(host);
  if (host.toLowerCase() === 'localhost') return false;
  const name = host.replace(/\.local$/i, '');
  return LABEL.test(name) && !NUMERIC_LABEL.test(name);
}
