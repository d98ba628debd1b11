/*
 * Puts together the inputs for one address and translates each edit into a change of the draft.
 * Plain inputs replace one property, while picking or losing a place goes through the draft
 * functions that keep text, district and point in step. Nothing is stored here; the parent applies
 * each change.
 */
import { Field } from '@screens/kit/field';
import { Segmented } from '@screens/kit/segmented';
import { TextInput } from '@screens/kit/text-input';
import { AddressAutocomplete } from '@screens/maps/address-search/address-autocomplete';
import { useTranslation } from 'react-i18next';
import { AddressDetailsFields } from './address-details-fields';
import { type CallerAddressDraft, withoutPickedPoint, withPickedAddress } from './caller-address-draft';

/**
 * Takes a function, not a finished draft, because a place may arrive after staff have typed on. It
 * must be applied to the draft of that moment, or the later typing would be lost.
 */
export type ChangeDraft = (change: (draft: CallerAddressDraft) => CallerAddressDraft) => void;

/**
 * The prefix starts the id of every text input here, so two forms on screen at once need different
 * ones.
 */
type CallerAddressFieldsProps = { idPrefix: string; draft: CallerAddressDraft; onChange: ChangeDraft };

export function CallerAddressFields({ idPrefix, draft, onChange }: CallerAddressFieldsProps) {
  const { t } = useTranslation();
  // Replaces the named properties and keeps the rest, the point included; the search field reports
  // separately when the point no longer fits.
  const set = (values: Partial<CallerAddressDraft>) => onChange((latest) => ({ ...latest, ...values }));
  // The translated word is itself the stored value, so the draft's label must equal one of these
  // for a segment to show as chosen.
  const labels = [t('callPopup.addrLabelHome'), t('callPopup.addrLabelWork')];
  return (
    <>
      <div className="flex gap-3">
        <Field label={t('callPopup.addrLabel')}>
          <Segmented
            options={labels.map((label) => ({ value: label, label }))}
            value={draft.label}
            onChange={(label) => set({ label })}
          />
        </Field>
        <Field id={`${idPrefix}-district`} label={t('callPopup.district')} className="flex-1">
          <TextInput
            size="sm"
            value={draft.district}
            onChange={(district) => set({ district })}
            autoComplete="off"
          />
        </Field>
      </div>
      <Field id={`${idPrefix}-address`} label={t('callPopup.addressSearch')}>
        <AddressAutocomplete
          id={`${idPrefix}-address`}
          placeholder={t('callPopup.addressSearchHint')}
          value={draft.text}
          onChange={(text) => set({ text })}
          onPick={(place) => onChange((latest) => withPickedAddress(latest, place))}
          onPickLost={() => onChange(withoutPickedPoint)}
        />
      </Field>
      <AddressDetailsFields
        idPrefix={idPrefix}
        value={draft.details}
        onChange={(details) => set({ details })}
      />
      <Field id={`${idPrefix}-notes`} label={t('callPopup.addrNotes')}>
        <TextInput value={draft.notes} onChange={(notes) => set({ notes })} autoComplete="off" />
      </Field>
    </>
  );
}
