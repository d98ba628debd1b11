/*
 * Draws one delivery area as a list item: a name with basket and time controls where the platform
 * lets them be edited, plain facts where it doesn't, and a switch where the area can be turned on
 * and off. The row sends nothing itself. Each control hands a change of a single field to
 * onChange, and the parent does the sending and passes a new area down. Only the basket text being
 * typed is held here, until its button is pressed.
 */
import { areaTimeText, basketText, etaLabel, liraText, parseMinBasket } from '@core/platforms/delivery-areas';
import { Affix } from '@screens/kit/affix';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { TextInput } from '@screens/kit/text-input';
import { useDraftOf } from '@screens/kit/use-draft-of';
import type { PlatformDeliveryArea } from '@shared/records/integrations/store-details';
import { useTranslation } from 'react-i18next';

// One at a time.
export type AreaChange = { eta: string } | { minBasket: number } | { active: boolean };

type AreaRowProps = {
  area: PlatformDeliveryArea;
  // Null: time and minimum basket can only be read.
  etaOptions: readonly string[] | null;
  /**
   * Independent of etaOptions: an area whose time and basket can only be read may still have a
   * switch.
   */
  canToggle: boolean;
  isLocked: boolean;
  onChange: (change: AreaChange) => void;
};

/**
 * An empty etaOptions list still counts as editable, since only null selects the plain facts.
 * Active has three states: true and false get a switch, while null gets none, even with canToggle.
 * Only false dims the row, and the data-switch attribute keeps the switch itself at full strength,
 * so that it doesn't look disabled.
 */
export function AreaRow({ area, etaOptions, canToggle, isLocked, onChange }: AreaRowProps) {
  const { t } = useTranslation();
  const { name, active } = area;
  return (
    <li
      className={classes(
        'flex min-h-14 items-center gap-3 border-t py-1.5 first:border-t-0',
        active === false && '*:not-data-switch:opacity-60',
      )}
    >
      {etaOptions ? (
        <>
          <strong className="min-w-0 flex-1 truncate font-semibold">{name}</strong>
          <MinBasket area={area} isLocked={isLocked} onChange={onChange} />
          <AreaTime area={area} options={etaOptions} isLocked={isLocked} onChange={onChange} />
        </>
      ) : (
        <AreaFacts area={area} />
      )}
      {canToggle && active !== null && (
        <Switch
          data-switch
          aria-label={t('integrations.store.areaStatusAria', { name })}
          checked={active}
          disabled={isLocked}
          onCheckedChange={(isOn) => onChange({ active: isOn })}
        />
      )}
    </li>
  );
}

function AreaFacts({ area }: { area: PlatformDeliveryArea }) {
  const { t } = useTranslation();
  const { name, minBasket, fee, active } = area;
  // Each entry is either a text or false, and the falsy ones are dropped before joining, so no
  // stray dot is left. The checks are against null and by type rather than by truthiness, because
  // a basket or fee of 0 is a fact to be shown. With a basket of 100, no fee and active false, two
  // texts remain with one dot between them.
  const facts = [
    minBasket !== null && t('integrations.store.areaMinBasket', { amount: liraText(minBasket) }),
    typeof fee === 'number' && t('integrations.store.areaFee', { amount: liraText(fee) }),
    active === false && t('integrations.store.areaOff'),
  ];
  return (
    <>
      <div className="min-w-0 flex-1">
        <strong className="block truncate font-semibold">{name}</strong>
        <span className="text-sm text-dim">{facts.filter(Boolean).join(' · ')}</span>
      </div>
      <span>{areaTimeText(area) ?? '—'}</span>
    </>
  );
}

type FieldProps = Pick<AreaRowProps, 'area' | 'isLocked' | 'onChange'>;

function MinBasket({ area: { name, minBasket }, isLocked, onChange }: FieldProps) {
  const { t } = useTranslation();
  const [text, setText] = useDraftOf(basketText(minBasket));
  // Null when the text can't be read as an amount. The save button appears only for a readable
  // amount that differs from the stored one: with 100 stored, typing 100 shows no button and
  // typing 150 does. Empty text isn't marked as invalid.
  const typed = parseMinBasket(text);
  return (
    <>
      {typed !== null && typed !== minBasket && (
        <Button size="xs" disabled={isLocked} onClick={() => onChange({ minBasket: typed })}>
          {t('integrations.store.areaBasketSave')}
        </Button>
      )}
      <Affix sign={t('integrations.store.areaBasketLabel')} className="w-44">
        <TextInput
          size="sm"
          inputMode="decimal"
          autoComplete="off"
          aria-label={t('integrations.store.areaBasketAria', { name })}
          aria-invalid={(text.trim() !== '' && typed === null) || undefined}
          value={text}
          onChange={setText}
          disabled={isLocked}
          className="text-right font-semibold"
        />
      </Affix>
    </>
  );
}

/**
 * A pick is sent at once, without a button. The blank option exists only while the area has no
 * time, and picking it sends nothing. The current time is put first, because it may be missing
 * from the options, and the Set removes the repeat: a time of "30" with options "20" and "30"
 * gives "30", "20".
 */
function AreaTime({
  area: { name, eta },
  options,
  isLocked,
  onChange,
}: FieldProps & { options: readonly string[] }) {
  const { t } = useTranslation();
  return (
    <Select
      actsAtOnce
      size="sm"
      aria-label={t('integrations.store.areaEtaAria', { name })}
      value={eta ?? ''}
      onChange={(picked) => picked && onChange({ eta: picked })}
      disabled={isLocked}
      className="w-32"
    >
      {!eta && <option value="">—</option>}
      <Options values={[...new Set([...(eta ? [eta] : []), ...options])]} text={etaLabel} />
    </Select>
  );
}
