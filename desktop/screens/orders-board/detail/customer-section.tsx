/*
 * Shows who an order is for and where it goes, and renders nothing when the order holds none of
 * that. With an address text the lines come from Address, which also opens a distance modal on
 * request; without one the directions stand alone.
 */
import { IconButton } from '@screens/kit/icon-button';
import { AddressDistanceModal } from '@screens/maps/distance/address-distance';
import { AddressDetailsLine } from '@screens/order-parts/address-details-line';
import { orderAddressDetails } from '@shared/domain/customers/customer';
import type { OrderDto } from '@shared/domain/orders/order';
import { Route } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DetailSection } from './detail-section';

type CustomerSectionProps = { order: OrderDto; restaurantId?: string };

export function CustomerSection({ order, restaurantId }: CustomerSectionProps) {
  const { t } = useTranslation();
  const { customerName, customerPhone, addressText, addressDirections } = order;
  // Empty strings count as missing here, just as null does. Returning null also leaves the row
  // around the sections without this child, and that row hides itself when it is empty.
  if (!customerName && !customerPhone && !addressText && !addressDirections) return null;
  return (
    <DetailSection title={t('home.detail.customer')}>
      <p className="text-lg font-semibold wrap-anywhere">{customerName}</p>
      <p>{customerPhone}</p>
      {addressText ? (
        <Address order={order} addressText={addressText} restaurantId={restaurantId} />
      ) : (
        <p className="text-sm">{addressDirections}</p>
      )}
    </DetailSection>
  );
}

/**
 * Takes addressText as its own prop because the caller has already checked that it isn't empty, so
 * no second check is needed here.
 */
function Address({ order, addressText, restaurantId }: CustomerSectionProps & { addressText: string }) {
  const { t } = useTranslation();
  // The distance modal is mounted only while this is true. It gets the order id and the address
  // text, with null for both coordinates.
  const [asksDistance, setAsksDistance] = useState(false);
  const { id, addressDistrict, addressDirections } = order;
  return (
    <div className="mt-1 flex items-start gap-2 text-sm">
      <div className="flex min-w-0 flex-col wrap-anywhere">
        <span>
          {addressText}
          {addressDistrict && ` · ${addressDistrict}`}
        </span>
        <AddressDetailsLine details={orderAddressDetails(order)} />
        <span className="text-dim">{addressDirections}</span>
      </div>
      <IconButton
        label={t('customers.address.distance')}
        variant="outline"
        size="icon-xs"
        onClick={() => setAsksDistance(true)}
      >
        <Route />
      </IconButton>
      {asksDistance && (
        <AddressDistanceModal
          address={{ orderId: id, fullText: addressText, lat: null, lng: null }}
          restaurantId={restaurantId}
          onClose={() => setAsksDistance(false)}
        />
      )}
    </div>
  );
}
