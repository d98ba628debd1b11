/*
 * Edits what can still be corrected on an order: payment, total, courier and note, or just the
 * courier when isCourierOnly is set. The form keeps no draft of its own: each field passes a whole
 * new LimitedEdit to onChange, and the parent hands it back as edit. Saving goes through the
 * parent's run; a saved order ends in onSaved, while a refusal is told in the form, or by a toast
 * if the form is gone by then.
 */
import { closedTotalParts } from '@core/orders/order-edits';
import { mealCardBrandOr, requiresMealCardBrand } from '@core/orders/payment-details';
import { mealCardBrandKey, paymentMethodKey } from '@core/orders/payment-labels';
import { rereadCloud } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { NamedOptions, Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { TextArea } from '@screens/kit/text-area';
import { useTellWherever } from '@screens/kit/window-toast';
import { BELOW_CREDIT_KEY, pricingPath } from '@screens/order-parts/use-order-pricing';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  choiceFromKey,
  choiceKey,
  enabledMealCardBrands,
  paymentChoices,
} from '@shared/domain/payments/payment-choices';
import { ALL_PAYMENT_METHODS } from '@shared/domain/payments/payment-methods';
import { MEAL_CARD_BRANDS } from '@shared/domain/vocabulary/enumerations';
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { changesCourier, type LimitedEdit, withPayment } from './limited-edit';
import { moneyPart, PartsLine } from './parts-line';
import { type SavedOrder, saveLimited } from './save-limited';

type FieldsProps = { order: OrderDto; edit: LimitedEdit; onChange: (edit: LimitedEdit) => void };
// What the customer paid from their wallet.
type WithCredit = { creditSpentKurus: number };

type LimitedEditFormProps = FieldsProps &
  WithCredit & {
    isCourierOnly: boolean;
    couriers: readonly CourierListRow[];
    /**
     * Not read by name in this form, but it reaches saveLimited with the rest of the props.
     */
    restaurantId?: string;
    /**
     * May resolve to null, which save treats like a refusal: onSaved isn't called.
     */
    run: (save: () => Promise<SavedOrder>) => Promise<SavedOrder | null>;
    onClose: () => void;
    onSaved: (order: OrderDto) => void;
  };

export function LimitedEditForm(props: LimitedEditFormProps) {
  const { order, edit, onChange, isCourierOnly, couriers, creditSpentKurus } = props;
  const { t } = useTranslation();
  // Holds the key and not the finished text, so the message follows a wallet amount that is read
  // again later. With 0 known at first and 5000 after the new read, it ends up naming ₺50,00.
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const errorText = useLimitedEditErrorText(creditSpentKurus);
  const tellWherever = useTellWherever();
  // Only the courier form blocks a save without changes, be it with the current courier or with
  // none picked. The wider form lets such a save run, which then closes the form as usual.
  const changesNothing = isCourierOnly && !changesCourier(order, edit);

  async function save() {
    if (changesNothing) return;
    setErrorKey(null);
    const answer = await props.run(async () => {
      // The new wallet read and the telling of the error belong to the same run as the save, so
      // the modal stays busy, and can't be closed by staff, until they are done.
      const sent = await saveLimited(props);
      if (sent.ok) return sent;
      // What was paid from the wallet may not have been known yet.
      if (sent.errorKey === BELOW_CREDIT_KEY) await rereadCloud(pricingPath(order));
      // A call may have closed the screen meanwhile.
      tellWherever(errorText(sent.errorKey), () => setErrorKey(sent.errorKey));
      return sent;
    });
    // The order comes from the answer and not from the draft, so what the parent gets is the order
    // as saved.
    if (answer?.ok) props.onSaved(answer.order);
  }

  return (
    <Form onSubmit={save} className="border-t pt-4">
      <h3 ref={goOnHere} tabIndex={-1} className="text-lg font-semibold outline-none">
        {t(isCourierOnly ? 'dayend.changeCourierAction' : 'home.detail.limitedTitle')}
      </h3>
      {!isCourierOnly && <Hint>{t('home.detail.limitedHintV4')}</Hint>}
      <div className="grid grid-cols-2 items-start gap-4">
        {!isCourierOnly && <PaymentFields order={order} edit={edit} onChange={onChange} />}
        {!isCourierOnly && (
          <TotalField order={order} edit={edit} onChange={onChange} creditSpentKurus={creditSpentKurus} />
        )}
        {order.fulfilmentType === 'DELIVERY' && couriers.length > 0 && (
          <CourierField couriers={couriers} edit={edit} onChange={onChange} />
        )}
      </div>
      {!isCourierOnly && (
        <Field label={t('home.detail.note')}>
          <TextArea rows={2} value={edit.note} onChange={(note) => onChange({ ...edit, note })} />
        </Field>
      )}
      <ErrorBox>{errorKey && errorText(errorKey)}</ErrorBox>
      <ActionRow>
        <CancelButton onClick={props.onClose} />
        <SubmitButton disabled={changesNothing}>{t('common.save')}</SubmitButton>
      </ActionRow>
    </Form>
  );
}

