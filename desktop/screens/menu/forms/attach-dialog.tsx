/*
 * Shows every known option group as a tick box and collects the picks until the form is submitted.
 * Ticks live only in this dialog; cancelling drops them. On submit `onSave` gets the full list of
 * picked ids, and merging it with the newest menu is the caller's part.
 */
import type { OptionGroup } from '@core/menu/option-groups';
import { toggleId } from '@core/toggle-id';
import { CancelButton } from '@screens/kit/cancel-button';
import { CheckBox } from '@screens/kit/check-box';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type AttachDialogProps = {
  product: MenuSnapshotProduct;
  /**
   * Groups on offer, which can include some that no product carries at the moment.
   */
  groups: readonly OptionGroup[];
  onSave: (groupIds: readonly string[]) => Promise<unknown>;
  onClose: () => void;
};

// Which option groups a product carries.
export function AttachDialog({ product, groups, onSave, onClose }: AttachDialogProps) {
  const { t } = useTranslation();
  // Read from the product once, on mounting. If the menu is renewed while the dialog is open, the
  // ticks staff have set are not overwritten.
  const [picked, setPicked] = useState<readonly string[]>(() => product.modifierGroups.map(({ id }) => id));
  // With no groups the hint appears above an empty list, and the buttons remain.
  return (
    <Modal title={t('menu.attach.title', { name: product.name })} wide onClose={onClose}>
      <Form onSubmit={() => onSave(picked)}>
        {groups.length === 0 && <p className="text-dim">{t('menu.groups.empty')}</p>}
        <ul className="-my-2 divide-y">
          {groups.map(({ id, name, minSelect, maxSelect }) => (
            <li key={id}>
              <CheckBox
                checked={picked.includes(id)}
                onChange={() => setPicked((ids) => toggleId(ids, id))}
                label={
                  <>
                    <span className="min-w-0 flex-1 text-base">{name}</span>
                    <span className="text-dim">
                      {t('menu.groups.rule', { min: minSelect, max: maxSelect })}
                    </span>
                  </>
                }
                className="w-full!"
              />
            </li>
          ))}
        </ul>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
