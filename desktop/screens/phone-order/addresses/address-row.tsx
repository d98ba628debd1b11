/*
 * Draws one address as a radio button whose whole label can be pressed, with a delete button
 * beside it. The row holds no state: what is chosen or being deleted comes in as props, and
 * presses go out through callbacks.
 */
import { IconButton } from '@screens/kit/icon-button';
import { AddressDetailsLine } from '@screens/order-parts/address-details-line';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { Check, MapPin, Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type AddressRowProps = {
  address: CustomerAddressDto;
  // Shared by the rows of which one is chosen, and by no others in the window.
  group: string;
  /**
   * Drives the radio as well as the check mark, so the parent must update it after onChoose or the
   * row stays as it was.
   */
  isChosen: boolean;
  /**
   * AddressList gives the same flag to all its rows, so one running deletion disables every delete
   * button in the list.
   */
  isDeleting: boolean;
  onChoose: () => void;
  /**
   * In AddressList this only asks for the deletion; nothing is removed until staff confirm.
   */
  onDelete: () => void;
  // What else can be done with it.
  children?: ReactNode;
};

// A finger needs more room than the eye.
export const ADDRESS_BUTTON_ROOM = 'relative after:absolute after:inset-x-0 after:-inset-y-1.25';

export function AddressRow({
  address,
  group,
  isChosen,
  isDeleting,
  onChoose,
  onDelete,
  children,
}: AddressRowProps) {
  const { t } = useTranslation();
  // The delete button and the children stay outside the label, since a press inside it would also
  // choose the address. The highlight follows the checked radio through has-checked.
  return (
    <div className="flex items-center gap-0.5 rounded-control border border-transparent pr-1 transition hover:bg-wash has-checked:border-accent has-checked:bg-accent-wash">
      <label className="flex min-h-11 min-w-0 flex-1 cursor-pointer items-center gap-2.5 py-2 pl-3">
        <input type="radio" name={group} checked={isChosen} onChange={onChoose} className="shrink-0" />
        <MapPin aria-hidden className="size-4.5 text-dim" />
        <span className="min-w-0 flex-1 text-sm wrap-anywhere">
          {address.label && <strong className="font-semibold">{address.label} · </strong>}
          {address.fullText} <AddressDetailsLine details={address} />
        </span>
        {isChosen && <Check aria-hidden className="text-accent" />}
      </label>
      {children}
      <IconButton
        label={t('order.customer.deleteAddress')}
        size="icon-xs"
        className={ADDRESS_BUTTON_ROOM}
        disabled={isDeleting}
        onClick={onDelete}
      >
        <Trash2 />
      </IconButton>
    </div>
  );
}
