import { type AddressDraft, draftOf, emptyAddressDraft } from '@core/customers/address-drafts';
import { useMapsConfig } from '@screens/maps/maps-config';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { newId } from '@shared/domain/ids/new-id';
import { useState } from 'react';

export type ChangeAddress = (change: (draft: AddressDraft) => AddressDraft) => void;

// Without stored addresses it begins with an empty one. Until somebody changes them, they follow what is stored.
export function useAddressDrafts(stored: readonly CustomerAddressDto[] | null) {
  const district = useMapsConfig()?.shopDistrict ?? '';
  const empty = () => emptyAddressDraft(newId(), district);
  const [drafts, setDrafts] = useState(() => stored?.map(draftOf) ?? [empty()]);
  // What the drafts were made of.
  const [known, setKnown] = useState(stored);
  const [isTouched, setTouched] = useState(false);
  if (stored && stored !== known && !isTouched) {
    setKnown(stored);
    setDrafts(stored.map(draftOf));
  }
  const [proposed, setProposed] = useState(district);
  // It may become known only after the dialog has opened.
  if (proposed !== district) {
    setProposed(district);
    setDrafts(
      drafts.map((draft) =>
        draft.id === null && draft.district === proposed ? { ...draft, district } : draft,
      ),
    );
  }
  function change(work: (latest: AddressDraft[]) => AddressDraft[]) {
    setTouched(true);
    setDrafts(work);
  }

  return {
    drafts,
    known: known ?? [],
    shown: drafts.filter(({ isRemoved }) => !isRemoved),
    add: () => change((latest) => [...latest, empty()]),
    // The map answers late, so each change is made in the newest draft.
    changeOf:
      (key: string): ChangeAddress =>
      (edit) =>
        change((latest) => latest.map((draft) => (draft.key === key ? edit(draft) : draft))),
  };
}
