import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { Modal } from '@screens/kit/modal';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import type { Lateness } from './call-lateness';
import type { CallStatus } from './call-status';
import { CallerHero } from './caller-hero';
import { KnownCaller } from './known-caller';
import { UnknownCaller } from './unknown-caller';

// Another call, or another customer for the same one, starts afresh; newer facts of the same customer keep what staff typed.
export const callPopupKey = ({ id, customer }: IncomingCallPush) => `${id}:${customer?.id ?? 'unknown'}`;

type CallerPopupProps = Lateness & {
  call: IncomingCallPush;
  status: CallStatus;
  opensByItself: boolean;
  // Staff reacted: a press or a key, anywhere in the window.
  onEngage: () => void;
  onClose: () => void;
  onTakeOrder: (prefill: OrderPrefill) => void;
  // The other calls. They belong to the dialog, so that staff reach them without leaving it.
  children: ReactNode;
};

export function CallerPopup({
  call,
  status,
  urgency,
  waitSeconds,
  opensByItself,
  onEngage,
  onClose,
  onTakeOrder,
  children,
}: CallerPopupProps) {
  const { t } = useTranslation();
  const { customer } = call;
  const unfinished = useInvalidFields();
  useFirstReaction(onEngage);
  return (
    <Modal
      layered
      opensByItself={opensByItself}
      title={t('callPopup.title')}
      onClose={onClose}
      className={LOOK}
    >
      <CallerHero call={call} status={status} urgency={urgency} waitSeconds={waitSeconds} />
      <InvalidFieldsContext value={unfinished}>
        {customer ? (
          <KnownCaller call={call} customer={customer} onTakeOrder={onTakeOrder} />
        ) : (
          <UnknownCaller call={call} onTakeOrder={onTakeOrder} />
        )}
      </InvalidFieldsContext>
      {children}
    </Modal>
  );
}

// In a narrow window the other calls have the right side for themselves. A box that grows while it opens would take them along.
const LOOK = 'animate-none! max-xl:right-77';

function useFirstReaction(onReaction: () => void) {
  const react = useEffectEvent(onReaction);
  useEffect(() => {
    const listening = new AbortController();
    for (const event of ['pointerdown', 'keydown']) {
      window.addEventListener(event, () => react(), { capture: true, once: true, signal: listening.signal });
    }
    return () => listening.abort();
  }, []);
}
