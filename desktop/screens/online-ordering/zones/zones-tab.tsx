/*
 * Lays out the delivery zones tab: the map on the left and a scrolling column of cards on the
 * right. All cards edit or read the one draft, and edits go back through `update`. The tiers take
 * two paths: the table gets the raw rows, which may be unfinished, while the map and the tester
 * share the list from `previewTiers`. A change in the table thus reaches both without being saved.
 */
import { previewTiers, type ZonesDraft } from '@core/online-ordering/zones-draft';
import { Affix } from '@screens/kit/affix';
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { MoneyInput, OptionalMoneyInput } from '@screens/kit/money-input';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { BlockedNeighbourhoods } from './blocked-neighbourhoods';
import { TierTable } from './tier-table';
import { CARD, COLUMNS } from './zone-columns';
import { ZoneMap } from './zone-map';
import { ZoneTester } from './zone-tester';

// The map keeps its place and size while the cards beside it scroll: every edit can be seen on it at once.
export function ZonesTab({
  settings,
  draft: { draft, update },
  readOnly,
  notice,
  saveBar,
}: DraftTabProps<ZonesDraft>) {
  const { t } = useTranslation();
  // The draft may not be loaded yet, but hooks must run in the same order on every render. So the
  // memo comes before the early return and copes with missing rows.
  const rows = draft?.tiers;
  // Keeps the same array as long as the rows are the same. The map's effects depend on it: an edit
  // of the fee alone gives a new draft but leaves the rings and labels untouched.
  const tiers = useMemo(() => previewTiers(rows ?? []), [rows]);
  if (!draft) return <p className="text-dim">{t('common.loading')}</p>;
  // The outer box fills its parent and does not scroll itself; only the right column does. The
  // tester gets its rules put together from the draft, with the flat minimum as the online minimum
  // basket, so it judges by unsaved values too.
  return (
    <div className="absolute inset-0 grid grid-cols-[minmax(0,1fr)_464px] gap-2 p-2 xl:grid-cols-[minmax(0,1fr)_580px] xl:gap-4 xl:p-4">
      <ZoneMap tiers={tiers} blocked={draft.blocked} />
      <div className="-m-2 flex flex-col gap-2 overflow-y-auto p-2 pr-0 [scrollbar-gutter:stable] xl:-m-4 xl:gap-3 xl:p-4 xl:pr-1.5">
        {notice}
        <TierTable draft={draft} readOnly={readOnly} update={update} />
        <Card className={CARD}>
          <div className={`${COLUMNS} items-start`}>
            <CardTitle>{t('whatsapp.admin.zones.fee.title')}</CardTitle>
            <Field label={t('whatsapp.admin.zones.fee.fee')}>
              <Affix sign="₺">
                <MoneyInput
                  size="xs"
                  disabled={readOnly}
                  valueKurus={draft.feeKurus}
                  onChangeKurus={(feeKurus) => update((known) => ({ ...known, feeKurus }))}
                />
              </Affix>
            </Field>
            <Field label={t('whatsapp.admin.zones.fee.freeAbove')}>
              <Affix sign="₺">
                <OptionalMoneyInput
                  size="xs"
                  disabled={readOnly}
                  // Empty: never free.
                  placeholder=""
                  valueKurus={draft.freeAboveKurus}
                  onChangeKurus={(freeAboveKurus) => update((known) => ({ ...known, freeAboveKurus }))}
                />
              </Affix>
            </Field>
          </div>
        </Card>
        <BlockedNeighbourhoods blocked={draft.blocked} shop={settings} readOnly={readOnly} update={update} />
        <ZoneTester
          shopCity={settings.shopCity}
          rules={{
            deliveryTiers: tiers,
            blockedNeighbourhoods: draft.blocked,
            onlineMinBasketKurus: draft.flatMinKurus,
          }}
        />
        {saveBar}
      </div>
    </div>
  );
}
