/*
 * Draws the two ways out in the hub's bar. Signing out goes straight to the callback it is given;
 * quitting is offered only outside the web platform and passes through a question first. That
 * question is put after the bridge has told how much is still unsent, and the count decides its
 * words and its colour.
 */
import { bridge } from '@screens/base/bridge';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import type { SyncStatus } from '@shared/device/sync-status';
import { LogOut, Power } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Pending and failed entries both count as unsent: 3 pending and 2 failed give 5. An unknown
 * status counts as 0, which leads to the plain question.
 */
const quitUnsentCount = (status: SyncStatus | null) =>
  status ? status.pendingCount + status.failedCount : 0;

// The ways out: for whoever is signed in, and for the program.
export function SiteNavExit({ onLogout }: { onLogout: () => void }) {
  const { t } = useTranslation();
  return (
    <>
      {bridge.platform !== 'web' && <QuitButton />}
      <IconButton label={t('common.logout')} withWord onClick={onLogout}>
        <LogOut />
      </IconButton>
    </>
  );
}

function QuitButton() {
  const { t } = useTranslation();
  // Null while nobody is asked.
  const [unsentCount, setUnsentCount] = useState<number | null>(null);

  // A status call that fails becomes null and so 0: the question still opens, and the program can
  // be quit even then.
  async function ask() {
    setUnsentCount(quitUnsentCount(await bridge.sync.status().catch(() => null)));
  }

  return (
    <>
      <IconButton label={t('common.quitApp')} onClick={ask}>
        <Power />
      </IconButton>
      {unsentCount !== null && (
        <ConfirmModal
          title={t('common.quitApp')}
          message={unsentCount > 0 ? t('common.quitUnsent', { count: unsentCount }) : t('common.quitConfirm')}
          confirmLabel={t('common.quitApp')}
          danger={unsentCount > 0}
          onClose={() => setUnsentCount(null)}
          onConfirm={() => bridge.app.quit()}
        />
      )}
    </>
  );
}
