/*
 * Lays the tiles that winbackTiles derives from the overview side by side in one card. A null
 * overview is passed straight on, so winbackTiles decides what stands there until the numbers are
 * known. Each tile brings its own tone, value and foot, while its label is looked up by key, so a
 * new key needs a translation under kpi too.
 */
import { winbackTiles } from '@core/winback/figures';
import { Card } from '@screens/kit/card';
import { StatusDot } from '@screens/kit/status-dot';
import type { WinbackOverview } from '@shared/records/winback/winback-lists';
import { useTranslation } from 'react-i18next';

// One panel, parted by hairlines: four figures are one glance.
export function WinbackFigures({ overview }: { overview: WinbackOverview | null }) {
  const { t } = useTranslation();
  return (
    <Card className="shrink-0 py-3">
      <ul className="grid grid-cols-4 divide-x">
        {winbackTiles(overview).map(({ key, tone, value, foot }) => (
          <li key={key} className="min-w-0 px-3 xl:px-5">
            <p className="flex items-center gap-2 text-sm font-medium">
              <StatusDot tone={tone} className="size-2" />
              {t(`whatsapp.admin.winback.crm.kpi.${key}`)}
            </p>
            <p className="flex flex-wrap items-baseline gap-x-2.5 max-xl:flex-col">
              <span className="text-xl font-semibold">{value}</span>
              <span className="text-2xs text-dim xl:text-xs">{t(foot.key, foot.values)}</span>
            </p>
          </li>
        ))}
      </ul>
    </Card>
  );
}
