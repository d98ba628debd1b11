/**
 * Empty, so it adds no keys: `KeysOf` yields `never` for it.
 */
export const audit = {};
