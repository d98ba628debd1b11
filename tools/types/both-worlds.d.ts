// What Node.js and the page both have, so that common code can use it without either world's types.
declare const crypto: { getRandomValues<T extends Uint8Array>(array: T): T };
