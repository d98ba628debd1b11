/*
 * Lists the calls it is given, each as one wide button, and hands the chosen call back to the
 * parent. What a line says depends on how much is known of the caller: name, number or neither.
 */
import { callerPhoneText, formatClock } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { ListStates } from '@screens/kit/list-states';
import { BottomSheet } from '@screens/kit/sheet';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { useTranslation } from 'react-i18next';

type CallsSheetProps = {
  calls: readonly IncomingCallPush[];
  onOpenCall: (call: IncomingCallPush) => void;
  onClose: () => void;
};

// Who has called lately; choosing a call brings it back.
export function CallsSheet({ calls, onOpenCall, onClose }: CallsSheetProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet title={t('home.calls.title')} onClose={onClose}>
      <ListStates list={calls} empty={t('home.calls.empty')}>
        {(list) => (
          <ul className="-mx-2 divide-y">
            {list.map((call) => (
              <li key={call.id}>
                <CallLine
                  call={call}
                  onChoose={() => {
                    // The sheet closes before the call is opened; the test beside it expects this
                    // order.
                    onClose();
                    onOpenCall(call);
                  }}
                />
              </li>
            ))}
          </ul>
        )}
      </ListStates>
    </BottomSheet>
  );
}

function CallLine({ call, onChoose }: { call: IncomingCallPush; onChoose: () => void }) {
  const { t, i18n } = useTranslation();
  const { phone, calledAt, customer } = call;
  // A phone without a text to show gets the label for masked numbers, so the heading is never
  // blank.
  const number = callerPhoneText(phone) ?? t('home.calls.maskedNumber');
  const count = customer?.recentOrders.length ?? 0;
  // The number is listed here only when the name has taken the heading, so it never shows twice. A
  // known caller with 2 orders gives time, number and order count; an unknown one gives the time
  // and the note that there is no customer, as the number is already above.
  const details = [
    formatClock(calledAt, i18n.language),
    customer?.name && number,
    !customer && t('home.calls.noCustomer'),
    count > 0 && t('home.calls.orderCount', { count }),
  ];
  return (
    <Button
      variant="ghost"
      className="h-auto w-full flex-col items-start gap-0 px-2 py-2.5"
      onClick={onChoose}
    >
      <span className="text-lg font-semibold text-ink">{customer?.name || number}</span>
      <span className="text-sm font-normal">{details.filter(Boolean).join(' · ')}</span>
    </Button>
  );
}