// Under a long list of products the form would open out of sight, and the button that opened it is gone.
function goOnHere(heading: HTMLElement | null) {
  // Runs as a ref callback: with the heading when the form mounts and with null when it goes,
  // hence the optional calls. It has to stay outside the component, because a function made anew
  // in each render would be called again after each keystroke and take the focus from the field.
  heading?.scrollIntoView({ block: 'start' });
  // Focusing would otherwise scroll once more and could undo the position set just before.
  heading?.focus({ preventScroll: true });
}

/**
 * One key needs the wallet amount filled into its text; other keys go through the shared lookup.
 */
function useLimitedEditErrorText(creditSpentKurus: number) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  return (errorKey: string) =>
    errorKey === BELOW_CREDIT_KEY
      ? t(errorKey, { amount: formatMoney(creditSpentKurus) })
      : errorText(errorKey);
}

function PaymentFields({ order, edit, onChange }: FieldsProps) {
  const { t } = useTranslation();
  const settings = useRestaurantSettings();
  const context = order.fulfilmentType === 'DINE_IN' ? 'table' : 'order';
  // Taken from order and not from edit, so the list of choices is built from the stored payment
  // whatever staff pick meanwhile.
  const stored = { method: order.paymentMethod, label: order.paymentLabel };
  const choices = paymentChoices(ALL_PAYMENT_METHODS, settings, context, stored);
  const brand = mealCardBrandOr(edit.mealCardBrand, settings);
  return (
    <>
      <Field label={t('home.detail.payment')}>
        <Select
          value={choiceKey(edit.paymentMethod, edit.paymentLabel)}
          onChange={(key) => onChange(withPayment(edit, choiceFromKey(key, choices), settings))}
        >
          {choices.map(({ key, method, label }) => (
            <option key={key} value={key}>
              {label ?? t(paymentMethodKey(method))}
            </option>
          ))}
        </Select>
      </Field>
      {requiresMealCardBrand(edit.paymentMethod) && (
        <Field label={t('order.settings.mealCardBrand')}>
          <Select value={brand} onChange={(mealCardBrand) => onChange({ ...edit, mealCardBrand })}>
            <Options
              values={enabledMealCardBrands(MEAL_CARD_BRANDS, settings, brand)}
              text={(one) => t(mealCardBrandKey(one))}
            />
          </Select>
        </Field>
      )}
    </>
  );
}

function TotalField({ order, edit, onChange, creditSpentKurus }: FieldsProps & WithCredit) {
  const { t } = useTranslation();
  // Splits the typed total into parts that add up to it. With products sold for 72000 and no
  // wallet, a total of 70500 gives a discount of 1500 and a fee of 0: 72000 − 1500 + 0 = 70500.
  // The wallet amount goes in because the discount must not fall below it.
  const { soldKurus, discountKurus, deliveryFeeKurus } = closedTotalParts(
    order,
    edit.grandTotalKurus,
    creditSpentKurus,
  );
  // Staff type only the total, and these parts are a hint below it. limitedEditBody splits with
  // the same function, so a change to the split shows both here and in the request.
  const parts = [
    t('home.detail.sold', { amount: formatMoney(soldKurus) }),
    moneyPart(t('home.detail.discount'), '−', discountKurus),
    moneyPart(t('home.detail.deliveryFee'), '+', deliveryFeeKurus),
  ];
  return (
    <Field label={t('home.detail.grandTotal')} hint={<PartsLine parts={parts} />}>
      <MoneyInput
        valueKurus={edit.grandTotalKurus}
        onChangeKurus={(grandTotalKurus) => onChange({ ...edit, grandTotalKurus })}
      />
    </Field>
  );
}

type CourierFieldProps = Omit<FieldsProps, 'order'> & { couriers: readonly CourierListRow[] };

/**
 * An option can't hold null, so a missing courier is shown as the empty value and turned back into
 * null when picked.
 */
function CourierField({ couriers, edit, onChange }: CourierFieldProps) {
  const { t } = useTranslation();
  return (
    <Field label={t('dayend.courier')}>
      <Select
        value={edit.courierId ?? ''}
        onChange={(courierId) => onChange({ ...edit, courierId: courierId || null })}
      >
        <option value="">{t('dayend.pickCourier')}</option>
        <NamedOptions rows={couriers} />
      </Select>
    </Field>
  );
}
