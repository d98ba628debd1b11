/*
 * Edits three promotions in one draft: a percentage off everything, an amount off the first order,
 * and store credit. Each stands in a card whose switch enables its fields. Changes go through
 * `update` into the draft, and from there to the sample basket at the side, which prices itself
 * again at each render. The draft is saved through the bar handed in from outside.
 */
import {
  type DiscountsDraft,
  discountsPatch,
  examplePrice,
  exampleRows,
  isPercentWrong,
} from '@core/online-ordering/discounts-draft';
import { Affix } from '@screens/kit/affix';
import { Card, CardTitle } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { PercentInput } from '@screens/kit/number-input';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { Switch } from '@screens/kit/switch';
import { SwitchRow } from '@screens/kit/switch-row';
import { formatKurus } from '@shared/domain/money/kurus';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

// What customers save on the order page, with a sample basket to see it by.
export function DiscountsTab({
  settings,
  draft: { draft, update },
  readOnly,
  notice,
  saveBar,
}: DraftTabProps<DiscountsDraft>) {
  const { t } = useTranslation();
  // There may be no draft yet; everything below counts on one.
  if (!draft) return <p className="text-dim">{t('common.loading')}</p>;
  const { firstOrder, storeCredit } = draft;
  // Replaces top-level fields only. Handing it a part of `firstOrder` or `storeCredit` would drop
  // the rest of that group, which is why those have helpers of their own.
  const change = (changes: Partial<DiscountsDraft>) => update((known) => ({ ...known, ...changes }));
  // Merges on both levels: `{ enabled: true }` turns the discount on and leaves its amount and
  // smallest basket as they were. It starts from the draft that `update` passes in, not from the
  // one of this render.
  const changeFirst = (changes: Partial<typeof firstOrder>) =>
    update((known) => ({ ...known, firstOrder: { ...known.firstOrder, ...changes } }));
  // Does the same for store credit. The rate, `earnPercent`, is not part of that group but lies at
  // the top of the draft, so its input uses `change`.
  const changeCredit = (changes: Partial<typeof storeCredit>) =>
    update((known) => ({ ...known, storeCredit: { ...known.storeCredit, ...changes } }));

  // Turning a promotion off changes its flag alone. Rates and amounts stay in the draft and are
  // there again when it is turned back on.
  return (
    <>
      {notice}
      <div className="grid items-start gap-2 min-[900px]:grid-cols-[minmax(0,7fr)_minmax(0,4fr)] xl:max-w-300 xl:gap-3">
        <div className="flex flex-col gap-2 xl:gap-3">
          <Promotion
            title={t('whatsapp.admin.discounts.all.title')}
            isOn={draft.percentOn}
            readOnly={readOnly}
            onToggle={(percentOn) => change({ percentOn })}
            extra={
              <SwitchRow
                label={t('whatsapp.admin.discounts.all.options')}
                checked={draft.applyToOptions}
                onCheckedChange={(applyToOptions) => change({ applyToOptions })}
              />
            }
          >
            <Field
              label={t('whatsapp.admin.discounts.all.rate')}
              error={isPercentWrong(draft) && t('whatsapp.admin.discounts.all.errRate')}
            >
              <PercentInput value={draft.percent} onChange={(percent) => change({ percent })} />
            </Field>
          </Promotion>
          <Promotion
            title={t('whatsapp.admin.discounts.first.title')}
            isOn={firstOrder.enabled}
            readOnly={readOnly}
            onToggle={(enabled) => changeFirst({ enabled })}
          >
            <Amount
              label={t('whatsapp.admin.discounts.first.amount')}
              kurus={firstOrder.amountKurus}
              onChange={(amountKurus) => changeFirst({ amountKurus })}
            />
            <Amount
              label={t('whatsapp.admin.discounts.first.minBasket')}
              kurus={firstOrder.minBasketKurus}
              onChange={(minBasketKurus) => changeFirst({ minBasketKurus })}
            />
          </Promotion>
          <Promotion
            title={t('whatsapp.admin.discounts.credit.title')}
            isOn={storeCredit.enabled}
            readOnly={readOnly}
            onToggle={(enabled) => changeCredit({ enabled })}
          >
            <Field label={t('whatsapp.admin.discounts.credit.rate')}>
              <PercentInput value={draft.earnPercent} onChange={(earnPercent) => change({ earnPercent })} />
            </Field>
            <Amount
              label={t('whatsapp.admin.discounts.credit.ceiling')}
              kurus={storeCredit.maxBalanceKurus}
              onChange={(maxBalanceKurus) => changeCredit({ maxBalanceKurus })}
            />
            <Amount
              label={t('whatsapp.admin.discounts.credit.minBasket')}
              kurus={storeCredit.minBasketKurus}
              onChange={(minBasketKurus) => changeCredit({ minBasketKurus })}
            />
          </Promotion>
        </div>
        <Example draft={draft} settings={settings} />
      </div>
      {saveBar}
    </>
  );
}

