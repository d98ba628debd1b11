export type Refused = { ok: false; status: number; errorKey: string };

// All that matters of most answers of the cloud.
export type Refusable = { ok: true } | Refused;
