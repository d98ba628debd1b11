/*
 * Shows the stamp card part of the loyalty settings: the switch, the rule for earning stamps, the
 * number of stamps and the reward. The switch shows whether staff want the card, isOpen, which can
 * be on while the stored card is off because something is missing. Edits go out as functions of
 * the newest settings, and withStampChange gets the wish along with them, so the card can go on
 * with the choice that completes it. Choices use onSave and amounts use onSaveAmount.
 */
import {
  isStampCardReady,
  type StampChange,
  withStampChange,
  withStampMode,
} from '@core/customers/stamp-card';
import { useCloudRead } from '@screens/base/cloud-read';
import { useMenu } from '@screens/base/menu';
import { Affix } from '@screens/kit/affix';
import { Chip } from '@screens/kit/chip';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { RemovableChip } from '@screens/kit/removable-chip';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { useLatest } from '@screens/kit/use-latest';
import {
  LOYALTY_MODES,
  type LoyaltySettings,
  loyaltySummaryDtoSchema,
} from '@shared/domain/customers/loyalty';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { offeredProducts } from './offered-products';
import { NumberChoice, Pair, Section } from './section';
import { ProductOptions, type StampEdits, StampReward } from './stamp-reward';

/**
 * 2 to 20: the first index gives 0 + 2, the last 18 + 2.
 */
const STAMP_CHOICES = Array.from({ length: 19 }, (_, index) => index + 2);

/**
 * Takes a function, not a value, so that a change is laid over the settings as they are at the
 * save, not as this screen last drew them.
 */
type SaveLoyalty = (change: (newest: LoyaltySettings) => LoyaltySettings) => void;

type StampSectionProps = {
  loyalty: LoyaltySettings;
  isLocked: boolean;
  ownerOnly: boolean;
  onSave: SaveLoyalty;
  // For an amount that staff leave: what they went on to stays open for them.
  onSaveAmount: SaveLoyalty;
};

// How customers earn stamps, and what a full card gives.
export function StampSection({ loyalty, isLocked, ownerOnly, onSave, onSaveAmount }: StampSectionProps) {
  const { t } = useTranslation();
  const [seen, setSeen] = useState(loyalty);
  const [isOpen, setIsOpen] = useState(loyalty.enabled);
  // Stored settings that come in enabled open the section; ones that come in disabled don't close
  // it, since an edit that leaves the card incomplete stores it as off while staff still work on
  // it.
  if (seen !== loyalty) {
    setSeen(loyalty);
    if (loyalty.enabled) setIsOpen(true);
  }
  const products = offeredProducts(useMenu());
  // An amount may be left by the very press that turns the card off.
  const isWanted = useLatest(isOpen);

  function turn(isOn: boolean) {
    setIsOpen(isOn);
    // On saves if the card is complete, else the section just opens. Off saves if the card is
    // stored as on, else there is nothing to turn off.
    if (isOn ? isStampCardReady(loyalty) : loyalty.enabled) {
      // The change is empty: just the state of the switch goes along. isOn is handed over
      // directly, as setIsOpen takes effect with the next render.
      onSave((newest) => withStampChange(newest, () => ({}), isOn));
    }
  }

  const edits = {
    loyalty,
    products,
    isLocked,
    // The wish is read when the save runs, not when the edit is made, so a press on the switch in
    // between counts.
    onEdit: (change: StampChange) => onSave((newest) => withStampChange(newest, change, isWanted.current)),
    onLeave: (change: StampChange) =>
      onSaveAmount((newest) => withStampChange(newest, change, isWanted.current)),
  };
  const title = t('loyalty.settings.stampTitle');
  return (
    <Section
      title={title}
      action={<Switch aria-label={title} checked={isOpen} onCheckedChange={turn} disabled={isLocked} />}
      note={loyalty.enabled ? <CardsOut ownerOnly={ownerOnly} /> : isOpen && <NotYet />}
    >
      {isOpen && (
        <>
          <Pair>
            <Field label={t('loyalty.settings.rule')}>
              <Segmented
                options={LOYALTY_MODES.map((value) => ({
                  value,
                  label: t(`loyalty.settings.mode.${value}`),
                }))}
                value={loyalty.mode}
                onChange={(mode) => onSave((newest) => withStampMode(newest, mode))}
                disabled={isLocked}
              />
            </Field>
            <NumberChoice
              label={t('loyalty.settings.stamps')}
              choices={STAMP_CHOICES}
              value={loyalty.stampsForReward}
              onChange={(stampsForReward) => edits.onEdit(() => ({ stampsForReward }))}
              disabled={isLocked}
              textOf={(count) => t('loyalty.settings.stampsOption', { count })}
            />
          </Pair>
          {loyalty.mode === 'ORDER' ? <MinimumOrder {...edits} /> : <StampProducts {...edits} />}
          <StampReward {...edits} />
        </>
      )}
    </Section>
  );
}

