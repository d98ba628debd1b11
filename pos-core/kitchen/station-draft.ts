/*
 * Carries a kitchen station into an editable draft and back. A draft starts empty or from a stored
 * station and keeps the port as text, so that half-typed values can exist. stationInputOf turns it
 * into an input that the schema accepts, or into the key of the first error found.
 */
import {
  type KitchenStationDto,
  type KitchenStationInput,
  kitchenStationInputSchema,
} from '@shared/device/kitchen-stations';

const DEFAULT_PORT = 9100;
const PORT_MAX = 65_535;

// A station while it is being filled in. What was typed for the other kind of printer stays, but is not sent.
export type StationDraft = {
  name: string;
  transport: 'network' | 'bridge';
  host: string;
  port: string;
  queueName: string;
  cols: 32 | 48;
  categoryIds: readonly string[];
  productIds: readonly string[];
};

export const emptyStationDraft = (): StationDraft => ({
  name: '',
  transport: 'network',
  host: '',
  port: String(DEFAULT_PORT),
  queueName: '',
  cols: 48,
  categoryIds: [],
  productIds: [],
});

export const stationDraftOf = ({
  name,
  printer,
  categoryIds,
  productIds,
}: KitchenStationDto): StationDraft => ({
  ...printer,
  name,
  port: String(printer.port),
  categoryIds,
  productIds,
});

type StationCheck = { ok: true; input: KitchenStationInput } | { ok: false; errorKey: string };

const refuse = (errorKey: string): StationCheck => ({ ok: false, errorKey });

export function stationInputOf(draft: StationDraft): StationCheck {
  const { name, transport, cols, categoryIds, productIds } = draft;
  const isNetwork = transport === 'network';
  const host = isNetwork ? draft.host.trim() : '';
  const queueName = isNetwork ? '' : draft.queueName.trim();
  // A bridge printer gets the default port, so a bad port left over from the network fields can't
  // block it.
  const port = isNetwork ? portOf(draft.port) : DEFAULT_PORT;

  if (!name.trim()) return refuse('kitchen.stationNameRequired');
  // The field of the other transport was emptied above, so this asks only for the one that the
  // chosen transport needs.
  if (!host && !queueName) return refuse('kitchen.printerTargetRequired');
  if (port === null) return refuse('kitchen.portInvalid');
  // The schema has the last word; whatever it refuses beyond the checks above is told with one
  // general key.
  const parsed = kitchenStationInputSchema.safeParse({
    name,
    printer: { transport, host, port, queueName, cols },
    categoryIds,
    productIds,
  });
  return parsed.success ? { ok: true, input: parsed.data } : refuse('kitchen.stationInvalid');
}

function portOf(text: string): number | null {
  // Anything but digits becomes 0, which falls below the range: "91a0", "-1" and an empty text
  // give null, as does "70000" at the upper end. Spaces around the digits do no harm.
  const port = /^\d+$/.test(text.trim()) ? Number(text) : 0;
  return port >= 1 && port <= PORT_MAX ? port : null;
}

// Who loses a category when the station being edited takes it.
export const stationOwnerOfCategory = (
  stations: readonly KitchenStationDto[],
  categoryId: string,
  editedId: string | null,
): KitchenStationDto | null =>
  stations.find(({ id, categoryIds }) => id !== editedId && categoryIds.includes(categoryId)) ?? null;
