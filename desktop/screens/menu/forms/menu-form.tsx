/*
 * Draws a modal form around any values that have a name, and hands them on save to the caller with
 * the part that differs from the opening. A wrapper gives the first values, a zod schema and a
 * function that draws its own fields. That function gets the current values, a setter for some of
 * them and a lookup for error words. Values that fail the schema are not handed on: the dialog
 * stays open and the fields may show why.
 */
import { changedFields } from '@core/changed-fields';
import { CancelButton } from '@screens/kit/cancel-button';
import { CheckBox } from '@screens/kit/check-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { NumberInput } from '@screens/kit/number-input';
import { TextInput } from '@screens/kit/text-input';
import { MENU_NAME_MAX } from '@shared/domain/menu/menu-inputs';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type * as z from 'zod';

// What each form of the menu gets. Null for `row`: a new one.
export type MenuFormProps<Row, Values> = {
  row: Row | null;
  // All that stands in the form, and of that what was changed since it opened. The form rests while a promise is under way.
  onSave: (values: Values, changed: Partial<Values>) => unknown;
  onClose: () => void;
};

type Fields<Values> = {
  values: Values;
  change: (changes: Partial<Values>) => void;
  // The word for a field that the last "Kaydet" found wrong.
  errorOf: (name: keyof Values & string) => string | undefined;
};

/**
 * `row` is left out because a wrapper has already turned it into `first`; `never` only fills the
 * type slot that goes with it.
 */
type FormDialogProps<Values> = Omit<MenuFormProps<never, Values>, 'row'> & {
  title: string;
  first: Values;
  record: z.ZodType;
  nameMax?: number;
  errorText?: (name: keyof Values & string, values: Values) => string;
  children: (fields: Fields<Values>) => ReactNode;
};

export function MenuForm<Values extends { name: string }>({
  title,
  first,
  record,
  nameMax = MENU_NAME_MAX,
  errorText,
  onSave,
  onClose,
  children,
}: FormDialogProps<Values>) {
  const { t } = useTranslation();
  // Has no setter: the comparison on save needs the values as they stood at the opening, even if
  // the parent draws again with another `first`.
  const [opened] = useState(first);
  const [values, setValues] = useState(first);
  const [isChecked, setIsChecked] = useState(false);
  // Merges into the latest state rather than into `values` of this render, so two changes in one
  // event both survive.
  const change = (changes: Partial<Values>) => setValues((current) => ({ ...current, ...changes }));

  // Checked on each render, so after a refused save an error goes away as soon as its value is
  // right.
  const issues = record.safeParse(values).error?.issues ?? [];
  // Silent until the first save, so a form just opened shows no errors. Only the first step of an
  // issue's path counts: a fault deep inside a field is reported at that field.
  const errorOf = (name: keyof Values & string) =>
    isChecked && issues.some(({ path }) => path[0] === name) ? errorText?.(name, values) : undefined;

  // The trimmed name goes into both arguments of `onSave`. The promise is returned so that the
  // form can wait for it; with issues nothing is returned, and `isChecked` makes the errors show.
  function save() {
    setIsChecked(true);
    const typed = { ...values, name: values.name.trim() };
    if (issues.length === 0) return onSave(typed, changedFields(opened, typed));
  }

  return (
    <Modal title={title} onClose={onClose}>
      <Form onSubmit={save}>
        <Field label={t('menu.form.name')}>
          <TextInput
            size="sm"
            autoFocus
            maxLength={nameMax}
            value={values.name}
            onChange={(name) => change({ name } as Partial<Values>)}
          />
        </Field>
        {children({ values, change, errorOf })}
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={!values.name.trim()}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

type PlaceValues = { sortOrder: number; active: boolean };

// Where a row stands in its list, and whether it is on sale.
export function PlaceFields({ values, change }: Pick<Fields<PlaceValues>, 'values' | 'change'>) {
  // A number field without a number gives 0, so `sortOrder` stays a number.
  const { t } = useTranslation();
  return (
    <div className="flex items-end gap-6">
      <Field label={t('menu.form.sortOrder')}>
        <NumberInput
          size="sm"
          value={values.sortOrder}
          onChange={(sortOrder) => change({ sortOrder: sortOrder ?? 0 })}
          className="w-32"
        />
      </Field>
      <CheckBox
        label={t('menu.form.active')}
        checked={values.active}
        onChange={(active) => change({ active })}
        className="py-2.25"
      />
    </div>
  );
}
