export const NOTHING_TO_UPDATE = 'Nothing to update';

// A key that holds undefined changes nothing.
export const hasChanges = (record: object) => Object.values(record).some((value) => value !== undefined);
