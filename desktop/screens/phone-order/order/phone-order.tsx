/*
 * Holds one order pad for as long as the screen is mounted and ties it to what staff do: confirm,
 * leave, or go on to the next order. The pad's store is the shared state; the component itself
 * subscribes to three values derived from it and hands the pad to the readings, the sheet and
 * `sendOrder`. Confirming sends first, and a sent order then leads to the toasts, the reset of the
 * dirty mark and the way out, in that order. A refusal keeps the order on the pad. The answer may
 * come after the screen has gone, which is why outcomes are also told by toast.
 */
import { useErrorText } from '@screens/base/error-text';
import { isPaperOut } from '@screens/base/paper-out';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { useCtrlEnter } from '@screens/kit/ctrl-enter';
import { focusPlace, takeFocusBack } from '@screens/kit/focus';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { isDialogOpen } from '@screens/kit/open-dialogs';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { OrderBar } from './order-bar';
import { customerLabel, isOrderBegun } from './order-draft';
import { createOrderPad } from './order-pad';
import { OrderSheet } from './order-sheet';
import { type SentOrder, sendOrder } from './send-order';
import { useOrderReadings } from './use-order-readings';

export default function PhoneOrder({
  prefill,
  editOrder,
  active,
  parkedCount,
  onOpenParked,
  onDirtyChange,
  onBack,
  onCreated,
  showToast,
}: ScreenProps['order']) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Null while another order is on screen.
  const screen = useRef<HTMLElement>(null);
  // The initializer runs on mount, so a later change of `prefill` or `editOrder` doesn't reach
  // this pad.
  const [pad] = useState(() => createOrderPad(prefill, editOrder));
  const isBegun = useStore(pad.store, isOrderBegun);
  const customer = useStore(pad.store, customerLabel);
  // Used as the key of the sheet: when the count changes, React mounts a new sheet and its local
  // state is dropped, while the pad stays.
  const takenCount = useStore(pad.store, (state) => state.takenCount);
  const settings = useRestaurantSettings();
  const invalidFields = useInvalidFields();

  useOrderReadings(pad, showToast);
  useEffect(() => {
    if (settings) pad.readSettings(settings);
  }, [pad, settings]);
  useEffect(() => {
    onDirtyChange(isBegun, customer);
  }, [isBegun, customer]);

  // By the window, since this screen closes.
  async function tell({ kind, order: { id, dailyNumber: number } }: SentOrder) {
    const text = t(`order.${kind}`, { number });
    // A plain 'created' waits for the paper check below, so staff get one message: the success or
    // the reprint warning.
    if (kind !== 'created') showToast(text, kind === 'createdOffline' ? 'warn' : 'ok');
    if (kind === 'edited') return;
    const isPrinted = await isPaperOut(({ orderId }) => orderId === id);
    if (!isPrinted) {
      showToast(`${t('home.orders.number', { number })} · ${t('home.orders.reprintQueued')}`, 'warn');
    } else if (kind === 'created') {
      showToast(text);
    }
  }

  // Whoever has taken the next call meanwhile doesn't see it on the order itself.
  function tellRefusal() {
    const { refusal } = pad.store.getState();
    if (!refusal) return;
    const name = customer ?? t('order.parked.anonymous');
    showToast(`${name} · ${t('order.error.title')} ${errorText(refusal.errorKey)}`, 'err');
  }

  async function confirm() {
    const leftAt = document.activeElement;
    // A list that is open above the order closes: whatever staff chose there now would be lost.
    if (!screen.current?.contains(leftAt)) focusPlace(screen.current);
    const sent = await sendOrder(pad);
    // The ref is empty once the screen has unmounted, and there is no focus to give back then.
    if (!sent) return screen.current ? takeFocusBack(leftAt) : tellRefusal();
    // Not awaited: the screen moves on while the paper check is still running.
    tell(sent);
    onDirtyChange(false, null);
    if (sent.kind === 'edited') onBack();
    else if (onCreated) onCreated();
    else pad.startNextOrder();
  }
  useCtrlEnter(confirm, () => !active || isDialogOpen() || invalidFields.count > 0);

  // Staff must see it when an order that is on its way is refused.
  const leave = () => pad.store.getState().isSending || onBack();

  return (
    <main ref={screen} className="flex min-h-0 flex-1 flex-col">
      <OrderBar edited={editOrder} parkedCount={parkedCount} onOpenParked={onOpenParked} onBack={leave} />
      <InvalidFieldsContext value={invalidFields}>
        <OrderSheet key={takenCount} pad={pad} showToast={showToast} onConfirm={confirm} />
      </InvalidFieldsContext>
    </main>
  );
}
