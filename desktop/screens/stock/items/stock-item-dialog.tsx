/*
 * Adds a stock item or edits one, depending on whether `item` is null. The values at opening and
 * the form start out equal, edits go to the form, and `save` compares the two, so an edit sends
 * just the fields that differ while a new item is sent whole. The dialog closes once `onChange`
 * has answered true, and otherwise stays open with the input in it.
 */
import { changedFields } from '@core/changed-fields';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import { hasChanges } from '@shared/fields/changes';
import type { StockItemDto, StockItemInput } from '@shared/records/stock/stock-items';
import { STOCK_UNITS } from '@shared/records/stock/stock-quantity';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { QuantityInput } from '../quantity-input';
import type { ChangeStock } from '../use-stock-items';

const NAME_MAX = 80;
/**
 * A minimum and a cost of 0 can be saved as they are. The empty name is what keeps the save button
 * disabled at first.
 */
const EMPTY: StockItemInput = { name: '', unit: 'kg', minQuantityMilli: 0, unitCostKurus: 0 };

type StockItemDialogProps = {
  // Null: a new one.
  item: StockItemDto | null;
  isBusy: boolean;
  onChange: ChangeStock;
  onClose: () => void;
};

export function StockItemDialog({ item, isBusy, onChange, onClose }: StockItemDialogProps) {
  const { t } = useTranslation();
  // Set once, so a later `item` doesn't overwrite what is being typed. For an existing item this
  // is the whole record, id and quantity included, which is why `save` picks the four fields by
  // name.
  const [opened] = useState<StockItemInput>(item ?? EMPTY);
  const [form, setForm] = useState(opened);
  // Builds on the current state and not on the rendered one, so two edits before the next render
  // are both kept.
  const change = (changes: Partial<StockItemInput>) => setForm((current) => ({ ...current, ...changes }));
  const { name, unit, minQuantityMilli, unitCostKurus } = form;

  async function save() {
    // Trimmed before the comparison: "Un " against "Un" is no change, and the dialog closes
    // without a request.
    const input = { name: name.trim(), unit, minQuantityMilli, unitCostKurus };
    // Only what staff changed: a purchase at another till may have brought a new cost meanwhile.
    const changes = changedFields(opened, input);
    if (item && !hasChanges(changes)) return onClose();
    // An edit names the item in the path, such as /i1, and a new one has an empty path.
    const isSaved = item
      ? await onChange('PATCH', `/${encodeURIComponent(item.id)}`, changes)
      : await onChange('POST', '', input);
    if (isSaved) onClose();
  }

  // A name of nothing but spaces counts as empty and can't be saved. Another unit leaves the
  // minimum's number alone: 1000 stays 1000 and is then read in the new unit. While a save is
  // running, the modal's own close does nothing.
  return (
    <Modal title={t(item ? 'stock.items.edit' : 'stock.addItem')} onClose={() => !isBusy && onClose()}>
      <Form onSubmit={save}>
        <Field label={t('stock.items.name')}>
          <TextInput
            autoFocus
            maxLength={NAME_MAX}
            value={name}
            onChange={(text) => change({ name: text })}
          />
        </Field>
        <Field label={t('stock.items.unit')}>
          <Select value={unit} onChange={(next) => change({ unit: next })}>
            <Options values={STOCK_UNITS} text={(each) => t(`stock.unit.${each}`)} />
          </Select>
        </Field>
        <Field label={t('stock.items.min')}>
          <QuantityInput
            unit={unit}
            valueMilli={minQuantityMilli}
            onChangeMilli={(milli) => change({ minQuantityMilli: milli })}
          />
        </Field>
        <Field label={t('stock.items.unitCostFor', { unit })}>
          <MoneyInput
            valueKurus={unitCostKurus}
            onChangeKurus={(kurus) => change({ unitCostKurus: kurus })}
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
