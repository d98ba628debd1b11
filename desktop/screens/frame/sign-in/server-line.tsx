/*
 * Names the server that the app is set to, beside the ways to go on offline and to open the
 * settings. The address is read once, when the line appears, so a later change shows only after it
 * is mounted again.
 */
import { bridge } from '@screens/base/bridge';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TextLink } from './text-link';

type ServerLineProps = { onContinueOffline: () => void; onOpenSettings: () => void };

export function ServerLine({ onContinueOffline, onOpenSettings }: ServerLineProps) {
  const { t } = useTranslation();
  // Null: not known yet.
  const [url, setUrl] = useState<string | null>(null);
  useEffect(() => {
    bridge.settings.get().then(({ serverUrl }) => setUrl(serverUrl));
  }, []);

  function serverText() {
    // Null has to be asked for first. An empty address is falsy too, but it is an answer: no
    // server is set.
    if (url === null) return t('common.loading');
    return url ? t('login.server', { url }) : t('login.serverMissing');
  }

  return (
    <footer className="flex flex-wrap items-center gap-x-4 gap-y-1 border-t pt-4 text-sm text-dim">
      <span className="min-w-0 flex-1 truncate" title={url ?? undefined}>
        {serverText()}
      </span>
      <TextLink onClick={onContinueOffline}>{t('login.continueOffline')}</TextLink>
      <TextLink onClick={onOpenSettings}>{t('common.settings')}</TextLink>
    </footer>
  );
}
