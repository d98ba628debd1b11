/*
 * Edits the list of neighbourhoods that get no delivery, as part of the zones draft held by the
 * caller. An entry comes either from a place found by the search or from the typed name itself;
 * both go through `add`, which refuses an entry `blockedProblem` objects to. Accepted changes
 * leave as functions passed to `update`, and the list comes back in `blocked`. The only state kept
 * here is the last problem, which the next accepted entry or a removal clears.
 */
import { blockedProblem, type ZonesDraft } from '@core/online-ordering/zones-draft';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { Hint } from '@screens/kit/hint';
import { IconButton } from '@screens/kit/icon-button';
import type { BlockedNeighbourhood } from '@shared/domain/delivery/delivery-zones';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PlaceSearch } from './place-search';
import { CARD } from './zone-columns';

/**
 * Longer names are cut, not refused: of 95 characters the first 80 stay. The cut comes before
 * `add`, so the check sees the name as it will be stored.
 */
const NAME_MAX = 80;

type BlockedNeighbourhoodsProps = {
  blocked: readonly BlockedNeighbourhood[];
  shop: Pick<RestaurantSettingsDto, 'shopCity' | 'shopDistrict'>;
  readOnly: boolean;
  update: (change: (draft: ZonesDraft) => ZonesDraft) => void;
};

// Where nothing is delivered, however near it is.
export function BlockedNeighbourhoods({ blocked, shop, readOnly, update }: BlockedNeighbourhoodsProps) {
  const { t } = useTranslation();
  // 'noNeighbourhood' is set by the search's pick handler, the others come from the check in
  // `add`. The value is also the end of a translation key, so a new problem needs a text of the
  // same name.
  const [problem, setProblem] = useState<'duplicate' | 'full' | 'noNeighbourhood' | null>(null);

  function add(entry: BlockedNeighbourhood) {
    const found = blockedProblem(blocked, entry);
    // Set in both cases: when nothing is wrong, this clears the message of an earlier try.
    setProblem(found);
    if (!found) update((known) => ({ ...known, blocked: [...known.blocked, entry] }));
  }

  function remove(entry: BlockedNeighbourhood) {
    // A message such as 'full' may no longer hold once an entry is gone.
    setProblem(null);
    // Entries are compared by identity. `entry` has to be the very object from the list; an equal
    // copy would remove nothing.
    update((known) => ({ ...known, blocked: known.blocked.filter((listed) => listed !== entry) }));
  }

  // A reader still sees the whole list, but the search and the remove buttons are left out instead
  // of disabled. Rows are keyed by name and district together, so the same name may appear in two
  // districts.
  return (
    <Card className={CARD}>
      <div className="flex items-center justify-between">
        <CardTitle>{t('whatsapp.admin.zones.blocked.title')}</CardTitle>
        <Chip>
          {shop.shopCity
            ? t('whatsapp.admin.zones.blocked.city', { city: shop.shopCity })
            : t('whatsapp.admin.zones.blocked.cityUnknown')}
        </Chip>
      </div>
      {!readOnly && (
        <PlaceSearch
          kind="neighbourhood"
          label={t('whatsapp.admin.zones.blocked.searchLabel')}
          placeholder={t('whatsapp.admin.zones.blocked.search')}
          busyText={t('whatsapp.admin.zones.blocked.resolving')}
          onPick={({ neighbourhood, district, city, placeId, lat, lng }) => {
            // A found place can lack a neighbourhood, for example when it stands for something
            // larger. There is then nothing to block, so the draft stays as it is.
            if (!neighbourhood) return setProblem('noNeighbourhood');
            add({ name: neighbourhood.slice(0, NAME_MAX), district, city, placeId, lat, lng });
          }}
          own={{
            label: (name) => t('whatsapp.admin.zones.blocked.addManual', { name }),
            // Of a typed name nothing else is known, so it is taken to lie in the shop's own
            // district and city. It has no place id and no coordinates, so code that uses those
            // must allow for null.
            onPick: (typed) =>
              add({
                name: typed.slice(0, NAME_MAX),
                district: shop.shopDistrict,
                city: shop.shopCity,
                placeId: null,
                lat: null,
                lng: null,
              }),
          }}
        />
      )}
      {problem && (
        <Hint role="alert" className="text-err">
          {t(`whatsapp.admin.zones.blocked.${problem}`)}
        </Hint>
      )}
      {blocked.length === 0 && <p className="text-sm text-dim">{t('whatsapp.admin.zones.blocked.empty')}</p>}
      <ul className="grid grid-cols-[repeat(auto-fill,minmax(210px,1fr))] gap-x-4">
        {blocked.map((entry) => (
          <li
            key={`${entry.name} ${entry.district}`}
            className="flex min-h-8.5 min-w-0 items-center gap-2 text-sm"
          >
            <span className="truncate font-semibold">{entry.name}</span>
            <span className="truncate text-dim">{entry.district}</span>
            {!readOnly && (
              <IconButton
                label={t('whatsapp.admin.zones.blocked.remove')}
                aria-label={`${t('whatsapp.admin.zones.blocked.remove')}: ${entry.name}`}
                size="icon-xs"
                className="ml-auto"
                onClick={() => remove(entry)}
              >
                <Trash2 />
              </IconButton>
            )}
          </li>
        ))}
      </ul>
    </Card>
  );
}
