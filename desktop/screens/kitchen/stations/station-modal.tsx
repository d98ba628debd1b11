/*
 * The form for adding or editing one station. All fields live in a single draft, which the parts
 * below change through partial updates. Saving turns the draft into an input, stops there if that
 * is refused, and otherwise sends it as a change or as a new row. The modal stays open with the
 * error on a failure, and calls onDone only after success, leaving it to the parent to close it.
 */
import {
  emptyStationDraft,
  type StationDraft,
  stationDraftOf,
  stationInputOf,
} from '@core/kitchen/station-draft';
import { activeInOrder } from '@core/menu/sort-order';
import { createsOneRow } from '@screens/base/creates-one-row';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { TextInput } from '@screens/kit/text-input';
import { useFormPress } from '@screens/kit/use-press';
import { KITCHEN_STATION_NAME_MAX, type KitchenStationDto } from '@shared/device/kitchen-stations';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StationCategories, StationProducts } from './station-menu';
import { changeStation, newStation } from './station-requests';

type StationModalProps = {
  // Null: a new station.
  edited: KitchenStationDto | null;
  /**
   * The stations known on this screen: they name the holder of a category and help to recognise a
   * new row after a lost answer.
   */
  stations: readonly KitchenStationDto[];
  menu: MenuSnapshot | null;
  onClose: () => void;
  // Reads the stations again.
  onSaved: () => Promise<unknown>;
  onDone: (message: string) => void;
};

export function StationModal({ edited, stations, menu, onClose, onSaved, onDone }: StationModalProps) {
  const { t } = useTranslation();
  const { error, refuse, send } = useFormPress();
  // Filled once, when the modal opens. A new reading of the stations therefore doesn't overwrite
  // what is being typed.
  const [draft, setDraft] = useState(() => (edited ? stationDraftOf(edited) : emptyStationDraft()));
  // The function is passed, not called: React runs it once and keeps the create it returns for as
  // long as the modal is open. A second press of Save after a lost answer thus goes through the
  // same create as the first.
  const [create] = useState(createsOneRow<KitchenStationDto, unknown>);
  // Builds on the draft of the current render. Fields that change together belong in one call,
  // since a second call in the same event would drop the first one's change.
  const change = (changes: Partial<StationDraft>) => setDraft({ ...draft, ...changes });
  // Stays null while the menu is unread, which StationCategories shows as loading.
  const categories = menu && activeInOrder(menu.categories);

  async function save() {
    const checked = stationInputOf(draft);
    // Nothing is sent for a draft that fails the check; the reason appears in the form's error
    // box.
    if (!checked.ok) return refuse(checked.errorKey);
    const { input } = checked;
    // An edit passes the untouched station and the draft as well as the input, because
    // changeStation compares the two to find what was really changed here.
    const write = () => (edited ? changeStation(edited, draft, input) : create(newStation(input, stations)));
    // The new reading of the stations is handed over with the request, and the message waits for
    // send to finish.
    const saved = await send('save', write, onSaved);
    if (saved) onDone(t(edited ? 'kitchen.stationSaved' : 'kitchen.stationCreated'));
  }

  return (
    <Modal title={edited?.name ?? t('kitchen.addStation')} onClose={onClose} wide>
      <Form onSubmit={save}>
        <Field label={t('kitchen.stationName')}>
          <TextInput
            autoFocus
            maxLength={KITCHEN_STATION_NAME_MAX}
            placeholder={t('kitchen.stationNamePlaceholder')}
            value={draft.name}
            onChange={(name) => change({ name })}
          />
        </Field>
        <StationPrinter draft={draft} onChange={change} />
        <StationCategories
          categories={categories}
          stations={stations}
          editedId={edited?.id ?? null}
          picked={draft.categoryIds}
          onChange={(categoryIds) => change({ categoryIds })}
        />
        <StationProducts
          categories={categories}
          picked={draft.productIds}
          onChange={(productIds) => change({ productIds })}
        />
        <ErrorBox>{error}</ErrorBox>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

type StationPrinterProps = { draft: StationDraft; onChange: (changes: Partial<StationDraft>) => void };

/**
 * Switching the transport only swaps the visible fields. The host typed for a network printer
 * stays in the draft and is there again on switching back; stationInputOf leaves it out for a
 * bridge printer. The port is kept as text, so an empty or half-typed one can be held until
 * saving.
 */
function StationPrinter({ draft, onChange }: StationPrinterProps) {
  const { t } = useTranslation();
  return (
    <>
      <div className="grid grid-cols-2 gap-4">
        <Field label={t('settings.printer.transport')}>
          <Segmented
            options={(['network', 'bridge'] as const).map((value) => ({
              value,
              label: t(`kitchen.transport.${value}`),
            }))}
            value={draft.transport}
            onChange={(transport) => onChange({ transport })}
          />
        </Field>
        <Field label={t('settings.printer.cols')}>
          <Segmented
            options={[
              { value: 48, label: t('settings.printer.paper80') },
              { value: 32, label: t('settings.printer.paper58') },
            ]}
            value={draft.cols}
            onChange={(cols) => onChange({ cols })}
          />
        </Field>
      </div>
      {draft.transport === 'network' ? (
        <div className="grid grid-cols-[1fr_120px] gap-4">
          <Field label={t('settings.printer.host')}>
            <TextInput
              placeholder="192.168.1.50"
              value={draft.host}
              onChange={(host) => onChange({ host })}
            />
          </Field>
          <Field label={t('settings.printer.port')}>
            <TextInput inputMode="numeric" value={draft.port} onChange={(port) => onChange({ port })} />
          </Field>
        </div>
      ) : (
        <Field label={t('settings.printer.queueName')}>
          <TextInput
            placeholder="XP-80C"
            value={draft.queueName}
            onChange={(queueName) => onChange({ queueName })}
          />
        </Field>
      )}
    </>
  );
}
