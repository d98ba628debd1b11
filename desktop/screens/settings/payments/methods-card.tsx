/*
 * Shows the built-in payment methods with their switches, and the removed ones in a fold below.
 * What is drawn comes from the settings as last known, but each press sends a function that works
 * on the newest lists. Turning a method and removing it touch different lists. Whoever is not the
 * owner sees a hint about that and gets no buttons to remove or restore.
 */
import { paymentLists, withValue } from '@core/settings/payment-lists';
import { Card, CardHeader, CardTitle } from '@screens/kit/card';
import { Hint } from '@screens/kit/hint';
import { PaymentIcon } from '@screens/order-parts/payment-icon';
import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { useTranslation } from 'react-i18next';
import { type PaymentCardProps, type PaymentChange, PaymentRow, RemovedRows } from './payment-rows';

/**
 * Only the one field is in the patch, so a method that was turned off before its removal is not
 * turned on by this change when it is restored.
 */
const markRemoved =
  (method: PaymentMethod, isRemoved: boolean): PaymentChange =>
  ({ removedPaymentMethods: newest }) => ({
    removedPaymentMethods: withValue(newest, method, isRemoved),
  });

// The ways to pay that every restaurant knows.
export function MethodsCard({ settings, isLocked, isOwner, change, onRemove }: PaymentCardProps) {
  const { t } = useTranslation();
  // The flag for the last method is the same for every row here; the row itself applies it only
  // where the switch is on.
  const { methods, removedMethods, isLastMethod } = paymentLists(settings);
  // The method's value is part of the text key, so a new value in the enumeration needs a text
  // under paymentMethod.
  const nameOf = (method: PaymentMethod) => t(`paymentMethod.${method}`);
  return (
    <Card className="gap-0 px-4 py-2 xl:px-5">
      <CardHeader className="px-0 py-1.5">
        <CardTitle>{t('settings.payments.title')}</CardTitle>
        {!isOwner && <Hint className="col-start-1">{t('settings.payments.ownerOnly')}</Hint>}
      </CardHeader>
      {methods.map((method) => (
        <PaymentRow
          key={method}
          name={nameOf(method)}
          icon={<PaymentIcon method={method} size={20} />}
          isOn={!settings.disabledPaymentMethods.includes(method)}
          isLocked={isLocked}
          isOwner={isOwner}
          lastHint={isLastMethod ? t('settings.payments.lastMethod') : null}
          onTurn={(isOn) =>
            change(({ disabledPaymentMethods: newest }) => ({
              disabledPaymentMethods: withValue(newest, method, !isOn),
            }))
          }
          onRemove={() =>
            onRemove({
              message: t('settings.payments.removeMethodMessage', { name: nameOf(method) }),
              change: markRemoved(method, true),
            })
          }
        />
      ))}
      <RemovedRows
        title={t('settings.payments.removedMethods', { count: removedMethods.length })}
        rows={removedMethods.map((method) => ({
          key: method,
          name: nameOf(method),
          icon: <PaymentIcon method={method} size={20} />,
          // The row gets a ready function and need not know which list it changes.
          onRestore: () => change(markRemoved(method, false)),
        }))}
        isLocked={isLocked}
        isOwner={isOwner}
      />
    </Card>
  );
}