type PromotionProps = {
  title: string;
  /**
   * Decides three things at once: the switch, whether the fields can be used, and the key by which
   * they are mounted.
   */
  isOn: boolean;
  /**
   * Locks the switch as well as the fields, whereas being off locks just the fields.
   */
  readOnly: boolean;
  onToggle: (isOn: boolean) => void;
  // A line of its own below the fields.
  extra?: ReactNode;
  /**
   * Fields, laid out in a grid of three columns.
   */
  children: ReactNode;
};

/**
 * The switch stands outside the fieldset, or a promotion that is off could not be turned on again.
 * `extra` stands inside, so it is disabled with the rest. Since the key changes at each turn, the
 * fields lose whatever they hold themselves and start again from the draft, so nothing worth
 * keeping may live in them alone.
 */
const Promotion = ({ title, isOn, readOnly, onToggle, extra, children }: PromotionProps) => (
  <Card className="gap-0 px-4 py-2 xl:px-5">
    <Field inline label={<CardTitle>{title}</CardTitle>} className="min-h-12">
      <Switch checked={isOn} disabled={readOnly} onCheckedChange={onToggle} />
    </Field>
    <fieldset
      // What can't be read in it goes when it is turned off: nobody could put it right there.
      key={String(isOn)}
      aria-label={title}
      disabled={readOnly || !isOn}
      className={classes('min-w-0 border-t py-2.5', !isOn && 'opacity-60')}
    >
      <div className="grid grid-cols-3 items-start gap-3">{children}</div>
      {extra}
    </fieldset>
  </Card>
);

/**
 * Whole kuruş in and out, a hundredth of a lira each: 5000 is shown as 50,00.
 */
type AmountProps = { label: string; kurus: number; onChange: (kurus: number) => void };

/**
 * A money field with the lira sign, the same for all the amounts here. Text that can't be read is
 * the input's own affair and has no way out through `onChange`, which takes a number.
 */
const Amount = ({ label, kurus, onChange }: AmountProps) => (
  <Field label={label}>
    <Affix sign="₺">
      <MoneyInput valueKurus={kurus} onChangeKurus={onChange} />
    </Affix>
  </Field>
);

// While the draft can't be saved, with what is stored.
function Example({ draft, settings }: { draft: DiscountsDraft; settings: RestaurantSettingsDto }) {
  // Shows what a sample basket would cost, using the same patch that the draft would be saved
  // with. Switches and amounts therefore show their effect before anything is stored.
  const { t } = useTranslation();
  const result = discountsPatch(draft);
  // Falls back to the stored discounts in two cases: the draft can't be turned into a patch, or
  // the patch has no discounts in it. The example thus has prices to show even while a rate is
  // wrong.
  const discounts = (result.ok && result.patch.discounts) || settings.discounts;
  // A free row shows a word in place of its amount, and that goes before the minus sign. Amounts
  // taken off get the sign here, in front of the formatted sum. `percent` is given to each label,
  // for those texts that use it.
  return (
    <Card className="gap-0 px-4 py-3 xl:px-5">
      <CardTitle>{t('whatsapp.admin.discounts.how.example')}</CardTitle>
      <dl className="mt-1 divide-y tabular-nums">
        {exampleRows(examplePrice(discounts, settings)).map(({ key, kurus, isTakenOff, percent, isFree }) => (
          <div
            key={key}
            className={classes(
              'flex justify-between gap-3 py-2',
              key === 'total' && 'text-base font-semibold',
            )}
          >
            <dt>{t(`whatsapp.admin.discounts.how.rows.${key}`, { percent })}</dt>
            <dd>
              {isFree
                ? t('whatsapp.admin.discounts.how.rows.feeFree')
                : `${isTakenOff ? '−' : ''}${formatKurus(kurus)}`}
            </dd>
          </div>
        ))}
      </dl>
    </Card>
  );
}
