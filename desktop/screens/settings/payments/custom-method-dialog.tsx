/*
 * Asks for the name, icon and scope of a payment method, for a new one as well as for one being
 * edited. The fields live in local state and leave only through onSave, as one draft with a
 * trimmed name. The dialog does not close itself after saving: the parent does that once the
 * change is stored, so that a refused draft stays on the screen.
 */
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { TextInput } from '@screens/kit/text-input';
import { CUSTOM_PAYMENT_ICONS, type CustomPaymentMethod } from '@shared/domain/payments/payment-methods';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CUSTOM_PAYMENT_ICON_GLYPHS } from './custom-payment-icons';

/**
 * Counted while typing, so before the spaces at both ends are cut off.
 */
const NAME_MAX = 40;
/**
 * The texts are keys and not words, since they can be translated only inside the component, where
 * t is known.
 */
const SCOPES = [
  { value: 'BOTH', text: 'settings.payments.scopeBoth' },
  { value: 'TABLE', text: 'settings.payments.scopeTable' },
  { value: 'DELIVERY', text: 'settings.payments.scopeDelivery' },
] as const;

/**
 * What the user decides here. The id and whether the method is active stay with the caller.
 */
export type CustomMethodDraft = Pick<CustomPaymentMethod, 'name' | 'scope' | 'icon'>;

type CustomMethodDialogProps = {
  // Null: a new one.
  method: CustomPaymentMethod | null;
  /**
   * Blocks only the save button; cancelling stays possible while a save is under way.
   */
  isBusy: boolean;
  /**
   * The promise is not looked at here, so the caller has to tell about a failure itself.
   */
  onSave: (draft: CustomMethodDraft) => Promise<unknown>;
  onClose: () => void;
};

export function CustomMethodDialog({ method, isBusy, onSave, onClose }: CustomMethodDialogProps) {
  const { t } = useTranslation();
  // The method is read only at the first render, here and in the two states below. To show another
  // one, the dialog has to be mounted anew, as the card does by drawing it only while something is
  // edited.
  const [name, setName] = useState(method?.name ?? '');
  const [scope, setScope] = useState(method?.scope ?? 'BOTH');
  const [icon, setIcon] = useState(method?.icon ?? 'wallet');
  return (
    <Modal
      title={t(method ? 'settings.payments.editCustomTitle' : 'settings.payments.addCustom')}
      onClose={onClose}
    >
      <Form onSubmit={() => name.trim() && onSave({ name: name.trim(), scope, icon })}>
        <Field label={t('settings.payments.customName')}>
          <TextInput
            autoFocus
            maxLength={NAME_MAX}
            placeholder={t('settings.payments.customNamePlaceholder')}
            value={name}
            onChange={setName}
          />
        </Field>
        <Field label={t('settings.payments.customIcon')}>
          <div className="grid grid-cols-6 gap-2">
            {CUSTOM_PAYMENT_ICONS.map((key) => {
              // The capital letter is needed: JSX takes a name in lower case for an HTML tag.
              const Icon = CUSTOM_PAYMENT_ICON_GLYPHS[key];
              return (
                <button
                  key={key}
                  type="button"
                  aria-label={t('settings.payments.iconAria', { name: key })}
                  aria-pressed={key === icon}
                  onClick={() => setIcon(key)}
                  className="grid h-11 place-items-center rounded-control border transition hover:bg-wash aria-pressed:border-accent aria-pressed:bg-accent-wash"
                >
                  <Icon />
                </button>
              );
            })}
          </div>
        </Field>
        <Field label={t('settings.payments.customScope')}>
          <Segmented
            options={SCOPES.map(({ value, text }) => ({ value, label: t(text) }))}
            value={scope}
            onChange={setScope}
          />
        </Field>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isBusy || !name.trim()}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
