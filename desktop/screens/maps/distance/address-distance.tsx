/*
 * Shows in a dialog how far an address is by road, how long the way takes, who is bringing the
 * order and a map of it. The route and the order's courier are looked up side by side, but nothing
 * about the courier appears before the route is there. A courier with a tour replaces the shop's
 * figures on screen, while `onDistance` is still given the metres of the route.
 */
import type { CourierOnOrder } from '@core/dispatch/courier-on-order';
import { formatDistance } from '@core/reports/figure-texts';
import { useIsInDialog } from '@screens/kit/dialog';
import { ErrorBox } from '@screens/kit/error-box';
import { Modal } from '@screens/kit/modal';
import type { MapsRouteDto } from '@shared/records/maps/map-search';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { CourierLine } from './courier-line';
import { type DistantAddress, routeErrorKey, useRoute } from './measure-route';
import { RouteMap } from './route-map';
import { tourView } from './route-scene';
import { useOrderCourier } from './use-order-courier';

type AddressDistanceModalProps = {
  address: DistantAddress;
  onClose: () => void;
  // Gets the metres by road, for whoever charges by them.
  onDistance?: (meters: number) => void;
  // Set when the address belongs to an order of another restaurant of the account.
  restaurantId?: string;
};

export function AddressDistanceModal({
  address,
  onClose,
  onDistance,
  restaurantId,
}: AddressDistanceModalProps) {
  const { t } = useTranslation();
  // Asked outside the Modal below, so the answer is about a dialog around this one, not about this
  // one.
  const isLayered = useIsInDialog();
  const answer = useRoute(address, restaurantId);
  const courier = useOrderCourier(address.orderId, restaurantId);
  // Null both while waiting and after a failure; `answer` itself tells the two apart below.
  const route = answer?.ok ? answer.data : null;

  // The effect event calls the newest `onDistance` without making it a dependency. Otherwise a
  // caller passing a new function with each render would be told the same metres again and again.
  const tellDistance = useEffectEvent((meters: number) => onDistance?.(meters));
  // Runs for each new route object; a missing route reports nothing, not 0.
  useEffect(() => {
    if (route) tellDistance(route.distanceMeters);
  }, [route]);

  return (
    <Modal title={t('customers.distance.title')} onClose={onClose} wide layered={isLayered}>
      <p className="text-lg font-semibold wrap-anywhere">{address.fullText}</p>
      {!answer && (
        <p role="status" className="text-sm text-dim">
          {t('customers.distance.loading')}
        </p>
      )}
      {answer && !answer.ok && <ErrorBox>{t(routeErrorKey(answer.errorKey))}</ErrorBox>}
      {route && (
        <>
          <RouteFigures route={route} courier={courier} />
          {courier && <CourierLine courier={courier} />}
          <RouteMap route={route} address={address} courier={courier} restaurantId={restaurantId} />
        </>
      )}
    </Modal>
  );
}

/**
 * Distance, duration and labels all switch together on whether there is a tour. With a tour of 900
 * m and 4 minutes, a route of 1840 m and 6 minutes is not shown at all, and the minutes are worded
 * as approximate.
 */
function RouteFigures({ route, courier }: { route: MapsRouteDto; courier: CourierOnOrder | null }) {
  const { t, i18n } = useTranslation();
  const tour = tourView(courier);
  const meters = tour?.meters ?? route.distanceMeters;
  return (
    <dl className="flex gap-8">
      <Figure label={t(tour ? 'customers.distance.fromCourier' : 'customers.distance.distance')}>
        {formatDistance(meters, i18n.language)}
      </Figure>
      {tour ? (
        <Figure label={t('customers.distance.durationTour')}>
          {t('customers.distance.minutesApprox', { count: tour.minutes })}
        </Figure>
      ) : (
        <Figure label={t('customers.distance.duration')}>
          {t('customers.distance.minutes', { count: route.durationMinutes })}
        </Figure>
      )}
    </dl>
  );
}

/**
 * A `dl` allows a `div` around a term and its value, which keeps each pair together in the flex
 * row.
 */
const Figure = ({ label, children }: { label: string; children: string }) => (
  <div>
    <dt className="text-xs text-dim">{label}</dt>
    <dd className="text-xl font-semibold">{children}</dd>
  </div>
);