const NotYet = () => <Chip tone="warn">{useTranslation().t('loyalty.settings.stampNeedsReward')}</Chip>;

function CardsOut({ ownerOnly }: { ownerOnly: boolean }) {
  const { t } = useTranslation();
  // With ownerOnly there is no path and so no read; the note stays empty, as it does until the
  // summary has come.
  const { data } = useCloudRead(ownerOnly ? null : '/loyalty/summary', loyaltySummaryDtoSchema);
  if (!data) return null;
  return t('loyalty.settings.summary', {
    members: data.members,
    ready: data.rewardsReady,
    stamps: data.stampsThisMonth,
    rewards: data.rewardsThisMonth,
  });
}

function MinimumOrder({ loyalty: { minOrderKurus }, isLocked, onLeave }: StampEdits) {
  const { t } = useTranslation();
  const [kurus, setKurus] = useDraftOf(minOrderKurus);
  return (
    <Pair>
      <Field label={t('loyalty.settings.minOrder')}>
        <Affix sign="₺">
          <MoneyInput
            size="sm"
            valueKurus={kurus}
            onChangeKurus={setKurus}
            onLeave={(left) => left !== minOrderKurus && onLeave(() => ({ minOrderKurus: left }))}
            disabled={isLocked}
          />
        </Affix>
      </Field>
    </Pair>
  );
}

function StampProducts({ loyalty: { productIds }, products, isLocked, onEdit }: StampEdits) {
  const { t } = useTranslation();
  // Works on the newest list, so a product that another till has added meanwhile is not lost.
  const change = (next: (ids: readonly string[]) => string[]) =>
    onEdit((newest) => ({ productIds: next(newest.productIds) }));
  // Also used when adding: taking the id out first keeps it from standing in the list twice if
  // another till has added it already.
  const without = (ids: readonly string[], gone: string) => ids.filter((id) => id !== gone);
  return (
    <Field label={t('loyalty.settings.products')} className="gap-2">
      <div className="flex flex-wrap gap-2 empty:hidden">
        {productIds.map((id) => {
          // A stored product can be gone from the menu or inactive, or the menu may not be there
          // yet; its chip stays with a dash so that it can still be removed.
          const name = products.find((product) => product.id === id)?.name ?? '—';
          return (
            <RemovableChip
              key={id}
              removeLabel={t('loyalty.settings.removeProduct', { name })}
              onRemove={() => change((ids) => without(ids, id))}
              disabled={isLocked}
            >
              {name}
            </RemovableChip>
          );
        })}
      </div>
      <Select
        actsAtOnce
        size="sm"
        value=""
        onChange={(id) => id && change((ids) => [...without(ids, id), id])}
        disabled={isLocked}
      >
        <option value="">{t('loyalty.settings.addProduct')}</option>
        <ProductOptions products={products.filter(({ id }) => !productIds.includes(id))} />
      </Select>
    </Field>
  );
}
