import { changedFields } from '@core/changed-fields';
import { isNameTaken, paymentLists, withValue } from '@core/settings/payment-lists';
import { Button } from '@screens/kit/button';
import { Card, CardAction, CardHeader, CardTitle } from '@screens/kit/card';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Hint } from '@screens/kit/hint';
import { IconButton } from '@screens/kit/icon-button';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { PaymentIcon } from '@screens/orders-board/detail/payment-icon';
import { newId } from '@shared/domain/ids/new-id';
import type { CustomPaymentMethod } from '@shared/domain/payments/payment-methods';
import type { MealCardBrand, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { Pencil, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CustomMethodDialog, type CustomMethodDraft } from './custom-method-dialog';
import { CUSTOM_PAYMENT_ICON_GLYPHS } from './custom-payment-icons';
import { PaymentRow, RemovedRows } from './payment-rows';

type Removal = { name: string } & (
  | { kind: 'method'; method: PaymentMethod }
  | { kind: 'brand'; brand: MealCardBrand }
  | { kind: 'custom'; id: string }
);

// How guests can pay. Each change is made in the newest lists, since another till may have changed them too.
export function PaymentMethodsPanel(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isKnown, isLocked, save } = useSettingsCard(inputs);
  const [edited, setEdited] = useState<{ id: string; method: CustomPaymentMethod | null } | null>(null);
  const [removal, setRemoval] = useState<Removal | null>(null);
  const { methods, removedMethods, brands, removedBrands, isLastMethod, isLastBrand } =
    paymentLists(settings);
  const isOwner = !inputs.ownerOnly;
  const { disabledPaymentMethods, disabledMealCardBrands, customPaymentMethods } = settings;

  const change = (next: Parameters<typeof save>[0]) => save(next, t('settings.payments.saveFailed'));

  const changeCustom = (next: (methods: CustomPaymentMethod[]) => CustomPaymentMethod[]) =>
    change((newest) => ({ customPaymentMethods: next(newest.customPaymentMethods) }));

  async function saveCustom(draft: CustomMethodDraft) {
    if (!edited) return;
    const { id, method } = edited;
    const changes = method ? changedFields<CustomMethodDraft>(method, draft) : draft;
    let isTaken = false;
    const isSaved = await change(({ customPaymentMethods: newest }) => {
      isTaken = isNameTaken(newest, draft.name, id);
      if (isTaken) return null;
      // A new one may be there already, when the answer of the press before was lost.
      const isThere = method !== null || newest.some((each) => each.id === id);
      return {
        customPaymentMethods: isThere
          ? newest.map((each) => (each.id === id ? { ...each, ...changes } : each))
          : [...newest, { id, active: true, ...draft }],
      };
    });
    if (isTaken) inputs.onError(t('settings.payments.customDuplicate'));
    else if (isSaved) setEdited(null);
  }

  async function remove(what: Removal) {
    await (what.kind === 'custom'
      ? changeCustom((newest) => newest.filter(({ id }) => id !== what.id))
      : change((newest) =>
          what.kind === 'method'
            ? { removedPaymentMethods: withValue(newest.removedPaymentMethods, what.method, true) }
            : { removedMealCardBrands: withValue(newest.removedMealCardBrands, what.brand, true) },
        ));
    setRemoval(null);
  }

  const rowTools = (name: string, isOn: boolean, isLast: boolean, lastHint: string, what: Removal) => ({
    name,
    isOn,
    isLocked,
    lockedHint: isOn && isLast ? lastHint : null,
    onRemove: isOwner ? () => setRemoval(what) : null,
  });

  return (
    <>
      <Card className="gap-0 px-4 py-2 xl:px-5">
        <CardHeader className="px-0 py-1.5">
          <CardTitle>{t('settings.payments.title')}</CardTitle>
          {!isOwner && <Hint className="col-start-1">{t('settings.payments.ownerOnly')}</Hint>}
        </CardHeader>
        {methods.map((method) => {
          const name = t(`paymentMethod.${method}`);
          const isOn = !disabledPaymentMethods.includes(method);
          return (
            <PaymentRow
              key={method}
              {...rowTools(name, isOn, isLastMethod, t('settings.payments.lastMethod'), {
                kind: 'method',
                method,
                name,
              })}
              icon={<PaymentIcon method={method} size={20} />}
              onTurn={(next) =>
                change((newest) => ({
                  disabledPaymentMethods: withValue(newest.disabledPaymentMethods, method, !next),
                }))
              }
            />
          );
        })}
        <RemovedRows
          title={t('settings.payments.removedMethods', { count: removedMethods.length })}
          rows={removedMethods.map((method) => ({
            key: method,
            name: t(`paymentMethod.${method}`),
            icon: <PaymentIcon method={method} size={20} />,
            onRestore: () =>
              change((newest) => ({
                removedPaymentMethods: withValue(newest.removedPaymentMethods, method, false),
              })),
          }))}
          isLocked={isLocked}
          isOwner={isOwner}
        />
      </Card>

      <Card className="gap-0 px-4 py-2 xl:px-5">
        <CardHeader className="px-0 py-1.5">
          <CardTitle className="row-span-2 self-center">{t('settings.payments.customTitle')}</CardTitle>
          {isOwner && (
            <CardAction>
              <Button
                variant="outline"
                size="sm"
                disabled={isLocked}
                onClick={() => setEdited({ id: newId(), method: null })}
              >
                <Plus />
                {t('settings.payments.addCustom')}
              </Button>
            </CardAction>
          )}
        </CardHeader>
        {isKnown && customPaymentMethods.length === 0 && (
          <p className="border-t py-3 text-dim">{t('settings.payments.customEmpty')}</p>
        )}
        {customPaymentMethods.map((method) => {
          const { id, name, active, scope } = method;
          const Icon = CUSTOM_PAYMENT_ICON_GLYPHS[method.icon];
          return (
            <PaymentRow
              key={id}
              {...rowTools(name, active, isLastMethod, t('settings.payments.lastMethod'), {
                kind: 'custom',
                id,
                name,
              })}
              icon={<Icon />}
              note={scope === 'BOTH' ? null : t(SCOPE_TEXT[scope])}
              onTurn={(next) =>
                changeCustom((newest) =>
                  newest.map((each) => (each.id === id ? { ...each, active: next } : each)),
                )
              }
            >
              {isOwner && (
                <IconButton
                  label={t('settings.payments.editCustom')}
                  aria-label={t('settings.payments.editCustomAria', { name })}
                  disabled={isLocked}
                  onClick={() => setEdited({ id, method })}
                >
                  <Pencil />
                </IconButton>
              )}
            </PaymentRow>
          );
        })}
      </Card>

      <Card className="gap-0 px-4 py-2 xl:px-5">
        <CardHeader className="px-0 py-1.5">
          <CardTitle>{t('settings.payments.brandsTitle')}</CardTitle>
        </CardHeader>
        {brands.map((brand) => {
          const name = t(`mealCardBrand.${brand}`);
          const isOn = !disabledMealCardBrands.includes(brand);
          return (
            <PaymentRow
              key={brand}
              {...rowTools(name, isOn, isLastBrand, t('settings.payments.lastBrand'), {
                kind: 'brand',
                brand,
                name,
              })}
              icon={<BrandMark name={name} />}
              onTurn={(next) =>
                change((newest) => ({
                  disabledMealCardBrands: withValue(newest.disabledMealCardBrands, brand, !next),
                }))
              }
            />
          );
        })}
        <RemovedRows
          title={t('settings.payments.removedBrands', { count: removedBrands.length })}
          rows={removedBrands.map((brand) => ({
            key: brand,
            name: t(`mealCardBrand.${brand}`),
            icon: <BrandMark name={t(`mealCardBrand.${brand}`)} />,
            onRestore: () =>
              change((newest) => ({
                removedMealCardBrands: withValue(newest.removedMealCardBrands, brand, false),
              })),
          }))}
          isLocked={isLocked}
          isOwner={isOwner}
        />
      </Card>

      {edited && (
        <CustomMethodDialog
          method={edited.method}
          isBusy={isLocked}
          onSave={saveCustom}
          onClose={() => setEdited(null)}
        />
      )}
      {removal && (
        <ConfirmModal
          title={t('settings.payments.removeCustomTitle')}
          message={
            removal.kind === 'custom'
              ? t('settings.payments.removeCustomMessage', { name: removal.name })
              : t('settings.payments.removeMethodMessage', { name: removal.name })
          }
          confirmLabel={t('settings.payments.removeCustomConfirm')}
          danger
          pending={isLocked}
          onClose={() => setRemoval(null)}
          onConfirm={() => remove(removal)}
        />
      )}
    </>
  );
}

const SCOPE_TEXT = {
  TABLE: 'settings.payments.scopeTable',
  DELIVERY: 'settings.payments.scopeDelivery',
} as const;

const BrandMark = ({ name }: { name: string }) => (
  <span aria-hidden className="text-xs font-semibold">
    {[...name].slice(0, 2).join('').toLocaleUpperCase('tr')}
  </span>
);
