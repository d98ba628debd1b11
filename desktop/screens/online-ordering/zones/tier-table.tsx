/*
 * Edits the delivery tiers of a zones draft: a small card with one flat minimum while there are no
 * tiers, and otherwise a table with a row for each. The component keeps no copy of the tiers. Each
 * edit goes to `update` as a function that makes the next draft out of the known one, and the rows
 * come back as props. Its own state is just the id of the row added last, which tells that row to
 * take the focus. Rows are put in order when a distance is finished, not with each change.
 */
import { kurusToText } from '@core/money/lira-text';
import {
  addTier,
  canAddTier,
  previewTiers,
  sortTiers,
  type TierRow,
  type ZonesDraft,
} from '@core/online-ordering/zones-draft';
import { Affix } from '@screens/kit/affix';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { IconButton } from '@screens/kit/icon-button';
import { MoneyInput, OptionalMoneyInput } from '@screens/kit/money-input';
import { TypedInput } from '@screens/kit/typed-input';
import { maxDeliveryDistanceMeters } from '@shared/domain/delivery/delivery-zones';
import { formatDistanceTr } from '@shared/domain/delivery/distance';
import { kmText } from '@shared/domain/pricing/delivery-fees';
import { Plus, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CARD, COLUMNS } from './zone-columns';

type TierTableProps = {
  draft: ZonesDraft;
  readOnly: boolean;
  update: (change: (draft: ZonesDraft) => ZonesDraft) => void;
};

export function TierTable({ draft, readOnly, update }: TierTableProps) {
  const { t } = useTranslation();
  const { tiers, flatMinKurus, feeKurus } = draft;
  // Builds on the draft that `update` hands in, not on the rendered one, so that two changes
  // before the next render both count.
  const changeTiers = (change: (tiers: readonly TierRow[]) => TierRow[]) =>
    update((known) => ({ ...known, tiers: change(known.tiers) }));
  // An id and not a position: sorting moves rows, and the focus must stay with the one that was
  // added.
  const [addedId, setAddedId] = useState<number | null>(null);
  // The rows are worked out before the update because the id of the new one is needed here at
  // once. `addTier` must put the new row last, as `at(-1)` picks it there.
  function add() {
    const rows = addTier(tiers, flatMinKurus);
    changeTiers(() => rows);
    setAddedId(rows.at(-1)!.id);
  }
  // Goes by the previewed tiers, since a raw row may still have no distance (null). A null result
  // hides the text about addresses beyond the last tier.
  const farthest = maxDeliveryDistanceMeters(previewTiers(tiers));

  // The flat minimum can be edited in this card only. `addTier` is given it along with the tiers,
  // and once a row exists each tier shows a minimum of its own.
  if (tiers.length === 0) {
    return (
      <Card className={CARD}>
        <CardTitle>{t('whatsapp.admin.zones.tiers.title')}</CardTitle>
        <p className="text-sm text-dim">{t('whatsapp.admin.zones.tiers.empty')}</p>
        <div className="flex items-end justify-between gap-2">
          <Field label={t('whatsapp.admin.zones.tiers.flatMin')} className="w-36">
            <Affix sign="₺">
              <MoneyInput
                size="xs"
                disabled={readOnly}
                valueKurus={flatMinKurus}
                onChangeKurus={(kurus) => update((known) => ({ ...known, flatMinKurus: kurus }))}
              />
            </Affix>
          </Field>
          {!readOnly && (
            <Button variant="outline" size="xs" onClick={add}>
              <Plus />
              {t('whatsapp.admin.zones.tiers.addFirst')}
            </Button>
          )}
        </div>
      </Card>
    );
  }

  // Changes find their row by id, and the id is also the key. A sort therefore moves the existing
  // inputs instead of filling them with another row's values.
  return (
    <Card className={CARD}>
      <CardTitle>{t('whatsapp.admin.zones.tiers.title')}</CardTitle>
      <div aria-hidden className={`${COLUMNS} text-sm font-medium text-dim`}>
        <span>{t('whatsapp.admin.zones.tiers.colDistance')}</span>
        <span>{t('whatsapp.admin.zones.tiers.colMin')}</span>
        <span>{t('whatsapp.admin.zones.tiers.colFee')}</span>
      </div>
      {tiers.map((row, index) => (
        <Tier
          key={row.id}
          row={row}
          isNew={row.id === addedId}
          index={index + 1}
          flatFeeKurus={feeKurus}
          readOnly={readOnly}
          onChange={(changes) =>
            changeTiers((rows) => rows.map((each) => (each.id === row.id ? { ...each, ...changes } : each)))
          }
          onSort={() => changeTiers(sortTiers)}
          onRemove={() => changeTiers((rows) => rows.filter(({ id }) => id !== row.id))}
        />
      ))}
      <div className="flex items-center justify-between gap-2">
        {!readOnly && (
          <Button variant="outline" size="xs" disabled={!canAddTier(tiers)} onClick={add}>
            <Plus />
            {t('whatsapp.admin.zones.tiers.add')}
          </Button>
        )}
        {farthest !== null && (
          <span className="text-sm text-dim">
            {t('whatsapp.admin.zones.tiers.beyond', { max: formatDistanceTr(farthest) })}
          </span>
        )}
      </div>
    </Card>
  );
}

