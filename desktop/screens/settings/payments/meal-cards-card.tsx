/*
 * Shows the meal card brands that are taken, with a switch for each, and under them the removed
 * ones with a way back. Two separate lists in the settings carry this: one of disabled brands and
 * one of removed brands. Both name the exceptions, so a switch turned on means that the brand
 * leaves its list.
 */
import { paymentLists, withValue } from '@core/settings/payment-lists';
import { Card, CardHeader, CardTitle } from '@screens/kit/card';
import type { MealCardBrand } from '@shared/domain/vocabulary/enumerations';
import { useTranslation } from 'react-i18next';
import { type PaymentCardProps, type PaymentChange, PaymentRow, RemovedRows } from './payment-rows';

/**
 * Builds the change for both directions: true puts the brand on the removed list, false takes it
 * off. The disabled list is not part of the change.
 */
const markRemoved =
  (brand: MealCardBrand, isRemoved: boolean): PaymentChange =>
  ({ removedMealCardBrands: newest }) => ({
    removedMealCardBrands: withValue(newest, brand, isRemoved),
  });

// Whose meal cards are taken.
export function MealCardsCard({ settings, isLocked, isOwner, change, onRemove }: PaymentCardProps) {
  const { t } = useTranslation();
  const { brands, removedBrands, isLastBrand } = paymentLists(settings);
  // The same name serves the row, the question before a removal and the two letters of the mark.
  const nameOf = (brand: MealCardBrand) => t(`mealCardBrand.${brand}`);
  return (
    <Card className="gap-0 px-4 py-2 xl:px-5">
      <CardHeader className="px-0 py-1.5">
        <CardTitle>{t('settings.payments.brandsTitle')}</CardTitle>
      </CardHeader>
      {brands.map((brand) => (
        <PaymentRow
          key={brand}
          name={nameOf(brand)}
          icon={<BrandMark name={nameOf(brand)} />}
          isOn={!settings.disabledMealCardBrands.includes(brand)}
          isLocked={isLocked}
          isOwner={isOwner}
          lastHint={isLastBrand ? t('settings.payments.lastBrand') : null}
          onTurn={(isOn) =>
            change(({ disabledMealCardBrands: newest }) => ({
              disabledMealCardBrands: withValue(newest, brand, !isOn),
            }))
          }
          onRemove={() =>
            onRemove({
              message: t('settings.payments.removeMethodMessage', { name: nameOf(brand) }),
              change: markRemoved(brand, true),
            })
          }
        />
      ))}
      <RemovedRows
        title={t('settings.payments.removedBrands', { count: removedBrands.length })}
        rows={removedBrands.map((brand) => ({
          key: brand,
          name: nameOf(brand),
          icon: <BrandMark name={nameOf(brand)} />,
          // Restoring is done at once, without the question that comes before a removal.
          onRestore: () => change(markRemoved(brand, false)),
        }))}
        isLocked={isLocked}
        isOwner={isOwner}
      />
    </Card>
  );
}

/**
 * Two letters in place of a logo. Spreading the name splits it by code points, so a character
 * outside the basic plane is not cut in half. The Turkish locale matters for the dotted i: "imece"
 * gives "İM", not "IM".
 */
const BrandMark = ({ name }: { name: string }) => (
  <span aria-hidden className="text-xs font-semibold">
    {[...name].slice(0, 2).join('').toLocaleUpperCase('tr')}
  </span>
);
