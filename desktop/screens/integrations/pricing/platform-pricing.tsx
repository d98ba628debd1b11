/*
 * A button that opens the pricing dialog for one account, with the account, the presses and the
 * disabled flag passed straight on.
 */
import { Button } from '@screens/kit/button';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Presses } from '../store/use-store';
import { PricingDialog } from './pricing-dialog';

type PlatformPricingProps = { account: PlatformAccountDto; presses: Presses; disabled: boolean };

// What the restaurant's dishes must cost on this platform.
export function PlatformPricing({ account, presses, disabled }: PlatformPricingProps) {
  const { t } = useTranslation();
  // The dialog is mounted only while this is true, so closing it drops whatever was typed and not
  // saved, together with the result of the last push.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button variant="outline" size="xs" disabled={disabled} onClick={() => setIsOpen(true)}>
        {t('integrations.pricing.open')}
      </Button>
      {isOpen && (
        <PricingDialog
          account={account}
          presses={presses}
          disabled={disabled}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}