// "2,5" → 2500
function readKm(text: string): number | null | undefined {
  // Empty text is a missing distance (null), while text that is no number gives undefined: "abc",
  // "-1" or "2,". Comma and dot both mark decimals, so "1.250" is 1250 m and not 1250 km. Rounding
  // mends binary fractions: 1.005 * 1000 is 1004.9999999999999 and becomes 1005.
  if (!text.trim()) return null;
  return /^\d+([.,]\d+)?$/.test(text.trim())
    ? Math.round(Number(text.trim().replace(',', '.')) * 1000)
    : undefined;
}

type TierProps = {
  row: TierRow;
  // Added just now: staff go on in it.
  isNew: boolean;
  /**
   * Counts from 1 and changes with the order, so it serves the spoken labels and never as
   * identity.
   */
  index: number;
  // For a tier without a fee of its own.
  flatFeeKurus: number;
  readOnly: boolean;
  /**
   * Holds just the changed fields; the table merges them over the row and so keeps the id and the
   * rest.
   */
  onChange: (changes: Partial<TierRow>) => void;
  /**
   * Called when the distance field is left and on Enter. Sorting with each change could move a row
   * in the middle of typing: on the way to 12 km a "1" means 1000 m, which would jump above a 5 km
   * tier.
   */
  onSort: () => void;
  onRemove: () => void;
};

/**
 * React applies `autoFocus` when the input mounts, so `isNew` may stay true afterwards without
 * pulling the focus back on later renders.
 */
function Tier({ row, isNew, index, flatFeeKurus, readOnly, onChange, onSort, onRemove }: TierProps) {
  const { t } = useTranslation();
  // `as const` keeps 'xs' a literal type; as a plain string it would not fit a narrower size prop
  // when spread into the inputs.
  const given = { size: 'xs', disabled: readOnly } as const;
  return (
    <div className={COLUMNS}>
      <Affix end sign={t('whatsapp.admin.zones.tiers.upTo')}>
        <TypedInput
          {...given}
          autoFocus={isNew}
          inputMode="decimal"
          aria-label={t('whatsapp.admin.zones.tiers.distanceAria', { index })}
          value={row.upToMeters}
          onChange={(upToMeters) => onChange({ upToMeters })}
          onLeave={onSort}
          onKeyDown={({ key }) => key === 'Enter' && onSort()}
          example="2,5"
          read={readKm}
          write={(meters) => (meters === null ? '' : kmText(meters))}
          className="text-right font-semibold"
        />
      </Affix>
      <Affix sign="₺">
        <MoneyInput
          {...given}
          aria-label={t('whatsapp.admin.zones.tiers.minAria', { index })}
          valueKurus={row.minBasketKurus}
          onChangeKurus={(minBasketKurus) => onChange({ minBasketKurus })}
        />
      </Affix>
      <Affix sign="₺">
        <OptionalMoneyInput
          {...given}
          aria-label={t('whatsapp.admin.zones.tiers.feeAria', { index })}
          placeholder={kurusToText(flatFeeKurus)}
          valueKurus={row.feeKurus}
          onChangeKurus={(feeKurus) => onChange({ feeKurus })}
        />
      </Affix>
      {!readOnly && (
        <IconButton label={t('whatsapp.admin.zones.tiers.remove')} size="icon-xs" onClick={onRemove}>
          <Trash2 />
        </IconButton>
      )}
    </div>
  );
}
