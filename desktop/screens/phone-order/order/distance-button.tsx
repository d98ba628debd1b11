/*
 * Opens the distance modal for one address and passes the measured meters on to the parent.
 * Whether the modal is open is the only state; the result is not kept here.
 */
import { IconButton } from '@screens/kit/icon-button';
import { AddressDistanceModal } from '@screens/maps/distance/address-distance';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { Route } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ADDRESS_BUTTON_ROOM } from '../addresses/address-row';

type DistanceButtonProps = {
  address: CustomerAddressDto;
  // How far it is by road, each time somebody looks.
  onMeasured: (meters: number) => void;
};

/**
 * Only the text and the coordinates of the address go to the modal. It is mounted just while open,
 * so each look starts afresh.
 */
export function DistanceButton({ address: { fullText, lat, lng }, onMeasured }: DistanceButtonProps) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <IconButton
        label={t('customers.address.distance')}
        size="icon-xs"
        className={ADDRESS_BUTTON_ROOM}
        onClick={() => setIsOpen(true)}
      >
        <Route />
      </IconButton>
      {isOpen && (
        <AddressDistanceModal
          address={{ fullText, lat, lng }}
          onDistance={onMeasured}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}
