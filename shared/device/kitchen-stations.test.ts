/*
 * Feeds raw input to the station schemas and checks which single reason a bad printer gets and
 * which defaults a sparse station receives.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { kitchenPrinterSchema, kitchenStationInputSchema } from './kitchen-stations';

test.each([
  { printer: { transport: 'network', host: ' ' }, reason: 'kitchen.printer_target_required' },
  { printer: { transport: 'bridge', host: '192.168.1.60' }, reason: 'kitchen.printer_target_required' },
  { printer: { transport: 'network', host: '8.8.8.8' }, reason: 'kitchen.printer_host_not_local' },
  { printer: { transport: 'network', host: 'izgara', port: 80 }, reason: 'kitchen.printer_port_invalid' },
])('a station printer that leads nowhere is refused for one reason: $reason', ({ printer, reason }) => {
  // Comparing the whole list also catches a second reason: the blank host isn't local either, yet
  // only the missing target may be reported.
  const { error } = kitchenPrinterSchema.safeParse(printer);
  expect(listIssues(error!).map(({ message }) => message)).toEqual([reason]);
});

// The public host passes here because a `bridge` printer is reached by its queue name.
test('a new station needs a name and a printer only', () => {
  const input = { name: ' Izgara ', printer: { transport: 'bridge', queueName: 'Izgara', host: '8.8.8.8' } };
  expect(kitchenStationInputSchema.parse(input)).toEqual({
    name: 'Izgara',
    printer: { transport: 'bridge', host: '8.8.8.8', port: 9100, queueName: 'Izgara', cols: 48 },
    categoryIds: [],
    productIds: [],
  });
});
