/*
 * Dialog for adding a staff user or editing one, told apart by whether a user is passed in. The
 * fields write into one form object, which is checked on submit before a request goes out. A valid
 * form is then sent either as a new row or as a patch, and the list is read again through the
 * parent's callback. Closing the dialog and showing the message are left to the parent. Which
 * fields can be changed follows the same conditions as the patch, so that nothing is typed that
 * would later be dropped.
 */
import { createsOneRow } from '@screens/base/creates-one-row';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { Switch } from '@screens/kit/switch';
import { TextInput } from '@screens/kit/text-input';
import { useFormPress } from '@screens/kit/use-press';
import type { RestaurantRef, StaffUserDto } from '@shared/records/accounts/staff-users';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { emptyUserForm, formFromUser, type UserForm, userFormIssue, userPatch } from './user-form';
import { changeUser, newUser } from './user-requests';

/**
 * Upper limits for typing only; the lower ones are checked by userFormIssue on submit.
 */
const NAME_MAX = 60;
const USERNAME_MAX = 64;
const PASSWORD_MAX = 128;
const READ_ONLY = 'read-only:border-transparent read-only:bg-wash';

type UserModalProps = {
  // Null: a new one.
  user: StaffUserDto | null;
  /**
   * With a single restaurant the switches are hidden, and the form keeps the ids it started with.
   */
  owned: readonly RestaurantRef[];
  /**
   * A new user starts in this restaurant. An owner can't switch himself out of it.
   */
  currentRestaurantId: string;
  onClose: () => void;
  // Reads the list again, also when the dialog has been left meanwhile.
  onReread: () => Promise<unknown>;
  /**
   * Called after a successful save, with the text to show.
   */
  onDone: (message: string) => void;
};

export function UserModal({ user, owned, currentRestaurantId, onClose, onReread, onDone }: UserModalProps) {
  const { t } = useTranslation();
  const { error, refuse, send } = useFormPress();
  // Filled once, when the dialog mounts. A list that is read again meanwhile does not overwrite
  // what has been typed.
  const [form, setForm] = useState<UserForm>(() =>
    user ? formFromUser(user) : emptyUserForm(currentRestaurantId),
  );
  // React calls createsOneRow once, as the initial state, and keeps its result for as long as the
  // dialog is open. A second press after a failed attempt thus goes through the same creator as
  // the first.
  const [create] = useState(createsOneRow<StaffUserDto[]>);
  // Merges into the latest state, so changes to different fields in quick succession don't undo
  // each other.
  const change = (changes: Partial<UserForm>) => setForm((current) => ({ ...current, ...changes }));
  const isSelf = user?.isSelf ?? false;
  // Locks name and password of somebody whose identity can't be edited here; role, restaurants and
  // the active state stay open. The own account is exempt, as in userPatch.
  const isLocked = user !== null && !user.identityEditable && !isSelf;

  async function save() {
    const issue = userFormIssue(form, user ? 'edit' : 'create');
    if (issue) return refuse(issue);
    // An edit that changes nothing closes the dialog without a request or a message. A name with
    // just a space added at its end falls under this too, as it is trimmed before the comparison.
    if (user && !userPatch(user, form)) return onClose();
    const saved = await send('save', () => (user ? changeUser(user, form) : create(newUser(form))), onReread);
    if (saved) onDone(t(user ? 'users.saved' : 'users.created'));
  }

  // The id is taken out before it is added, so it can't stand there twice. Turning r1 off in [r1,
  // r2] leaves [r2]; turning it on again gives [r2, r1], which sameSet still takes for unchanged.
  const turnRestaurant = (id: string, isIn: boolean) =>
    change({ restaurantIds: [...form.restaurantIds.filter((each) => each !== id), ...(isIn ? [id] : [])] });

  return (
    <Modal
      title={user ? t('users.editTitle', { name: user.name }) : t('users.add')}
      onClose={onClose}
      className="w-190"
    >
      <Form onSubmit={save}>
        {/* Two columns, so that the whole form shows in a low window. */}
        <div className="grid grid-cols-2 items-start gap-x-6 gap-y-3">
          <Field label={t('users.name')}>
            <TextInput
              autoFocus
              size="sm"
              readOnly={isLocked}
              maxLength={NAME_MAX}
              value={form.name}
              onChange={(name) => change({ name })}
              className={READ_ONLY}
            />
          </Field>
          <Field label={t('users.username')}>
            <TextInput
              size="sm"
              readOnly={user !== null}
              maxLength={USERNAME_MAX}
              autoCapitalize="none"
              autoComplete="off"
              spellCheck={false}
              value={form.username}
              onChange={(username) => change({ username })}
              className={READ_ONLY}
            />
          </Field>
          <Field
            label={t(user ? 'users.newPassword' : 'users.password')}
            hint={isLocked ? t('users.identityLocked') : undefined}
          >
            <TextInput
              size="sm"
              type="password"
              isReplaced
              readOnly={isLocked}
              maxLength={PASSWORD_MAX}
              autoComplete="new-password"
              placeholder={user ? t('users.passwordKeep') : undefined}
              value={form.password}
              onChange={(password) => change({ password })}
              className={READ_ONLY}
            />
          </Field>
          <Field label={t('users.roleLabel')} hint={t(`users.roleHint.${form.role}`)}>
            <Segmented
              options={(['STAFF', 'OWNER'] as const).map((value) => ({
                value,
                label: t(`users.role.${value}`),
              }))}
              value={form.role}
              disabled={isSelf}
              onChange={(role) => change({ role })}
            />
          </Field>
          {owned.length > 1 && (
            <div>
              <p className="pb-1 text-sm font-medium text-dim">{t('users.restaurants')}</p>
              {owned.map(({ id, name }) => (
                <Field key={id} inline label={name} className="min-h-10">
                  <Switch
                    checked={form.restaurantIds.includes(id)}
                    disabled={isSelf && id === currentRestaurantId}
                    onCheckedChange={(isIn) => turnRestaurant(id, isIn)}
                  />
                </Field>
              ))}
            </div>
          )}
          {user && !isSelf && (
            <Field inline label={t('users.activeLabel')} hint={t('users.activeHint')}>
              <Switch checked={form.active} onCheckedChange={(active) => change({ active })} />
            </Field>
          )}
        </div>
        <ErrorBox>{error}</ErrorBox>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton>{t(user ? 'common.save' : 'users.create')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
