/*
 * Passes the payment methods panel just the owner flag and the error callback.
 */
import { PaymentMethodsPanel } from '../payments/payment-methods-panel';
import type { SettingsTabProps } from './tab-props';

export const PaymentsTab = ({ ownerOnly, showError }: SettingsTabProps) => (
  <PaymentMethodsPanel ownerOnly={ownerOnly} onError={showError} />
);
