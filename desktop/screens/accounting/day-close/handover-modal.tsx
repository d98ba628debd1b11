/*
 * Shows what one courier owes, has handed in and still holds, and lets staff take in cash or undo
 * a handover. The amounts come from the parent's day, so a booking shows up here through new
 * props. State covers just the amount in the field and the handover waiting for confirmation.
 * Without canWrite, the sums and the list remain, but the form and the undo buttons are gone.
 */
import { formatMoney, formatShortTime } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import { Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import type { CourierCashHandoverDto, DayCloseExpected } from '@shared/records/accounting/day-close';
import { Undo2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { leaveToButton } from './leave-to-button';

type HandoverModalProps = {
  courier: DayCloseExpected['couriers'][number];
  /**
   * May be negative when more came in than expected. With 10000 expected and -500 left, received
   * shows 10500 and remaining shows 0.
   */
  leftKurus: number;
  handovers: readonly CourierCashHandoverDto[];
  canWrite: boolean;
  isWriting: boolean;
  onClose: () => void;
  // Both answer whether it was done.
  onReceive: (amountKurus: number) => Promise<boolean>;
  onUndo: (handover: CourierCashHandoverDto) => Promise<boolean>;
};

export function HandoverModal({
  courier,
  leftKurus,
  handovers,
  canWrite,
  isWriting,
  ...on
}: HandoverModalProps) {
  const { t, i18n } = useTranslation();
  const { name, cashKurus } = courier;
  const remainingKurus = Math.max(0, leftKurus);
  // Until staff type, it is what is left: another till may have taken in cash that this one is just reading about.
  const [typedKurus, setTypedKurus] = useState<number | null>(null);
  // The last remainder put into the field. It is also the input's key, so a new offer mounts the
  // input afresh with the new value.
  const [offeredKurus, setOfferedKurus] = useState(remainingKurus);
  // Setting state while rendering makes React render again at once, and the values are then equal,
  // so it stops there. If 10000 was offered and another till takes in 4000, the field moves to
  // 6000. Once something is typed the offer stands still, so the input is not remounted under the
  // user's hands.
  if (typedKurus === null && offeredKurus !== remainingKurus) setOfferedKurus(remainingKurus);
  // A typed 0 counts as typed and does not fall back to the offer. Typing the offered amount
  // itself sets typedKurus back to null, and the field follows the remainder again.
  const amountKurus = typedKurus ?? offeredKurus;
  const [undoing, setUndoing] = useState<CourierCashHandoverDto | null>(null);

  // Closes only when the booking succeeded. Otherwise the dialog stays with the amount still in
  // it.
  async function receive() {
    if (amountKurus > 0 && (await on.onReceive(amountKurus))) on.onClose();
  }

  async function undo(handover: CourierCashHandoverDto) {
    // Pins the amount before the undo raises the remainder. With 6000 in the field, undoing a
    // handover of 4000 leaves 10000 to hand in, yet the field keeps 6000.
    setTypedKurus(amountKurus);
    if (await on.onUndo(handover)) setUndoing(null);
  }

  return (
    <Modal title={t('dayClose.handoverTitle', { name })} onClose={on.onClose}>
      <dl className="grid grid-cols-3 gap-3 text-sm">
        <Amount label={t('dayClose.handoverExpected')} kurus={cashKurus} />
        <Amount label={t('dayClose.handoverReceived')} kurus={cashKurus - leftKurus} />
        <Amount
          label={t('dayClose.handoverRemaining')}
          kurus={remainingKurus}
          className={remainingKurus > 0 ? 'text-warn' : 'text-ok'}
        />
      </dl>
      {canWrite && (
        <Form onSubmit={receive} onKeyDown={leaveToButton} className="grow-0 flex-row items-end gap-2">
          <Field label={t('dayClose.handoverAmountLabel')} className="flex-1">
            <MoneyInput
              key={offeredKurus}
              autoFocus
              valueKurus={amountKurus}
              onChangeKurus={(kurus) => setTypedKurus(kurus === offeredKurus ? null : kurus)}
            />
          </Field>
          <SubmitButton disabled={isWriting || amountKurus <= 0}>
            {t('dayClose.receiveAmount', { amount: formatMoney(amountKurus) })}
          </SubmitButton>
        </Form>
      )}
      <section>
        <h3 className="text-sm font-medium text-dim">{t('dayClose.handovers')}</h3>
        {handovers.length === 0 && <p className="py-3 text-sm text-dim">{t('dayClose.noHandovers')}</p>}
        <ul className="divide-y">
          {handovers.map((handover) => (
            <li key={handover.id} className="flex h-12 items-center gap-3">
              <span>{formatShortTime(handover.createdAt, i18n.language)}</span>
              <span className="mr-auto truncate text-sm text-dim">{handover.receivedByName ?? '—'}</span>
              <b className="font-semibold">{formatMoney(handover.amountKurus)}</b>
              {canWrite && (
                <IconButton
                  label={t('dayClose.removeHandover')}
                  disabled={isWriting}
                  onClick={() => setUndoing(handover)}
                >
                  <Undo2 />
                </IconButton>
              )}
            </li>
          ))}
        </ul>
      </section>
      {undoing && (
        <ConfirmModal
          layered
          danger
          title={t('dayClose.removeHandoverTitle')}
          message={t('dayClose.removeHandoverMessage', { amount: formatMoney(undoing.amountKurus), name })}
          confirmLabel={t('dayClose.removeHandover')}
          pending={isWriting}
          onClose={() => setUndoing(null)}
          onConfirm={() => undo(undoing)}
        />
      )}
    </Modal>
  );
}

const Amount = ({ label, kurus, className }: { label: string; kurus: number; className?: string }) => (
  <div>
    <dt className="text-dim">{label}</dt>
    <dd className={classes('text-lg font-semibold', className)}>{formatMoney(kurus)}</dd>
  </div>
);
