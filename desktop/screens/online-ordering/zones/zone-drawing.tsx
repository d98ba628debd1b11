/*
 * Draws the tiers as an SVG of rings around a middle dot, scaled so that the farthest one always
 * has the same size.
 */
import { ringOpacity } from '@core/online-ordering/zone-rings';
import type { DeliveryTier } from '@shared/domain/pricing/delivery-fees';
import { useTranslation } from 'react-i18next';

const SIZE = 400;
/**
 * Leaves 20 units between the outermost ring and the edge. Its label stands at y = 200 - 180 - 6 =
 * 14, still inside the picture.
 */
const RADIUS = 180;
const MIDDLE = SIZE / 2;

type ZoneDrawingProps = { tiers: readonly DeliveryTier[]; ringText: (tier: DeliveryTier) => string };

// In place of a map where none can be drawn.
export function ZoneDrawing({ tiers, ringText }: ZoneDrawingProps) {
  const { t } = useTranslation();
  const farthest = tiers.at(-1)?.upToMeters;
  // Catches an empty list and also a distance of 0, by which the next step would divide.
  if (!farthest) return <p className="p-8 text-center text-dim">{t('whatsapp.admin.zones.map.flat')}</p>;
  // With a farthest tier of 5000 m, one of 2500 m gets a radius of 90 and the farthest itself 180.
  const radiusOf = ({ upToMeters }: DeliveryTier) => (upToMeters / farthest) * RADIUS;
  return (
    <svg
      role="img"
      aria-label={t('whatsapp.admin.zones.map.label')}
      viewBox={`0 0 ${SIZE} ${SIZE}`}
      className="size-full fill-accent stroke-accent"
    >
      {tiers.map((tier, index) => (
        <circle
          key={tier.upToMeters}
          cx={MIDDLE}
          cy={MIDDLE}
          r={radiusOf(tier)}
          fillOpacity={0.04}
          strokeOpacity={ringOpacity(index)}
          strokeWidth={2}
        />
      ))}
      {tiers.map((tier) => (
        <text
          key={tier.upToMeters}
          x={MIDDLE}
          y={MIDDLE - radiusOf(tier) - 6}
          textAnchor="middle"
          className="fill-ink stroke-none text-2xs font-semibold"
        >
          {ringText(tier)}
        </text>
      ))}
      <circle cx={MIDDLE} cy={MIDDLE} r={6} />
    </svg>
  );
}
