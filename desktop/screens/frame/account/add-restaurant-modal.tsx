/*
 * Asks for a name, a phone and an address, and opens a restaurant with them. `create` cleans the
 * input and sends it through `useFormPress`, whose error is shown above the buttons;
 * `openRestaurant` describes to `createsOneRow` how to make the row and how to find one that
 * already exists. On success the restaurant goes to `onCreated`, and closing the dialog is left to
 * the parent.
 */
import { accountRestaurants } from '@screens/base/account-restaurants';
import { sendCloud } from '@screens/base/cloud-send';
import { createsOneRow } from '@screens/base/creates-one-row';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextInput } from '@screens/kit/text-input';
import { useFormPress } from '@screens/kit/use-press';
import {
  type AccountRestaurantDto,
  accountRestaurantDtoSchema,
  type RestaurantCreateInput,
} from '@shared/records/accounts/account-restaurants';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Counted after trimming, so a single letter between spaces isn't enough to submit.
 */
const NAME_MIN = 2;

type AddRestaurantModalProps = {
  /**
   * The account's restaurants as the parent knows them. They tell a newly opened one from an older
   * one of the same name.
   */
  known: readonly AccountRestaurantDto[];
  onClose: () => void;
  onCreated: (restaurant: AccountRestaurantDto) => void;
};

export function AddRestaurantModal({ known, onClose, onCreated }: AddRestaurantModalProps) {
  const { t } = useTranslation();
  const { error, send } = useFormPress();
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('');
  const [address, setAddress] = useState('');
  // Handed over as an initializer, so React calls it for the first render only. The same `openOne`
  // then serves every attempt made while the dialog is open, which a new one on each render could
  // not.
  const [openOne] = useState(createsOneRow<AccountRestaurantDto>);

  function openRestaurant(input: RestaurantCreateInput) {
    // New means that its id isn't among the known ones. A name alone wouldn't do: if A is known as
    // "Merkez" and the answer holds A and B, both of that name, B is the one.
    const isNew = ({ id }: AccountRestaurantDto) => known.every((restaurant) => restaurant.id !== id);
    return openOne({
      make: () => sendCloud('POST', '/auth/restaurants', input, accountRestaurantDtoSchema),
      async find() {
        const answer = await sendCloud('GET', '/auth/restaurants', undefined, accountRestaurants);
        // A failed reading is passed on as it is, so that it isn't mistaken for "not found", which
        // is a success with undefined data.
        if (!answer.ok) return answer;
        return { ok: true, data: answer.data.find((each) => each.name === input.name && isNew(each)) };
      },
      // It keeps the name that was sent first; its own settings change that.
      change: async (data) => ({ ok: true, data }),
    });
  }

  async function create() {
    // Optional fields left blank, or holding only spaces, become undefined and not empty text. The
    // name is trimmed here as well, and `find` compares with this trimmed form.
    const input: RestaurantCreateInput = {
      name: name.trim(),
      phone: phone.trim() || undefined,
      address: address.trim() || undefined,
    };
    // Without a result `onCreated` isn't called, and the fields keep what was typed for another
    // attempt.
    const created = await send('create', () => openRestaurant(input));
    if (created) onCreated(created.data);
  }

  return (
    <Modal title={t('switcher.addTitle')} onClose={onClose}>
      <Form onSubmit={create}>
        <Field label={t('switcher.name')}>
          <TextInput autoFocus maxLength={80} value={name} onChange={setName} />
        </Field>
        <Field label={t('switcher.phone')}>
          <TextInput
            type="tel"
            maxLength={32}
            placeholder={t('switcher.optional')}
            value={phone}
            onChange={setPhone}
          />
        </Field>
        <Field label={t('switcher.address')}>
          <TextInput
            maxLength={200}
            placeholder={t('switcher.optional')}
            value={address}
            onChange={setAddress}
          />
        </Field>
        <ErrorBox>{error}</ErrorBox>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={name.trim().length < NAME_MIN}>{t('switcher.create')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
