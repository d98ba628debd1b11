/**
 * Keeps queues, known by name, apart from network printers, known by address.
 */
export type FoundPrinters = {
  queues: { name: string; isDefault: boolean }[];
  network: { host: string; port: number }[];
};
