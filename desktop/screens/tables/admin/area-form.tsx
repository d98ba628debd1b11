/*
 * Edits one area of the floor or creates a new one in a modal form. An edit reads the board first
 * and sends the newest values with just the user's own changes on top. A creation goes through
 * `createsOneRow`, which gets the means to post, to find and to change the row. After a successful
 * save the board is read again through `onSaved`, a new id is reported, and the form closes.
 */
import { changedFields } from '@core/changed-fields';
import { fieldOf } from '@screens/base/api';
import { sendCloud } from '@screens/base/cloud-send';
import { createsOneRow, type NewRow } from '@screens/base/creates-one-row';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { NumberInput } from '@screens/kit/number-input';
import { TextInput } from '@screens/kit/text-input';
import { useFormPress } from '@screens/kit/use-press';
import { AREA_NAME_MAX } from '@shared/records/tables/table-areas';
import { type BoardArea, tablesBoardSchema } from '@shared/records/tables/tables-board';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';

type AreaFormProps = {
  // Null: a new one.
  area: BoardArea | null;
  /**
   * The areas known so far; their ids tell a newly made area from an older one with the same name.
   */
  areas: readonly BoardArea[];
  onClose: () => void;
  // Reads the board again.
  onSaved: () => Promise<unknown>;
  onNew: (id: string) => void;
};

type AreaInput = { name: string; sortOrder: number };

const readBoard = () => sendCloud('GET', '/tables/board', undefined, tablesBoardSchema);

// Another till may have changed the rest since.
async function changeArea(area: BoardArea, input: AreaInput) {
  const now = await readBoard();
  // Without the newest board nothing is sent, and the failed read becomes the result of the save.
  if (!now.ok) return now;
  // An area that the board no longer lists falls back on the values the form was given.
  const { name, sortOrder } = now.data.areas.find(({ id }) => id === area.id) ?? area;
  // The changed fields come last and so win. Opened with sort order 1, set to 4 elsewhere and only
  // renamed here, the area is sent with the new name and 4.
  const body = { name, sortOrder, ...changedFields<AreaInput>(area, input) };
  return sendCloud('PATCH', `/tables/areas/${encodeURIComponent(area.id)}`, body, z.unknown());
}

const newArea = (input: AreaInput, known: readonly BoardArea[]): NewRow<BoardArea, unknown> => ({
  make: () => sendCloud('POST', '/tables/areas', input, z.unknown()),
  change: (area) => changeArea(area, input),
  async find() {
    const now = await readBoard();
    // The name alone is not enough, as two areas may share one; an id that was known before rules
    // a match out.
    const isNew = ({ id, name }: BoardArea) => name === input.name && !known.some((area) => area.id === id);
    return now.ok ? { ok: true, data: now.data.areas.find(isNew) } : now;
  },
});

export function AreaForm({ area, areas, onClose, onSaved, onNew }: AreaFormProps) {
  const { t } = useTranslation();
  const { error, send } = useFormPress();
  const [name, setName] = useState(area?.name ?? '');
  // Null while the number field is empty; `save` then sends 0.
  const [sortOrder, setSortOrder] = useState<number | null>(area?.sortOrder ?? 0);
  // As an initializer it runs once, so repeated saves of this open form go through the same
  // function.
  const [create] = useState(createsOneRow<BoardArea, unknown>);

  async function save() {
    const input = { name: name.trim(), sortOrder: sortOrder ?? 0 };
    const write = () => (area ? changeArea(area, input) : create(newArea(input, areas)));
    const saved = await send('save', write, onSaved);
    // After a failure the form stays open with what was typed.
    if (!saved) return;
    // The answer was parsed as unknown, so the id is looked up and its type checked. For an
    // existing area this is false and `onNew` is not called.
    const newId = !area && fieldOf(saved.data, 'id');
    if (typeof newId === 'string') onNew(newId);
    onClose();
  }

  return (
    <Modal title={t(area ? 'tablesAdmin.areas.edit' : 'tablesAdmin.areas.new')} onClose={onClose}>
      <Form onSubmit={save}>
        <Field label={t('tablesAdmin.form.name')}>
          <TextInput autoFocus maxLength={AREA_NAME_MAX} value={name} onChange={setName} />
        </Field>
        <Field label={t('tablesAdmin.form.sortOrder')}>
          <NumberInput value={sortOrder} onChange={setSortOrder} />
        </Field>
        <ErrorBox>{error}</ErrorBox>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={!name.trim()}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
