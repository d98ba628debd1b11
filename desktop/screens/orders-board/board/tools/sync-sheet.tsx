/*
 * Shows the failed orders from the sync status in a bottom sheet, with one retry button below the
 * list and a discard button in each row. Both actions go through the bridge inside press, and a
 * toast follows once the call has resolved. Discarding takes two steps: the row's button stores
 * its failure in leaving, which mounts the confirm modal, and confirming there runs discard.
 */
import { bridge } from '@screens/base/bridge';
import { useErrorText } from '@screens/base/error-text';
import { Button } from '@screens/kit/button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ListStates } from '@screens/kit/list-states';
import { ActionRow } from '@screens/kit/modal';
import { BottomSheet } from '@screens/kit/sheet';
import type { Press } from '@screens/kit/use-press';
import type { SyncFailure, SyncStatus } from '@shared/device/sync-status';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { refreshOrders } from '../orders/order-requests';
import { SheetLine } from './sheet-line';

type SyncSheetProps = Press & { sync: SyncStatus | null; onClose: () => void };

// Orders that the cloud refused: staff send them again or give them up.
export function SyncSheet({ sync, showToast, press, onClose }: SyncSheetProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // The failure whose discard awaits a confirmation; null keeps the modal unmounted. It holds the
  // failure itself and not just the outboxId, because the modal's message also needs
  // provisionalNumber.
  const [leaving, setLeaving] = useState<SyncFailure | null>(null);

  const retry = () =>
    press('retry sync', async () => {
      // Takes no outboxId, unlike discard, so a single row can't be retried from here.
      await bridge.sync.retry();
      showToast(t('sync.retryKicked'));
    });

  const discard = ({ outboxId }: SyncFailure) =>
    press('discard', async () => {
      // Has to come first: if this call rejects, the steps after it don't run, so the modal stays
      // open and no toast says that the order is gone.
      await bridge.sync.discard(outboxId);
      setLeaving(null);
      showToast(t('sync.discarded'), 'warn');
      refreshOrders();
    });

  return (
    <>
      <BottomSheet title={t('home.sync.title')} onClose={onClose}>
        <ListStates list={sync?.failed ?? null} empty={t('home.sync.clear')}>
          {(failed) => (
            <>
              <ul>
                {failed.map((failure) => (
                  <SheetLine
                    key={failure.outboxId}
                    title={
                      failure.provisionalNumber === null
                        ? t('sync.noNumber')
                        : t('home.orders.provisional', { number: failure.provisionalNumber })
                    }
                    details={[errorText(failure.errorKey)]}
                  >
                    <Button variant="destructive" size="xs" onClick={() => setLeaving(failure)}>
                      {t('sync.discard')}
                    </Button>
                  </SheetLine>
                ))}
              </ul>
              <ActionRow>
                <Button onClick={retry}>{t('sync.retryAll')}</Button>
              </ActionRow>
            </>
          )}
        </ListStates>
      </BottomSheet>
      {leaving && (
        <ConfirmModal
          title={t('sync.discardTitle')}
          message={t('sync.discardConfirmText', { number: leaving.provisionalNumber ?? t('sync.noNumber') })}
          confirmLabel={t('sync.discard')}
          danger
          layered
          onClose={() => setLeaving(null)}
          onConfirm={() => discard(leaving)}
        />
      )}
    </>
  );
}
