export { default as PaymentReport } from '@screens/kit/not-built-yet';
