import type { printStation as turkish } from '../tr/printStation';

export const printStation: typeof turkish = {
  failed: 'Could not print a mobile request{{where}} — check the printer',
  printing: 'Mobile request — printing the receipt{{where}}',
  printingBy: '{{name}} asked — printing the receipt{{where}}',
};
