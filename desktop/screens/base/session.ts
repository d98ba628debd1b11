import type { SessionUser } from '@shared/device/session';
import { createStore, useStore } from 'zustand';
import { bridge } from './bridge';
import { whileWatched } from './while-watched';

// Until the service has answered, "nobody is signed in" is not known.
type Session = { isKnown: boolean; user: SessionUser | null };

const session = createStore<Session>(() => ({ isKnown: false, user: null }));

const followed = whileWatched(session, () => {
  const know = (user: SessionUser | null) => session.setState({ isKnown: true, user });
  let isNews = true;
  const unsubscribe = bridge.session.onChanged((user) => {
    isNews = false;
    know(user);
  });
  bridge.session
    .get()
    // Without an answer staff can still sign in.
    .catch(() => null)
    .then((user) => {
      // Whoever signed in or out meanwhile is newer than this answer.
      if (isNews) know(user);
    });
  return () => {
    isNews = false;
    unsubscribe();
  };
});

// An owner may have changed somebody's role: the next tokens bring the new one, and the service announces no tokens.
export async function checkRole(): Promise<void> {
  const { user } = session.getState();
  if (!user) return;
  const now = await bridge.session.get().catch(() => null);
  // Whoever signed in or out meanwhile is newer than this answer.
  const isSame = session.getState().user === user;
  if (isSame && now && now.role !== user.role) session.setState({ user: now });
}

export const useSession = () => useStore(followed);
export const useSessionUser = () => useSession().user;

// Null: nobody is signed in, or it is not known yet.
export const useSessionRole = () => useSessionUser()?.role ?? null;
export const useIsOwner = () => useSessionRole() === 'OWNER';
