import { type InputProps, TextInput } from '@screens/kit/text-input';
import { RESERVATION_PHONE_MAX } from '@shared/domain/reservations/reservation';

type Guest = { name: string; phone: string };
type GuestPhoneProps = Pick<InputProps, 'value' | 'onChange' | 'autoFocus'> & {
  onPick: (guest: Guest) => void;
};

export function GuestPhone({ onPick: _, ...input }: GuestPhoneProps) {
  return <TextInput size="sm" type="tel" autoComplete="off" maxLength={RESERVATION_PHONE_MAX} {...input} />;
}
