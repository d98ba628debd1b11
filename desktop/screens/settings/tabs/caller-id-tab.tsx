/*
 * Stacks the cards for caller ID; the first gets the server address from the shared form, while
 * the fee card takes the owner restriction and error callback.
 */
import { CallAutoOpenCard } from '../caller-id/call-auto-open-card';
import { CallerIdCard } from '../caller-id/caller-id-card';
import { PhoneDeliveryFeeCard } from '../caller-id/phone-delivery-fee-card';
import type { SettingsTabProps } from './tab-props';

export function CallerIdTab({ form, ownerOnly, showError }: SettingsTabProps) {
  return (
    <>
      <CallerIdCard serverUrl={form.serverUrl} />
      <CallAutoOpenCard />
      <PhoneDeliveryFeeCard ownerOnly={ownerOnly} onError={showError} />
    </>
  );
}
