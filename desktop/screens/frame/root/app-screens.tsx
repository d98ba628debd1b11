import { bridge } from '@screens/base/bridge';
import { lazyScreen } from '@screens/base/lazy-screen';
import { useSession } from '@screens/base/session';
import { useEffect, useState } from 'react';
import { boot, openSettings, show, signIn } from './navigation';
import { go, useRoot } from './root';
import { ScreenGuard } from './screen-guard';
import { fetchScreens, screens } from './views';
import { endSession } from './ways';

const Workplace = lazyScreen(() => import('./workplace'));

// Lives as long as the window.
export function AppScreens() {
  const { booted, view } = useRoot();
  const isStarting = useHeadStart();
  useSessionStart();

  if (!booted) return null;
  return (
    // Nothing that is too long for the window, or hidden in it, moves the top bar out of sight.
    <div className="relative flex h-full flex-col overflow-clip">
      {view === 'login' && (
        <ScreenGuard>
          <screens.login
            onLoggedIn={() => go(show, 'launcher')}
            onContinueOffline={() => go(show, 'launcher')}
            onOpenSettings={() => go(openSettings)}
          />
        </ScreenGuard>
      )}
      {(view !== 'login' || !isStarting) && (
        <ScreenGuard>
          <Workplace />
        </ScreenGuard>
      )}
    </div>
  );
}

function useSessionStart() {
  const { isKnown, user } = useSession();
  const { booted } = useRoot();
  useEffect(() => {
    if (isKnown && !booted) go(boot, user !== null);
  }, [isKnown, booted, user]);

  useEffect(
    () =>
      bridge.session.onChanged((changed) => {
        if (changed) go(signIn);
        else endSession();
      }),
    [],
  );
}

const HEAD_START_MS = 500;

// Whatever staff don't see yet is fetched after the first screen, so that it doesn't delay that one.
function useHeadStart(): boolean {
  const [isStarting, setIsStarting] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => {
      setIsStarting(false);
      fetchScreens();
    }, HEAD_START_MS);
    return () => clearTimeout(timer);
  }, []);
  return isStarting;
}
