/**
 * Describes the signed-in user and how login, signup and switching can end. Each outcome narrows
 * on `ok`: success carries the user, failure one word from a fixed list that differs between the
 * three.
 */
export type SessionUser = { id: string; name: string; role: 'OWNER' | 'STAFF'; restaurantId: string };

type SignedIn = { ok: true; user: SessionUser };

export type LoginOutcome =
  | SignedIn
  | {
      ok: false;
      error: 'no-server' | 'invalid-url' | 'network' | 'invalid' | 'rate-limited' | 'server' | 'pending-sync';
    };

export type SignupOutcome =
  | SignedIn
  | {
      ok: false;
      error: 'no-server' | 'network' | 'rejected' | 'server' | 'pending-sync';
      // Why the cloud refused the form; only "rejected" has one.
      code: string | null;
    };

export type SwitchOutcome =
  SignedIn | { ok: false; error: 'no-session' | 'pending-sync' | 'network' | 'not-member' | 'server' };
