/*
 * Checks one address against the delivery rules and shows the verdict. A picked place goes to
 * `test`, which gets the road distance if there are tiers, falls back to an estimate and stores
 * the result. Typing calls `forget`, which clears it. Both raise the same counter, so a slow
 * answer can tell that it is out of date.
 */
import { type TestedPlace, zoneVerdict } from '@core/online-ordering/zone-test';
import { sendCloud } from '@screens/base/cloud-send';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { useMapsConfig } from '@screens/maps/maps-config';
import type { ZoneRules } from '@shared/domain/delivery/delivery-zones';
import { estimateRoadDistanceMeters, type MapPoint } from '@shared/domain/delivery/distance';
import { type MapsPlaceDto, mapsRouteDtoSchema } from '@shared/records/maps/map-search';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PlaceSearch } from './place-search';
import { CARD } from './zone-columns';

const ROUTE_TIMEOUT_MS = 4000;

/**
 * Resolves with null instead of rejecting, so that a timeout looks like any other missing answer.
 */
const givenUp = () => new Promise<null>((resolve) => setTimeout(resolve, ROUTE_TIMEOUT_MS, null));

async function roadDistance({ lat, lng }: MapPoint): Promise<number | null> {
  // The race does not cancel the request; it merely stops waiting, and an answer after 4 seconds
  // is ignored.
  const answer = await Promise.race([
    sendCloud('POST', '/maps/route', { lat, lng }, mapsRouteDtoSchema),
    givenUp(),
  ]);
  return answer?.ok ? answer.data.distanceMeters : null;
}

// In a small window it would stay below the field, out of sight.
const showResult = (result: HTMLElement | null) => void result?.scrollIntoView({ block: 'nearest' });

type ZoneTesterProps = { rules: ZoneRules; shopCity: string | null };

// Whether a customer at this address could order, by the zones as they stand in the draft.
export function ZoneTester({ rules, shopCity }: ZoneTesterProps) {
  const { t } = useTranslation();
  const shop = useMapsConfig()?.shop ?? null;
  const [tested, setTested] = useState<TestedPlace | null>(null);
  const [isChecking, setChecking] = useState(false);
  // A ref, since its value must be current inside a running `test` and no render depends on it.
  const tests = useRef(0);

  async function test(place: MapsPlaceDto) {
    tests.current += 1;
    const number = tests.current;
    setChecking(true);
    // Without tiers every distance will do.
    const measured = rules.deliveryTiers.length > 0 ? await roadDistance(place) : null;
    // If a second test starts while the first waits, the counter is 2 and the first, with number
    // 1, stops here. It must not touch `isChecking` either, which belongs to the newer one.
    if (number !== tests.current) return;
    // An estimate needs the shop's position. Without it the distance stays null and is not marked
    // as estimated.
    const isEstimated = measured === null && shop !== null && rules.deliveryTiers.length > 0;
    const { city, district, neighbourhood, fullText } = place;
    const distanceMeters = isEstimated ? estimateRoadDistanceMeters(shop, place) : measured;
    setTested({ city, district, neighbourhood, fullText, distanceMeters, isEstimated });
    setChecking(false);
  }

  // What was found out holds for that address only.
  function forget() {
    // Outdates a test that is still running. That test will then return early, so the checking
    // state has to be ended here.
    tests.current += 1;
    setTested(null);
    setChecking(false);
  }

  // Worked out on each render and not stored: an edit of the rules changes the verdict without
  // another search.
  const verdict = tested && zoneVerdict(rules, tested, shopCity);
  const checking = t('whatsapp.admin.zones.tester.checking');
  // `showResult` lives outside the component, so the ref keeps its identity and scrolls when the
  // result appears, not on every render.
  return (
    <Card className={CARD}>
      <CardTitle>{t('whatsapp.admin.zones.tester.title')}</CardTitle>
      <PlaceSearch
        kind="address"
        keepsText
        label={t('whatsapp.admin.zones.tester.title')}
        placeholder={t('whatsapp.admin.zones.tester.search')}
        busyText={checking}
        onPick={test}
        onType={forget}
      />
      <div role="status">
        {isChecking && <span className="text-sm text-dim">{checking}</span>}
        {!isChecking && verdict && (
          <span ref={showResult} className="inline-block scroll-mb-20">
            <Chip tone={verdict.tone}>{t(verdict.key, verdict.values)}</Chip>
          </span>
        )}
      </div>
    </Card>
  );
}
