/*
 * Puts the floor together: the board, the focus and the drafts come from the service's store, the
 * reservation labels and the guests' requests from outside it. All of this is joined into one
 * object of facts that each area's panel receives. Above the panels stand the way to self service
 * and the strip of requests. Choosing a table and changing the focus go back to the service, not
 * into state of this component.
 */
import { isAreaVisible, resolveAreaFocus } from '@core/tables/area-focus';
import { badgesByTable } from '@screens/alerts/table-requests';
import { useErrorText } from '@screens/base/error-text';
import { useNow } from '@screens/base/use-now';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import { ChevronRight, ShoppingBag } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { useTableLabels } from '../reservations/use-table-labels';
import type { TableService } from '../service/table-service';
import { AreaPanel } from './area-panel';
import { RequestsStrip } from './requests-strip';
import { badgeTextKey } from './tile-facts';
import type { RequestDesk } from './use-request-desk';

/**
 * What belongs to RequestDesk is not used here; it is collected in desk and handed to the strip as
 * it is.
 */
type TablesBoardProps = RequestDesk & {
  service: TableService;
  requests: readonly TableRequestDto[];
  onSelfService: () => void;
};

// Every table at a glance.
export function TablesBoard({ service, requests, onSelfService, ...desk }: TablesBoardProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // One clock for the labels and the facts, so that all ages on the board are counted to the same
  // moment.
  const now = useNow();
  const labels = useTableLabels(now);
  const { board, boardErrorKey, focus, drafts } = useStore(service.store);
  // The tiles get finished words, not keys. Depending on t as well as on the requests renews the
  // words when the language changes.
  const badges = useMemo(
    () => new Map([...badgesByTable(requests)].map(([id, badge]) => [id, t(badgeTextKey(badge))])),
    [requests, t],
  );
  // A new object on each render, so a memo around a panel would gain nothing from it; the tiles
  // are spared because they compare the single values. selectTable and toggleFocus are passed on
  // as bare functions and must not rely on this.
  const facts = { now, drafts, labels, badges, onSelect: service.selectTable };

  // The self-service button and the strip are made inside the function given to ListStates, so
  // they too appear only when it calls that with the areas.
  return (
    <ScrollingMain>
      <ListStates
        list={board?.areas ?? null}
        error={boardErrorKey && errorText(boardErrorKey)}
        empty={t('tables.empty')}
      >
        {(areas) => {
          // The stored focus is checked against the areas that the board has now. The filter and
          // isAlone must both use this result, or a panel could be shown alone without being told
          // so.
          const shownFocus = resolveAreaFocus(
            focus,
            areas.map(({ id }) => id),
          );
          return (
            <>
              <button
                type="button"
                onClick={onSelfService}
                className="flex h-11 shrink-0 items-center gap-2 rounded-card border bg-panel px-4 font-semibold shadow-card transition hover:border-border-strong active:scale-99"
              >
                <ShoppingBag className="text-dim" />
                {t('tables.selfService')}
                <ChevronRight className="ml-auto text-dim" />
              </button>
              <RequestsStrip requests={requests} {...desk} />
              <div className="flex flex-wrap items-start gap-2 xl:gap-3">
                {areas
                  .filter(({ id }) => isAreaVisible(shownFocus, id))
                  .map((area) => (
                    <AreaPanel
                      key={area.id}
                      area={area}
                      facts={facts}
                      isAlone={shownFocus === area.id}
                      onToggleFocus={service.toggleFocus}
                    />
                  ))}
              </div>
            </>
          );
        }}
      </ListStates>
    </ScrollingMain>
  );
}
