/*
 * Shows the open tables on the launcher, those open the longest first. The board is read again and
 * again through `useLiveRead`, and `openTablesSummary` turns it into figures at each render.
 */
import { formatMoney } from '@screens/base/format';
import { useNow } from '@screens/base/use-now';
import { LaunchTile } from '@screens/kit/launch-tile';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { UtensilsCrossed } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { openTablesSummary } from './live-summaries';
import { Scene, SceneEntry } from './scene';
import { useLiveRead } from './use-live-read';

/**
 * Further open tables still count in the summary line.
 */
const SHOWN_TABLES = 6;

type TablesTileProps = { isOpen: boolean; onClick: () => void };

export function TablesTile({ isOpen, onClick }: TablesTileProps) {
  const { t } = useTranslation();
  const { data, isLoading } = useLiveRead('/tables/board', tablesBoardSchema);
  // The minutes are worked out from this and not stored with the board, so they can grow between
  // two readings.
  const now = useNow();
  // Null after a failed reading, which passes neither scene nor hint: a lost line must not look
  // like a room without guests. An empty room gives a count of 0 and does get the hint.
  const tables = data && openTablesSummary(data, now, SHOWN_TABLES);
  return (
    <LaunchTile
      tag={t(isOpen ? 'launcher.tagTables' : 'launcher.tagOff')}
      title={t('launcher.masaTakip')}
      icon={UtensilsCrossed}
      disabled={!isOpen}
      loading={isLoading}
      hint={tables && t('launcher.noTables')}
      scene={tables && tables.count > 0 && <TablesScene {...tables} />}
      onClick={onClick}
    />
  );
}

function TablesScene({ count, total, items }: ReturnType<typeof openTablesSummary>) {
  const { t } = useTranslation();
  return (
    <Scene summary={t('launcher.liveTables', { count, total })}>
      {items.map(({ id, name, minutes, totalKurus }) => (
        <SceneEntry
          key={id}
          title={name}
          detail={t('launcher.liveMinutes', { count: minutes })}
          amount={formatMoney(totalKurus)}
        />
      ))}
    </Scene>
  );
}
