import type { MapPick } from '@core/customers/new-address';
import { TextInput } from '@screens/kit/text-input';

export type PickedPlace = MapPick;

type AddressAutocompleteProps = {
  id: string;
  value: string;
  onChange: (text: string) => void;
  // A suggestion was picked and its place on the map is known.
  onPick?: (place: PickedPlace) => void;
  // The text is no longer that of a pick.
  onPickLost?: () => void;
  placeholder?: string;
  className?: string;
  autoFocus?: boolean;
  disabled?: boolean;
};

export function AddressAutocomplete({ onPick, onPickLost, ...input }: AddressAutocompleteProps) {
  return <TextInput {...input} />;
}
