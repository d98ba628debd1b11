/*
 * Shows whether the store is open, with a chip for each entry that storeOpenChips gives, and sends
 * the orders to open or close it. Opening goes out at once, while closing first asks in
 * PauseDialog, for a duration too where the platform can time it. Both go through the store's send
 * with a check for a lost answer, and then noteOpen brings the shown state into line.
 */
import { isStoreAll, storeInfoFacts, storeIsOpen, storeOpenChips } from '@core/platforms/store-panel';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type Duration, PauseDialog } from './pause-dialog';
import type { StoreProps } from './use-store';

// Whether the store takes orders. While that isn't known for sure, it can be opened and closed.
export function StoreOpening({ store, label, can, isLocked }: StoreProps) {
  const { t } = useTranslation();
  const [isClosing, setIsClosing] = useState(false);
  const { info, send, checkInfo, noteOpen } = store;
  // Compared with true and false below, never by truthiness: any other value means unknown and
  // leaves both buttons in place.
  const isOpen = storeIsOpen(info);
  const facts = info ? storeInfoFacts(info, t) : [];

  // Unlike close, the check looks only at how things stand now: an open store is what was wanted,
  // whoever opened it.
  async function open() {
    const opened = await send({
      path: '/open',
      done: t('integrations.store.opened'),
      check: checkInfo((now) => isStoreAll(now, true)),
    });
    // A refusal gives null and must leave the shown state as it is.
    if (opened) noteOpen(true);
  }

  // With 30 the body is { minutes: 30 } and the message names the time; without minutes the body
  // is empty and the message is the one for closing with no set time.
  async function close(minutes: Duration) {
    const closed = await send({
      path: '/close',
      body: minutes ? { minutes } : {},
      done: minutes ? t('integrations.store.closedFor', { minutes }) : t('integrations.store.closedUntil'),
      // One that was closed before may have been so for another time.
      check: checkInfo((now, before) => isStoreAll(before, true) && isStoreAll(now, false)),
    });
    // After a failure the dialog stays open, so the same choice can be sent again.
    if (!closed) return;
    noteOpen(false);
    setIsClosing(false);
  }

  return (
    <header className="flex items-center gap-2">
      <div className="min-w-0 flex-1">
        <h4 className="flex flex-wrap items-center gap-2 text-lg font-semibold">
          {t('integrations.store.title')}
          {storeOpenChips(info).map(({ channel, open }) => (
            <Chip key={channel} tone={open ? 'ok' : 'neutral'}>
              {channel
                ? t(`integrations.store.${open ? 'channelOpen' : 'channelClosed'}`, {
                    channel: t(`integrations.store.channel.${channel}`),
                  })
                : t(`integrations.store.${open ? 'stateOpen' : 'stateClosed'}`)}
            </Chip>
          ))}
        </h4>
        {facts.length > 0 && <p className="text-sm text-dim">{facts.join(' · ')}</p>}
      </div>
      {isOpen !== true && (
        <Button variant="outline" size="sm" disabled={isLocked} onClick={open}>
          {t('integrations.store.open')}
        </Button>
      )}
      {isOpen !== false && (
        <Button variant="outline" size="sm" disabled={isLocked} onClick={() => setIsClosing(true)}>
          {t('integrations.store.close')}
        </Button>
      )}
      <PauseDialog
        open={isClosing}
        title={t('integrations.store.closeTitle', { name: label })}
        message={t(`integrations.store.${can.timedClose ? 'closeBody' : 'closeBodyUntil'}`)}
        confirmLabel={t('integrations.store.close')}
        isTimed={can.timedClose}
        isLocked={isLocked}
        onConfirm={close}
        onClose={() => setIsClosing(false)}
      />
    </header>
  );
}
