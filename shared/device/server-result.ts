// The cloud's answer. Status 0: nothing was sent, or no reply arrived.
export type ServerResult = { ok: boolean; status: number; body: unknown };
