import { accountRestaurants } from '@screens/base/account-restaurants';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { Button } from '@screens/kit/button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextInput } from '@screens/kit/text-input';
import {
  type AccountRestaurantDto,
  accountRestaurantDtoSchema,
  type RestaurantCreateInput,
} from '@shared/records/accounts/account-restaurants';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

const NAME_MIN = 2;

type AddRestaurantModalProps = {
  known: readonly AccountRestaurantDto[];
  onClose: () => void;
  onCreated: (restaurant: AccountRestaurantDto) => void;
};

export function AddRestaurantModal({ known, onClose, onCreated }: AddRestaurantModalProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('');
  const [address, setAddress] = useState('');
  const [errorKey, setErrorKey] = useState<string | null>(null);
  // Of a restaurant that may have been opened although the answer was lost.
  const unansweredName = useRef<string | null>(null);

  async function findUnanswered(): Promise<CloudAnswer<AccountRestaurantDto | undefined>> {
    const answer = await sendCloud('GET', '/auth/restaurants', undefined, accountRestaurants);
    if (!answer.ok) return answer;
    const isNew = ({ id }: AccountRestaurantDto) => known.every((restaurant) => restaurant.id !== id);
    return {
      ok: true,
      data: answer.data.find((each) => each.name === unansweredName.current && isNew(each)),
    };
  }

  async function send(input: RestaurantCreateInput): Promise<CloudAnswer<AccountRestaurantDto>> {
    if (unansweredName.current !== null) {
      const found = await findUnanswered();
      if (!found.ok) return found;
      if (found.data) return { ok: true, data: found.data };
    }
    const answer = await sendCloud('POST', '/auth/restaurants', input, accountRestaurantDtoSchema);
    if (!isUnanswered(answer)) return answer;
    unansweredName.current = input.name;
    const found = await findUnanswered();
    return found.ok && found.data ? { ok: true, data: found.data } : answer;
  }

  async function create() {
    setErrorKey(null);
    const input: RestaurantCreateInput = {
      name: name.trim(),
      phone: phone.trim() || undefined,
      address: address.trim() || undefined,
    };
    const answer = await run('create', () => send(input));
    if (answer?.ok) onCreated(answer.data);
    else if (answer) setErrorKey(answer.errorKey);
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
        <ErrorBox>{errorKey && errorText(errorKey)}</ErrorBox>
        <ActionRow>
          <Button variant="ghost" onClick={onClose}>
            {t('common.cancel')}
          </Button>
          <SubmitButton disabled={name.trim().length < NAME_MIN || isBusy('create')}>
            {t('switcher.create')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
