/*
 * Lets the user choose what makes a customer loyal and shows how many meet the rule. Neither
 * choice is kept here: loyalty holds the stored settings, a pick goes out through onChange, and
 * the count follows once new settings come back in.
 */
import { countLoyalCustomers } from '@core/customers/loyal-customers';
import { useCloudRead } from '@screens/base/cloud-read';
import { Hint } from '@screens/kit/hint';
import { customerDtoSchema } from '@shared/domain/customers/customer';
import {
  LOYAL_MIN_ORDER_CHOICES,
  LOYAL_WITHIN_DAY_CHOICES,
  type LoyaltySettings,
} from '@shared/domain/customers/loyalty';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';
import { NumberChoice, Pair, Section } from './section';

// One that can't be read would make the count wrong.
const directorySchema = z.array(customerDtoSchema);

type LoyalCustomersSectionProps = {
  loyalty: LoyaltySettings;
  now: number;
  isLocked: boolean;
  ownerOnly: boolean;
  /**
   * Carries just the field that was picked, such as { loyalMinOrders: 5 }. LoyaltySettingsCard
   * merges it into the newest stored settings, so the other half of the rule is kept.
   */
  onChange: (rule: Partial<Pick<LoyaltySettings, 'loyalMinOrders' | 'loyalWithinDays'>>) => void;
};

// Who counts as loyal, for campaigns of their own.
export function LoyalCustomersSection({
  loyalty,
  now,
  isLocked,
  ownerOnly,
  onChange,
}: LoyalCustomersSectionProps) {
  const { t } = useTranslation();
  // With ownerOnly set, null takes the place of the path and the section asks for no customer
  // list. An empty list is truthy, so it still shows a count, while unread customers show none.
  const { data: customers } = useCloudRead(ownerOnly ? null : '/customers/snapshot', directorySchema);
  return (
    <Section title={t('loyalty.settings.loyal.title')}>
      <Pair>
        <NumberChoice
          label={t('loyalty.settings.loyal.minOrders')}
          choices={LOYAL_MIN_ORDER_CHOICES}
          value={loyalty.loyalMinOrders}
          onChange={(loyalMinOrders) => onChange({ loyalMinOrders })}
          disabled={isLocked}
          textOf={(count) => t('loyalty.settings.loyal.ordersOption', { count })}
        />
        <NumberChoice
          label={t('loyalty.settings.loyal.within')}
          choices={LOYAL_WITHIN_DAY_CHOICES}
          value={loyalty.loyalWithinDays}
          onChange={(loyalWithinDays) => onChange({ loyalWithinDays })}
          disabled={isLocked}
          textOf={(count) => t('loyalty.settings.loyal.daysOption', { count })}
        />
      </Pair>
      <div>
        {customers && (
          <p className="text-sm font-semibold">
            {t('loyalty.settings.loyal.count', { count: countLoyalCustomers(customers, loyalty, now) })}
          </p>
        )}
        <Hint>{t('loyalty.settings.loyal.howToSend')}</Hint>
      </div>
    </Section>
  );
}
