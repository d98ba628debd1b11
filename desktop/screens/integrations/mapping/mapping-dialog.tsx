/*
 * Ties one item that a platform sells to a product or an option of the restaurant's own menu. The
 * search text narrows the list that found builds, pressing a row sets chosen, and save sends
 * chosen with the item's platform ids through saveMapping. The item's kind decides both which part
 * of the menu is searched and which id fields are sent. The dialog closes itself only after a save
 * that succeeded.
 */
import { filterMenuProducts } from '@core/menu/menu-search';
import { findOptions } from '@core/platforms/mapping-choices';
import { useMenu } from '@screens/base/menu';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { ActionRow, Modal } from '@screens/kit/modal';
import { NamedOptions } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import type { MenuSnapshotVariant } from '@shared/domain/menu/menu-snapshot';
import type { UnmappedItemDto } from '@shared/records/integrations/item-mappings';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Integrations } from '../use-integrations';

/**
 * The kept choice counts too: with one kept and 40 others found, the list shows it and the first
 * 29 of them. The rest are reached by a narrower search.
 */
const SHOWN_MAX = 30;

/**
 * One shape for products and options, so that the list needs no second version. An option has an
 * empty variants array, which keeps the variant field hidden.
 */
type Choice = { id: string; name: string; place: string; variants: readonly MenuSnapshotVariant[] };

type MappingDialogProps = { item: UnmappedItemDto; integrations: Integrations; onClose: () => void };

// What the platform's product or option is on the restaurant's own menu.
export function MappingDialog({ item, integrations, onClose }: MappingDialogProps) {
  const { t } = useTranslation();
  const { isBusy, saveMapping, presses } = integrations;
  const menu = useMenu();
  const [query, setQuery] = useState('');
  // The whole choice and not just its id, since its name and variants are still needed when a
  // later search no longer finds it.
  const [chosen, setChosen] = useState<Choice | null>(null);
  // Empty means no variant, which is also the value of the first entry in the select.
  const [variantId, setVariantId] = useState('');
  // What was chosen before a search stays in sight above what that finds.
  const [kept, setKept] = useState<Choice | null>(null);
  const isProduct = item.kind === 'product';

  async function save() {
    const { platform, platformAccountId, externalName, externalId } = item;
    const store = { platform, platformAccountId, externalName };
    // Spreading an empty string adds no key, so without a variant the request has no variantId at
    // all. The button is disabled until something is chosen, so chosen is set by now.
    const isSaved = await saveMapping(
      item.kind,
      isProduct
        ? { ...store, externalProductId: externalId, productId: chosen?.id, ...(variantId && { variantId }) }
        : { ...store, externalModifierId: externalId, modifierId: chosen?.id },
    );
    // After a failed save the dialog stays open with its choice, ready for another try.
    if (!isSaved) return;
    presses.showToast(t('integrations.map.saved'));
    onClose();
  }

  // Kept changes only here and not on a press. With A chosen, typing pins A on top; pressing B
  // then leaves the rows where they are, and B takes the top at the next change of the text.
  function search(text: string) {
    setQuery(text);
    setKept(chosen);
  }

  // A variant belongs to one product, so the one picked for the previous product must not be sent
  // with the next.
  function choose(next: Choice) {
    setChosen(next);
    setVariantId('');
  }

  const found = (): Choice[] => {
    if (!menu) return [];
    return isProduct
      ? filterMenuProducts(menu, query).map(({ product: { id, name, variants }, categoryName }) => ({
          id,
          name,
          place: categoryName,
          variants,
        }))
      : findOptions(menu, query).map(({ id, name, groupName }) => ({
          id,
          name,
          place: groupName,
          variants: [],
        }));
  };

  // Without this the kept choice would stand in the list twice, under the same React key. With
  // nothing kept, no id equals undefined and all rows pass.
  const others = found().filter(({ id }) => id !== kept?.id);

  return (
    <Modal title={t('integrations.map.modalTitle', { name: item.externalName })} onClose={onClose}>
      {menu ? (
        <Field label={t(`integrations.map.${isProduct ? 'searchProduct' : 'searchModifier'}`)}>
          <TextInput autoFocus isReplaced value={query} onChange={search} />
        </Field>
      ) : (
        <p className="text-dim">{t('integrations.map.noMenu')}</p>
      )}
      {/* Each search begins at its top. */}
      <div key={query} className="-mx-2 h-72 overflow-y-auto">
        {(kept ? [kept, ...others] : others).slice(0, SHOWN_MAX).map((choice) => (
          <button
            key={choice.id}
            type="button"
            aria-pressed={choice.id === chosen?.id}
            disabled={isBusy}
            onClick={() => choose(choice)}
            className={classes(
              'block min-h-11 w-full rounded-control px-2 text-left hover:bg-wash',
              'aria-pressed:bg-accent-wash aria-pressed:font-semibold',
            )}
          >
            {choice.name} <span className="text-dim">· {choice.place}</span>
          </button>
        ))}
      </div>
      {chosen && chosen.variants.length > 0 && (
        <Field label={t('integrations.map.variant')}>
          <Select value={variantId} disabled={isBusy} onChange={setVariantId}>
            <option value="">{t('integrations.map.variantNone')}</option>
            <NamedOptions rows={chosen.variants.filter(({ active }) => active)} />
          </Select>
        </Field>
      )}
      <ActionRow>
        <CancelButton onClick={onClose} />
        {/* No form: Enter in the search would save what was chosen before it. */}
        <Button disabled={!chosen || isBusy} onClick={save}>
          {t('integrations.map.action')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
