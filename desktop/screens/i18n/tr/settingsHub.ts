/**
 * An empty group that holds no Turkish texts of its own.
 */
export const settingsHub = {};
