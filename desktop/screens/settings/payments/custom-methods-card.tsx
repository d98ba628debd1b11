/*
 * Lists the restaurant's own payment methods and lets them be added, edited, turned on or off and
 * removed. Adding and editing share one dialog, whose draft is merged into the newest list at the
 * moment of saving, not into the list on the screen. Turning goes the same way without a dialog,
 * while a removal is handed to the parent, which asks first.
 */
import { changedFields } from '@core/changed-fields';
import { isNameTaken, paymentLists } from '@core/settings/payment-lists';
import { Button } from '@screens/kit/button';
import { Card, CardAction, CardHeader, CardTitle } from '@screens/kit/card';
import { IconButton } from '@screens/kit/icon-button';
import { newId } from '@shared/domain/ids/new-id';
import type { CustomPaymentMethod } from '@shared/domain/payments/payment-methods';
import { Pencil, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CustomMethodDialog, type CustomMethodDraft } from './custom-method-dialog';
import { CUSTOM_PAYMENT_ICON_GLYPHS } from './custom-payment-icons';
import { type PaymentCardProps, PaymentRow } from './payment-rows';

/**
 * BOTH has no entry: such a row carries no note, and the check for it before the lookup is what
 * makes the lookup valid for the types.
 */
const SCOPE_TEXT = {
  TABLE: 'settings.payments.scopeTable',
  DELIVERY: 'settings.payments.scopeDelivery',
} as const;

// Null: a new one.
type Edited = { id: string; method: CustomPaymentMethod | null };

/**
 * Gives the whole new list for one save. An edited method contributes only what changedFields
 * finds between it and the draft, so that a field which another till has changed meanwhile is not
 * overwritten with the old value seen here.
 */
function withDraft(newest: CustomPaymentMethod[], { id, method }: Edited, draft: CustomMethodDraft) {
  const changes = method ? changedFields<CustomMethodDraft>(method, draft) : draft;
  // A new one may be there already, when the answer of the press before was lost.
  const isThere = method !== null || newest.some((each) => each.id === id);
  // An edited method that has vanished from the newest list is not brought back: no id matches,
  // and the list stays as it is. A new one is appended as active, unless its id is there already;
  // then the draft is laid over that entry instead of making a second one.
  return isThere
    ? newest.map((each) => (each.id === id ? { ...each, ...changes } : each))
    : [...newest, { id, active: true, ...draft }];
}

/**
 * This card also needs to know whether the settings have arrived, and how to tell of a name that
 * is taken.
 */
type CustomMethodsCardProps = PaymentCardProps & { isKnown: boolean; onError: (message: string) => void };

// The ways to pay that this restaurant has made itself.
export function CustomMethodsCard(props: CustomMethodsCardProps) {
  const { settings, isKnown, isLocked, isOwner, change, onRemove, onError } = props;
  const { t } = useTranslation();
  // The id of a new method is made when the dialog opens and not at each save. A second press
  // after a lost answer therefore meets the same id in the newest list.
  const [edited, setEdited] = useState<Edited | null>(null);
  const { customPaymentMethods: methods } = settings;
  // Worked out from the whole settings, just as in the card of the built-in methods, so both cards
  // go by the same flag.
  const { isLastMethod } = paymentLists(settings);

  // The dialog closes only after a stored change. With a taken name or a failed save it stays open
  // and keeps what was typed.
  async function save(draft: CustomMethodDraft) {
    if (!edited) return;
    // Set from inside the change below, so it may be read only after the await.
    let isTaken = false;
    // The name is checked against the newest list, since another till may have used it after this
    // screen was drawn. Null then stands for no change at all.
    const isSaved = await change(({ customPaymentMethods: newest }) => {
      isTaken = isNameTaken(newest, draft.name, edited.id);
      return isTaken ? null : { customPaymentMethods: withDraft(newest, edited, draft) };
    });
    if (isTaken) onError(t('settings.payments.customDuplicate'));
    else if (isSaved) setEdited(null);
  }

  return (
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
      {isKnown && methods.length === 0 && (
        <p className="border-t py-3 text-dim">{t('settings.payments.customEmpty')}</p>
      )}
      {methods.map((method) => {
        // The handlers below keep the id and look the entry up again in the newest list; they do
        // not write back the method drawn here.
        const { id, name, active, scope } = method;
        const Icon = CUSTOM_PAYMENT_ICON_GLYPHS[method.icon];
        return (
          <PaymentRow
            key={id}
            name={name}
            note={scope === 'BOTH' ? null : t(SCOPE_TEXT[scope])}
            icon={<Icon />}
            isOn={active}
            isLocked={isLocked}
            isOwner={isOwner}
            lastHint={isLastMethod ? t('settings.payments.lastMethod') : null}
            onTurn={(isOn) =>
              change(({ customPaymentMethods: newest }) => ({
                customPaymentMethods: newest.map((each) =>
                  each.id === id ? { ...each, active: isOn } : each,
                ),
              }))
            }
            onRemove={() =>
              onRemove({
                message: t('settings.payments.removeCustomMessage', { name }),
                // Removing by id leaves all other entries alone, and if the method is already gone
                // the list simply stays the same.
                change: ({ customPaymentMethods: newest }) => ({
                  customPaymentMethods: newest.filter((each) => each.id !== id),
                }),
              })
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
      {edited && (
        <CustomMethodDialog
          method={edited.method}
          isBusy={isLocked}
          onSave={save}
          onClose={() => setEdited(null)}
        />
      )}
    </Card>
  );
}
